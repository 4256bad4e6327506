// Players who skip a tutorial about the forest's cats have them all the same: the first of each kind costs nothing, and
// without them the sawmill would stand still.
#include "engine/Fields.hpp"
#include "game/StageData.hpp"
#include "production/ForestSystem.hpp"
#include "tutorial/TutorialMap.hpp"

class TutorialSkipActionOutGame_1 : public engine::Component {
public:
  engine::Ref<TutorialMap> map;

  void fields(engine::Fields& f) override { f.add<&TutorialSkipActionOutGame_1::map>(this); }
  void created() override { map->skipAction = {this, &TutorialSkipActionOutGame_1::Skip}; }

private:
  void Skip() {
    auto& cats = currentStage().StageUnitData;
    if (cats.Worker.count == 0) ForestSystem::OfferCat(StageUnitData::WorkerType).buy();
    if (cats.Planter.count == 0) ForestSystem::OfferCat(StageUnitData::PlanterType).buy();
  }
};
static engine::Known<TutorialSkipActionOutGame_1> known{"TutorialSkipActionOutGame_1"};
