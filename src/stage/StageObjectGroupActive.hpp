// The parts of the first stage that appear one after the other while the tutorial explains them: the debarkers, the log
// rooms, the canting line, the packaging. It sits beside the stage hub.
//
//   StepObjects Step=step2 Objects="Forklift_1002 LogRoom_1 LogRoom_2 LogRoom_3"
#pragma once
#include "engine/Component.hpp"
#include "engine/Object.hpp"

#include <string>
#include <string_view>
#include <vector>

// What has to know when its group is shown or hidden. Forklifts stand still for a moment then.
class StepGroupMember {
public:
  virtual ~StepGroupMember() = default;
  virtual void GroupSwitched() = 0;
};

class StageObjectGroupActive : public engine::Component {
public:
  struct StepObject {
    std::string Step;  // "step1" to "step4"
    std::vector<engine::Ref<engine::Object>> Objects;
    engine::Maybe<engine::Object> Effect;  // shown with the group while a tutorial runs
    void fields(engine::Fields& f);
  };
  std::vector<StepObject> StepObjects;
  engine::Maybe<engine::Object> CheddarRoot;          // the tutorial's cat, from which each is copied
  engine::Maybe<engine::Object> TutorialCheddarRoot;  // where it stands
  engine::Ref<engine::Object> instCheddar;

  // Steps that no group has are ignored.
  void SetActive(std::string_view step, bool value);
  void AddDynamicObject(std::string_view step, engine::Object& obj);

  void CreateCheddar();
  void DestoryCheddar();

  void fields(engine::Fields& f) override;

private:
  StepObject* find(std::string_view step);
};
