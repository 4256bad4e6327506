// Steps that look at the stage. While the player waits for wood, time runs faster.
#include "engine/Fields.hpp"
#include "engine/World.hpp"
#include "framework/Config.hpp"
#include "game/GameRoot.hpp"
#include "orders/OrderSystem.hpp"
#include "production/InGameDeliveryTruck.hpp"
#include "stage/InGameLumberStage.hpp"
#include "stage/InGameSystem.hpp"
#include "stage/PanAndZoom.hpp"
#include "tutorial/TutorialEntity.hpp"

static constexpr float slowly = 2;  // in seconds: a new player is to see the way

// Moves the view to something and goes on when it is there. Without an id the view stays and only zooms.
class TutorialEntityInGameCamera : public TutorialEntity {
public:
  TutorialIdent id = TutorialIdent::None;
  bool basicZoom = true;  // as near as the stage is seen
  float zoomSize = 15;
  bool Immediately = false;

  void fields(engine::Fields& f) override {
    using Step = TutorialEntityInGameCamera;
    TutorialEntity::fields(f);
    f.add<&Step::id, &Step::basicZoom, &Step::zoomSize, &Step::Immediately>(this);
  }

protected:
  void begin() override {
    auto* camera = GameRoot::InGameSystem().camera();
    if (!camera) return Done();
    if (id == TutorialIdent::None) return look(camera->cam->object.place.worldPosition());
    whenThere(id, [this](engine::Object& target) { look(middleOf(target)); });
  }
  virtual float size(const PanAndZoom& camera) const { return basicZoom ? camera.zoomOutSize : zoomSize; }

private:
  void look(engine::Vec2 place) {
    auto* camera = GameRoot::InGameSystem().camera();
    if (!camera) return Done();
    if (Immediately) {
      camera->FocusPositionImmediately(place, size(*camera));
      return Done();
    }
    camera->FocusPosition(place, size(*camera), slowly);
    finishWhen([camera = engine::Ref(camera)] { return !camera || !camera->focusing; });
  }
};
static engine::Known<TutorialEntityInGameCamera> inGameCamera{"TutorialEntityInGameCamera"};

// A little nearer to something, or a little farther from everything.
class TutorialEntityOutGameCamera : public TutorialEntityInGameCamera {
public:
  TutorialEntityOutGameCamera() { basicZoom = false; }

protected:
  float size(const PanAndZoom& camera) const override {
    static constexpr float step = 1.2f;
    if (basicZoom) return camera.zoomOutSize;
    return id == TutorialIdent::None ? camera.zoomOutSize * step : camera.zoomOutSize / step;
  }
};
static engine::Known<TutorialEntityOutGameCamera> outGameCamera{"TutorialEntityOutGameCamera"};

// In the village, back to where the view was before it went somewhere.
static void zoomBack() {
  auto* camera = GameRoot::InGameSystem().camera();
  if (GameRoot::CurGameType == GameType::Village && camera) camera->FocusOutBackup();
}
static engine::Known<TutorialAct<zoomBack>> cameraBackup{"TutorialEntityInGameCameraBackup"};

// The view follows a vehicle until its load has arrived.
class TutorialEntityFollowCamera : public TutorialEntity {
public:
  TutorialIdent id = TutorialIdent::None;
  bool basicZoom = false;
  float zoomSize = 15;

  void fields(engine::Fields& f) override {
    using Step = TutorialEntityFollowCamera;
    TutorialEntity::fields(f);
    f.add<&Step::id, &Step::basicZoom, &Step::zoomSize>(this);
  }
  void disabled() override {
    engine::World::current().speed = 1;
    if (auto* camera = GameRoot::InGameSystem().camera()) camera->EndFollow();
  }

protected:
  void begin() override {
    whenThere(id, [this](engine::Object& target) { follow(target); });
  }

private:
  void follow(engine::Object& target) {
    auto* camera = GameRoot::InGameSystem().camera();
    auto arrival = arrivalOf(id);
    if (!camera || !arrival.holds) return Done();
    engine::World::current().speed = arrival.speed;
    start(followWhenSeen(&target));
    finishWhen(arrival.holds);
  }
  // A delivery truck is shown from the moment it sets out. Until then the view stays with those who load for it.
  engine::Routine followWhenSeen(engine::Ref<engine::Object> target) {
    co_await engine::until([target] {
      auto* truck = target ? target->get<InGameDeliveryTruck>() : nullptr;
      return !truck || truck->CurState() != InGameDeliveryTruck::State::Idle;
    });
    auto* camera = GameRoot::InGameSystem().camera();
    if (camera && target) camera->FollowCameraPos(*target, basicZoom ? camera->zoomOutSize : zoomSize);
  }

  struct Arrival {
    float speed = 1;
    std::function<bool()> holds;  // none: nobody waits for it
  };
  Arrival arrivalOf(TutorialIdent vehicle) {
    using enum Config::TreeStorageTypes::Type;
    auto isThere = [](int storage) { return Arrival{4, [storage] { return woodIn(storage) > 0; }}; };
    switch (vehicle) {
      case TutorialIdent::FirstLoggingTruck:
        return isThere(YardWareHouse_1);
      case TutorialIdent::ForkliftSaveWood:
        return isThere(LogSaveRoom_1);
      case TutorialIdent::ForkliftCutting:
        return {4, [] { return woodIn(LogSaveRoom_1) == 0; }};
      case TutorialIdent::ForkliftSaveRoom:
        return isThere(WoodSaveRoom_1);
      case TutorialIdent::ForkliftDebarker:
        return isThere(PeelingMachine_1_Wait);
      case TutorialIdent::ForkliftPackaging:
        if (auto* stage = InGameLumberStage::current())
          stage->OnAddDeliveryTree.add({this, [this] { isPacked_ = true; }});
        return {4, [this] { return isPacked_; }};
      case TutorialIdent::DeliveryTruck:
        return {2, [] { return GameRoot::OrderSystem().NormalOrderState == OrderSystem::OrderState::WorkingComplete; }};
      default:
        return {};
    }
  }
  bool isPacked_ = false;
};
static engine::Known<TutorialEntityFollowCamera> followCamera{"TutorialEntityFollowCamera"};

// Brings in the next part of the first stage once there is wood for it.
class TutorialEntityOpenArea : public TutorialEntity {
public:
  std::string stepKey;  // step1 to step4
  float zoomSize = 12;
  engine::Vec2 cameraFocusPos;

  void fields(engine::Fields& f) override {
    using Step = TutorialEntityOpenArea;
    TutorialEntity::fields(f);
    f.add<&Step::stepKey, &Step::zoomSize, &Step::cameraFocusPos>(this);
  }
  void disabled() override { engine::World::current().speed = 1; }

protected:
  void begin() override { start(open()); }

private:
  static constexpr float isSeen = 1;  // before the next step moves the view away
  engine::Routine open() {
    engine::World::current().speed = 4;
    co_await wait([storage = awaited()] { return woodIn(storage) > 0; });
    engine::World::current().speed = 1;
    if (auto* camera = GameRoot::InGameSystem().camera()) {
      camera->FocusPosition(cameraFocusPos, zoomSize, slowly);
      co_await engine::seconds(slowly);
    }
    if (auto* stage = InGameLumberStage::current()) {
      stage->SetStepObjectActive(stepKey, true);
      if (stepKey == "step3") stage->SetTutorialCheddar(true);
      if (stepKey == "step4") stage->SetTutorialCheddar(false);
    }
    co_await engine::seconds(isSeen);
    Done();
  }
  int awaited() const {
    if (stepKey == "step1") return Config::TreeStorageType::YardWareHouse_1;
    if (stepKey == "step2") return Config::TreeStorageType::PeelingMachine_1_Complete;
    if (stepKey == "step3") return Config::TreeStorageType::LogSaveRoom_1;
    return Config::TreeStorageType::WoodCanting_1_Complete;
  }
};
static engine::Known<TutorialEntityOpenArea> openArea{"TutorialEntityOpenArea"};
