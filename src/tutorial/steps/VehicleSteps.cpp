// Steps that wake vehicles or send them to sleep, and those that say what on the stage can be tapped.
#include "engine/Fields.hpp"
#include "engine/ui/BoxCollider.hpp"
#include "game/GameRoot.hpp"
#include "production/InGameDeliveryTruck.hpp"
#include "production/InGameForkliftDeliveryWorkSpace.hpp"
#include "production/VehicleSystem.hpp"
#include "stage/InGameLumberStage.hpp"
#include "tutorial/TutorialEntity.hpp"
#include "tutorial/TutorialSystem.hpp"

// --- the packaging forklift ---

static void wakeForklift() {
  auto* stage = InGameLumberStage::current();
  // The click goes out only while DeliveryOnProperty is false, so a forklift that is already awake
  // is not clicked again. With no stage or no forklift, nothing happens.
  if (stage && stage->ForkliftDelivery && !GameRoot::VehicleSystem().DeliveryOnProperty)
    stage->ForkliftDelivery->OnClickForklift();
}
static engine::Known<TutorialAct<wakeForklift>> wakeUpForklift{"TutorialEntityWakeUpForklift"};

static void sendForkliftToSleep() {
  // wakeForklift tests this same flag, so once it is off a later wake step gets through to the
  // click again.
  GameRoot::VehicleSystem().DeliveryOnProperty = false;
  GameRoot::VehicleSystem().DeliveryTimeProperty = 1;
}
static engine::Known<TutorialAct<sendForkliftToSleep>> sleepForklift{"TutorialEntitySleepForklift"};

// A sleeping forklift has its label, which can be tapped.
class TutorialEntityDForkliftCreateUI : public TutorialEntity {
public:
  // Trunck picks no forklift in begin, so a step of that type is done at once.
  enum class Type { Trunck, Delivery, WorkspaceDelivery };
  Type type = Type::Delivery;

  void fields(engine::Fields& f) override {
    TutorialEntity::fields(f);
    f.add<&TutorialEntityDForkliftCreateUI::type>(this);
  }

protected:
  void begin() override {
    auto* stage = InGameLumberStage::current();
    InGameForkliftDelivery* forklift = nullptr;
    if (stage && type == Type::Delivery) forklift = stage->ForkliftDelivery.get();
    if (stage && type == Type::WorkspaceDelivery) forklift = stage->ForkliftWorkSpace.get();
    // There may be no stage, the stage may lack this forklift, or the type may pick none. The step
    // then ends here instead of waiting for a label.
    if (!forklift) return Done();
    // This stays set when the step is over; nothing in the step takes it back.
    forklift->CanBeWoken = true;
    // Only Delivery and WorkspaceDelivery get this far, so two cases are enough.
    auto label = type == Type::Delivery ? TutorialIdent::FirstDeliveryForkliftSleep
                                        : TutorialIdent::DeliveryWorkSpaceForkliftSleep;
    whenThere(label, [this](engine::Object&) { Done(); });
  }
};
static engine::Known<TutorialEntityDForkliftCreateUI> forkliftLabel{"TutorialEntityDForkliftCreateUI"};

// --- trucks ---

static void wakeTrucks() {
  auto* stage = InGameLumberStage::current();
  // It has the same guard as the forklift: with IsTruckOnProperty already true, the stage gets no
  // click.
  if (stage && !GameRoot::VehicleSystem().IsTruckOnProperty) stage->OnClickPutOnTruck();
}
static engine::Known<TutorialAct<wakeTrucks>> wakeUpLoggingTruck{"TutorialEntityWakeUpLoggingTruck"};

static void beginTruckSpell() {
  // From here on wakeTrucks does nothing until this flag is off again.
  GameRoot::VehicleSystem().IsTruckOnProperty = true;
  GameRoot::VehicleSystem().TruckTimeProperty = 0;
}
static engine::Known<TutorialAct<beginTruckSpell>> truckSpell{"TutorialEntityLoggingTruckSleepValueReset"};

// The answer comes from the tutorial system, not from the IsTruckOnProperty flag that the two
// steps above use.
static bool isTruckAsleep() { return GameRoot::TutorialSystem().TruckSleepCheckProperty; }
static engine::Known<TutorialWait<isTruckAsleep>> truckAsleep{"TutorialEntityFirstCheckSleepLoggingTruck"};

// The first delivery truck waits on its way, or drives on.
class TutorialEntityDeliveryTruckOn : public TutorialEntity {
public:
  // True sends the truck on with TutorialEnd, false holds it with TutorialSet.
  bool start = false;

  void fields(engine::Fields& f) override {
    TutorialEntity::fields(f);
    f.add<&TutorialEntityDeliveryTruckOn::start>(this);
  }

protected:
  void begin() override {
    auto* stage = InGameLumberStage::current();
    // A missing stage or truck is passed over and the step is still done, so it cannot hold up the
    // tutorial.
    if (stage && stage->deliveryTrunkM)
      start ? stage->deliveryTrunkM->TutorialEnd() : stage->deliveryTrunkM->TutorialSet();
    Done();
  }
};
static engine::Known<TutorialEntityDeliveryTruckOn> deliveryTruckOn{"TutorialEntityDeliveryTruckOn"};

// --- what can be tapped ---

// What the three have in common: the thing, and what happens to its collider.
class TutorialCollider : public TutorialEntity {
public:
  TutorialIdent targetKey = TutorialIdent::None;

  void fields(engine::Fields& f) override {
    TutorialEntity::fields(f);
    f.add<&TutorialCollider::targetKey>(this);
  }

protected:
  // The subclasses only fill in change; the lookup and the end of the step are here. If nothing is
  // registered under targetKey, change is not called and the step is done all the same.
  void begin() override {
    auto* known = GameRoot::TutorialSystem().GetRegister(targetKey);
    if (known) change(known->object, known->object.get<engine::BoxCollider>());
    Done();
  }
  // The collider is null when the thing has none, so each override has to check it. Done follows
  // as soon as this returns, so an override must finish its work within the call.
  virtual void change(engine::Object& thing, engine::BoxCollider* collider) = 0;
};

class TutorialEntityCreatedCollider : public TutorialCollider {
  void change(engine::Object& thing, engine::BoxCollider* collider) override {
    struct Shape {
      TutorialIdent of;
      engine::Vec2 offset, size;
    };
    // Each row gives an ident with the offset and size of its collider. A Forest without one skips
    // the first row and gets a box of 9.77 by 11.51, moved up by 4.87; an ident that is not listed
    // gets nothing.
    static constexpr Shape shapes[] = {{TutorialIdent::Debarker_1, {0, 0}, {5.5f, 3}},
                                       {TutorialIdent::Forest, {0, 4.87f}, {9.77f, 11.51f}}};
    for (auto& shape : shapes) {
      // The collider pointer was fetched before the loop and does not change when one is added. An
      // ident must therefore stand in only one row, or the thing would get two colliders.
      if (shape.of != targetKey || collider) continue;  // most have theirs from the beginning
      auto& made = thing.add<engine::BoxCollider>();
      made.offset = shape.offset;
      made.size = shape.size;
    }
  }
};
static engine::Known<TutorialEntityCreatedCollider> createdCollider{"TutorialEntityCreatedCollider"};

class TutorialEntityDestoryCollider : public TutorialCollider {
  void change(engine::Object& thing, engine::BoxCollider* collider) override {
    // Offset and size go with the collider. Of the steps here only TutorialEntityCreatedCollider
    // makes a new one, and only for the idents in its table.
    if (collider) thing.remove(*collider);
  }
};
static engine::Known<TutorialEntityDestoryCollider> destoryCollider{"TutorialEntityDestoryCollider"};

class TutorialEntitySleepLoggingTruckClear : public TutorialEntityDestoryCollider {
public:
  // It removes a collider like its base and merely starts out with the target already chosen.
  TutorialEntitySleepLoggingTruckClear() { targetKey = TutorialIdent::FirstLoggingTruckSleep; }
};
static engine::Known<TutorialEntitySleepLoggingTruckClear> truckClear{"TutorialEntitySleepLoggingTruckClear"};

class TutorialEntityEnableCollider : public TutorialCollider {
public:
  bool isEnabled = false;

  void fields(engine::Fields& f) override {
    TutorialCollider::fields(f);
    f.add<&TutorialEntityEnableCollider::isEnabled>(this);
  }

private:
  void change(engine::Object&, engine::BoxCollider* collider) override {
    // The collider stays on the thing with its shape, so a later step with isEnabled true can
    // bring it back, which is not so after a removal.
    if (collider) collider->setEnabled(isEnabled);
  }
};
static engine::Known<TutorialEntityEnableCollider> enableCollider{"TutorialEntityEnableCollider"};
