// Stands for what a tutorial has to put right when the player skips it; there is nothing yet.
#include "engine/Fields.hpp"
#include "tutorial/TutorialMap.hpp"

class TutorialSkipActionOutGame_1 : public engine::Component {
public:
  engine::Ref<TutorialMap> map;

  void fields(engine::Fields& f) override { f.add<&TutorialSkipActionOutGame_1::map>(this); }
  void created() override { map->skipAction = {this, &TutorialSkipActionOutGame_1::Skip}; }

private:
  void Skip() {}
};
static engine::Known<TutorialSkipActionOutGame_1> known{"TutorialSkipActionOutGame_1"};
