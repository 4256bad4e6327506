// Steps that open, close and wait for pages.
#include "engine/Fields.hpp"
#include "engine/World.hpp"
#include "events/pages/PageSeasonalMiniGame.hpp"
#include "framework/Config.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "framework/tables/WorkforceTables.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "managers/pages/PopupDetailManager.hpp"
#include "shop/pages/PageShop.hpp"
#include "shop/ShopSystem.hpp"
#include "tutorial/TutorialEntity.hpp"
#include "tutorial/TutorialFrame.hpp"
#include "ui/stage/PageManageForest.hpp"
#include "ui/stage/PopupBottomSlot.hpp"
#include "ui/stage/vehicles/PageManagerVehicle.hpp"
#include "village/pages/PopupInputNameVillage.hpp"
#include "village/VillageData.hpp"

static UserDataSystem& user() { return GameRoot::UserData(); }

// The page of that class as far as it is there; hidden ones are kept.
static UIBase* pageNamed(std::string_view name) {
  auto& ui = GameRoot::UISystem();
  for (auto* root : {ui.UIRootT.get(), ui.HUDUIRootT.get()})
    if (auto* page = root->child(name)) return page->get<UIBase>();
  return nullptr;
}
static bool isOpen(std::string_view name) {
  auto* page = pageNamed(name);
  return page && page->object.active();
}

static void raiseMoney(const BigInteger& to) {
  auto& money = user().CurMode->Money;
  if (money.get() < to) user().HUDMoney = money = to;
}

// --- waiting ---

// The touch before has opened a page, or the player closes it.
class TutorialEntityWaitUIBase : public TutorialEntity {
public:
  std::string uiBaseType;  // the class of the page
  bool showWait = true;    // no: until it is closed

  void fields(engine::Fields& f) override {
    TutorialEntity::fields(f);
    f.add<&TutorialEntityWaitUIBase::uiBaseType, &TutorialEntityWaitUIBase::showWait>(this);
  }

protected:
  void begin() override {
    if (showWait) frame().dimAll();
    finishWhen(
        [this] {
          auto* page = pageNamed(uiBaseType);
          return showWait ? page && page->IsShown() : !page || !page->object.active();
        },
        showWait ? untilMissed : noLimit);
  }
};
static engine::Known<TutorialEntityWaitUIBase> waitUIBase{"TutorialEntityWaitUIBase"};

// The card box that is being opened. When none comes the tutorial goes on after a while.
class TutorialEntityWaitGacha : public TutorialEntity {
public:
  float waitTime = 5;

  void fields(engine::Fields& f) override {
    TutorialEntity::fields(f);
    f.add<&TutorialEntityWaitGacha::waitTime>(this);
  }
  void update(float) override {
    if (isOpen("PageGacha"))
      wasOpen_ = true;
    else if (wasOpen_ || (waited_ += engine::World::current().realDelta()) >= waitTime)
      Done();
  }

protected:
  void begin() override {}

private:
  bool wasOpen_ = false;
  float waited_ = 0;
};
static engine::Known<TutorialEntityWaitGacha> waitGacha{"TutorialEntityWaitGacha"};

class TutorialEntityCheckActivePopup2 : public TutorialEntity {
protected:
  void begin() override {
    finishWhen([] { return GameRoot::UISystem().GetOpenPopupCount() == 0; }, noLimit);
  }
};
static engine::Known<TutorialEntityCheckActivePopup2> checkActivePopup2{"TutorialEntityCheckActivePopup2"};

// The same; the player then has at least as much as the second stage's row names.
class TutorialEntityCheckActivePopup : public TutorialEntity {
protected:
  void begin() override {
    finishWhen(
        [] {
          if (GameRoot::UISystem().GetOpenPopupCount() > 0) return false;
          topUp();
          return true;
        },
        noLimit);
  }

private:
  static void topUp() {
    static constexpr int TARGET_STAGE = 2;
    auto* stage = Tables::GetTable<Quenfel::StageData>().GetData(TARGET_STAGE);
    if (!stage) return;
    raiseMoney(stage->currency_type_1);
    if (user().BuildCoin < stage->currency_type_2) user().HUDBuildCoin = user().BuildCoin = stage->currency_type_2;
  }
};
static engine::Known<TutorialEntityCheckActivePopup> checkActivePopup{"TutorialEntityCheckActivePopup"};

// --- opening and closing ---

// Back to the stage.
class TutorialEntityCloseAllPopup : public TutorialEntity {
public:
  bool HudAni = false, HudAniValue = false;  // whether the HUD is told, and whether it comes in

  void fields(engine::Fields& f) override {
    using Step = TutorialEntityCloseAllPopup;
    TutorialEntity::fields(f);
    f.add<&Step::HudAni, &Step::HudAniValue>(this);
  }

protected:
  void begin() override {
    auto& ui = GameRoot::UISystem();
    engine::AnyRef alive(this);
    ui.ClosePopupAll();
    if (!alive) return;  // a popup has led elsewhere, and the tutorial was given up
    if (HudAni) ui.ScreenAction(HudAniValue, UIBase::HUDType::All);
    finishWhen([&ui] {
      if (ui.GetOpenPopupCount() > 0) ui.ClosePopupAll();  // it was still on its way
      return !ui.isOpenOrComing();
    });
  }
};
static engine::Known<TutorialEntityCloseAllPopup> closeAllPopup{"TutorialEntityCloseAllPopup"};

// Opens a page as the next step needs it: on the tab that it is about, with what the player has to pay there.
class TutorialEntityOpenPopup : public TutorialEntity {
public:
  std::string uiBaseType;  // the class of the page

  void fields(engine::Fields& f) override {
    TutorialEntity::fields(f);
    f.add<&TutorialEntityOpenPopup::uiBaseType>(this);
  }

protected:
  void begin() override {
    static constexpr int firstManager = 1, priceOfALevel = 315, tickets = 3;
    auto& ui = GameRoot::UISystem();
    if (uiBaseType == "PageManageForest") {
      ui.OpenUI<PageManageForest>([](PageManageForest& page) { page.OpenToTargetTab(PageManageForest::Woker); });
    } else if (uiBaseType == "PopupBottomSlot") {
      raiseMoney(priceOfALevel);
      ui.OpenUI<PopupBottomSlot>([](PopupBottomSlot& panel) { panel.Set(Config::FacilityType::Debarker_1); });
    } else if (uiBaseType == "PopupDetailManager") {
      ui.OpenUI<PopupDetailManager>([](PopupDetailManager& popup) {
        user().AdsTicket = user().AdsTicket + tickets;
        popup.Set(firstManager);
      });
    } else if (uiBaseType == "PopupInputNameVillage") {
      if (!villageRecord().villageName) return ui.OpenUI<PopupInputNameVillage>({this, [this](auto&) { Done(); }});
    } else {
      if (uiBaseType == "PageManageManager") GameRoot::ManagerCardSystem().AddManagerCardData(firstManager, 1);
      ui.openNamed(uiBaseType);
    }
    Done();
  }
};
static engine::Known<TutorialEntityOpenPopup> openPopup{"TutorialEntityOpenPopup"};

class TutorialEntityShowPopup : public TutorialEntity {
public:
  std::string popup;  // its class; PopupStarterPack: that offer, which begins anew

  void fields(engine::Fields& f) override {
    TutorialEntity::fields(f);
    f.add<&TutorialEntityShowPopup::popup>(this);
  }

protected:
  void begin() override {
    if (popup == "PopupStarterPack")
      GameRoot::ShopSystem().OpenStarterPackPackage();
    else
      GameRoot::UISystem().openNamed(popup);
    Done();
  }
};
static engine::Known<TutorialEntityShowPopup> showPopup{"TutorialEntityShowPopup"};

// --- on open pages ---

// The trucks, which the player can pay.
static void showTrucks(PageManagerVehicle& page) {
  auto* truck = Tables::GetTable<Quenfel::VehiclePurchase>().GetData(1);
  if (truck) raiseMoney(truck->need_cost);
  page.ScrollInit(Config::VehicleUpgradeType::Truck_Purchase);
}
class TutorialEntityVehicleUIOpenTab : public TutorialEntity {
protected:
  void begin() override {
    auto open = [this](PageManagerVehicle& page) {
      showTrucks(page);
      Done();
    };
    if (auto* page = GameRoot::UISystem().GetUI<PageManagerVehicle>({this, open})) open(*page);
  }
};
static engine::Known<TutorialEntityVehicleUIOpenTab> vehicleUIOpenTab{"TutorialEntityVehicleUIOpenTab"};

static void prepareMiniGame() {
  if (auto* page = GameRoot::UISystem().GetUI<PageSeasonalMiniGame>()) page->SetTutorial();
}
static engine::Known<TutorialAct<prepareMiniGame>> setMiniGame{"TutorialEntitySetMiniGame"};

// An object of the tutorial's file that keeps touches away, or no longer.
class TutorialEntityLockFree : public TutorialEntity {
public:
  bool on = false;
  engine::Maybe<engine::Object> Lock;

  void fields(engine::Fields& f) override {
    TutorialEntity::fields(f);
    f.add<&TutorialEntityLockFree::on, &TutorialEntityLockFree::Lock>(this);
  }

protected:
  void begin() override {
    if (Lock) Lock->setActive(on);
    Done();
  }
};
static engine::Known<TutorialEntityLockFree> lockFree{"TutorialEntityLockFree"};

// The shop moves to what the next line is about, now or when it is next shown.
class TutorialEntityShopFocus : public TutorialEntity {
public:
  PageShop::ShopContentsType focusType = PageShop::CardBox;

  void fields(engine::Fields& f) override {
    TutorialEntity::fields(f);
    f.add<&TutorialEntityShopFocus::focusType>(this);
  }

protected:
  void begin() override {
    if (auto* shop = GameRoot::UISystem().GetUI<PageShop>())
      shop->IsShown() ? shop->SetFocus(focusType) : shop->SetFocusContents(focusType);
    Done();
  }
};
static engine::Known<TutorialEntityShopFocus> shopFocus{"TutorialEntityShopFocus"};

static void nothing() {}
static engine::Known<TutorialAct<nothing>> initPopup{"TutorialEntityInitPopup"};
