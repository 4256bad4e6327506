/*
 * Writes a price in gems into its text and greys the picture of the button above while the
 * player's Cash is below it, judged again at each price and at each change of Cash.
 */
#include "ui/widgets/GemPrice.hpp"

#include "engine/Fields.hpp"
#include "engine/Object.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/GameTexts.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"

static engine::Known<GemPrice> known{"GemPrice"};

void GemPrice::Set(float gems) {
  gems_ = gems;
  object.get<engine::Text>()->setText(formatText("{0}", gems));
  refresh();
}
void GemPrice::enabled() {
  GameRoot::UserData().Cash.subscribe(purse_, [this](int) { refresh(); });
}
void GemPrice::refresh() {
  auto& button = object.above<engine::Button>()->object;
  button.get<engine::Image>()->grey = float(GameRoot::UserData().Cash.get()) < gems_;
}
