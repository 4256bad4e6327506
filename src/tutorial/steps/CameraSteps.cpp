// Steps that look at the stage. While the player waits for wood, time runs faster.
#include "engine/Fields.hpp"
#include "engine/World.hpp"
#include "framework/Config.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "orders/OrderSystem.hpp"
#include "stage/InGameLumberStage.hpp"
#include "stage/PanAndZoom.hpp"
#include "tutorial/TutorialEntity.hpp"

// Moves the view to something and goes on when it is there.
class TutorialEntityInGameCamera : public TutorialEntity {
public:
  TutorialIdent id = TutorialIdent::None;
  float zoomSize = 15;
  bool Immediately = false;

  void fields(engine::Fields& f) override {
    using Step = TutorialEntityInGameCamera;
    TutorialEntity::fields(f);
    f.add<&Step::id, &Step::zoomSize, &Step::Immediately>(this);
  }
  void StartEntity() override {
    auto* camera = stageCamera();
    auto* target = find(id);
    if (!camera || !target) return Done();
    if (Immediately) {
      camera->FocusPositionImmediately(middleOf(*target), zoomSize);
      return Done();
    }
    camera->FocusPosition(middleOf(*target), zoomSize, true);
    finishWhen([camera = engine::Ref(camera)] { return !camera || !camera->focusing; });
  }
};
static engine::Known<TutorialEntityInGameCamera> inGameCamera{"TutorialEntityInGameCamera"};

// What the steps have in common that wait for wood.
class TutorialWatch : public TutorialEntity {
public:
  float zoomSize = 12;

  void fields(engine::Fields& f) override {
    TutorialEntity::fields(f);
    f.add<&TutorialWatch::zoomSize>(this);
  }
  void StartEntity() override { engine::World::current().speed = 4; }
  void disabled() override { engine::World::current().speed = 1; }

protected:
  static int woodIn(int storage) {
    auto* data = GameRoot::UserData().CurMode->StageData.StorageData.find(storage);
    return data ? data->GetTreeCount() : 0;
  }
};

// Three logs lie beside the first forest.
class TutorialEntityWaitGetWood : public TutorialWatch {
public:
  void StartEntity() override {
    TutorialWatch::StartEntity();
    finishWhen([] { return woodIn(Config::TreeStorageType::Forest_1) >= 3; });
  }
};
static engine::Known<TutorialEntityWaitGetWood> waitGetWood{"TutorialEntityWaitGetWood"};

// The view follows a vehicle until its load has arrived.
class TutorialEntityFollowCamera : public TutorialWatch {
public:
  TutorialIdent id = TutorialIdent::None;

  void fields(engine::Fields& f) override {
    TutorialWatch::fields(f);
    f.add<&TutorialEntityFollowCamera::id>(this);
  }
  void StartEntity() override {
    TutorialWatch::StartEntity();
    auto* camera = stageCamera();
    auto* target = find(id);
    if (!camera || !target) return Done();
    camera->FollowCameraPos(*target, zoomSize);
    finishWhen([this] { return hasArrived(); });
  }
  void disabled() override {
    TutorialWatch::disabled();
    if (auto* camera = stageCamera()) camera->EndFollow();
  }

private:
  bool hasArrived() const {
    switch (id) {
      case TutorialIdent::FirstLoggingTruck:
        return woodIn(Config::TreeStorageType::YardWareHouse_1) > 0;
      case TutorialIdent::DeliveryTruck:
        return GameRoot::OrderSystem().NormalOrderState == OrderSystem::OrderState::WorkingComplete;
      default:
        return true;
    }
  }
};
static engine::Known<TutorialEntityFollowCamera> followCamera{"TutorialEntityFollowCamera"};

// Brings in the next part of the first stage once there is wood for it.
class TutorialEntityOpenArea : public TutorialWatch {
public:
  std::string stepKey;  // step1 to step4
  engine::Vec2 cameraFocusPos;

  void fields(engine::Fields& f) override {
    TutorialWatch::fields(f);
    f.add<&TutorialEntityOpenArea::stepKey, &TutorialEntityOpenArea::cameraFocusPos>(this);
  }
  void StartEntity() override {
    TutorialWatch::StartEntity();
    start(open());
  }

private:
  static constexpr float isSeen = 1;  // before the next step moves the view away
  engine::Routine open() {
    co_await wait([storage = awaited()] { return woodIn(storage) > 0; });
    engine::World::current().speed = 1;
    if (auto* camera = stageCamera()) {
      camera->FocusPosition(cameraFocusPos, zoomSize, true);
      co_await engine::seconds(camera->focusMoveDuration);
    }
    if (auto* stage = InGameLumberStage::current()) stage->SetStepObjectActive(stepKey, true);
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
