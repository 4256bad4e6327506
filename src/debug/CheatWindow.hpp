// The developers' panel: it changes whatever the player has. It is there only when the game was started with
// --developer, over everything else, and a small button in the corner or a swipe to the right and down shows it. Its
// buttons are made from the list in Cheats.hpp; what stands in its field is their argument.
#pragma once
#include "engine/Component.hpp"
#include "engine/ui/Widgets.hpp"

#include <string>

namespace engine {
class InputField;
class Sequence;
}  // namespace engine

class CheatWindow : public engine::Component {
public:
  static CheatWindow* current();  // null without --developer

  engine::Ref<engine::InputField> inputField;
  engine::Ref<engine::Text> ItemInfos;     // what was wrong with the last command
  engine::Ref<engine::Text> curTimeCheat;  // how far the clock was shifted
  engine::Ref<engine::Object> cGroup_Main, cGroup_Event;
  engine::Ref<engine::Object> GroupTitle, GroupButtons;  // copied for each group of commands

  void Show();
  void OnClick_Hide();  // from the dates back to the commands, then away

  // --- the dates of an event of the developers' own: EventDates.cpp ---
  engine::Ref<engine::InputField> inputField_EventStart, inputField_EventEnd, inputField_EventTheme;
  void OnClick_EventSetting();
  void OnClick_SetEventDetail(const std::string& key);
  void OnClick_RemoveEventDate();

  void fields(engine::Fields& f) override;
  void loaded() override;
  void created() override;
  void enabled() override;

private:
  void addButtons();
  void showTime();
  void turnTo(engine::Object& page, engine::Object& other);
  void askToRestart(void (*before)());

  engine::Ref<engine::Sequence> turning_;
};
