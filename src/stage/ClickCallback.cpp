#include "stage/ClickCallback.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Input.hpp"

static engine::Known<ClickCallback> known{"ClickCallback"};

void ClickCallback::fields(engine::Fields& f) {
  f.add<&ClickCallback::targetTagName, &ClickCallback::OnCallback>(this);
}

void ClickCallback::Click(std::string_view clickedTag, engine::Vec2 position) {
  if (clickedTag != targetTagName) return;
  touchPosition = position;
  OnCallback();
}
void ClickCallback::TutorialClick() {
  touchPosition = engine::Input::current().position();
  OnCallback();
}
