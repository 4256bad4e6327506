// Shows what OneTimeEventSystem has to tell of the guest of the month: popups at his coming and going, snacks that fly
// to his button, and the button itself.
#pragma once
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"
#include "ui/hud/PageButton.hpp"

class HudSign;

void connectGuestScreens();

// Who is here, how long he stays and how many snacks he can be fed. It goes when he has given everything.
class GuestButton : public PageButton {
public:
  engine::Ref<engine::Image> oneTimeIconImg;
  engine::Ref<engine::Text> oneTimePointText;
  engine::Ref<HudSign> oneTimeText;

  void fields(engine::Fields& f) override;
  void loaded() override;

protected:
  bool isWanted() const override;

private:
  void showGuest();
  void showSnacks();
  engine::Subscriptions system_, oneTimeDispose;
};
