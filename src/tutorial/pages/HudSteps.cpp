// The step that brings in what it explains: a button of the HUD.
#include "engine/Fields.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "tutorial/TutorialEntity.hpp"
#include "ui/common/HUDTotal.hpp"

class TutorialEntityHudUIOpen : public TutorialEntity {
public:
  HUDTotal::TutorialButton hudType{};

  void fields(engine::Fields& f) override {
    TutorialEntity::fields(f);
    f.add<&TutorialEntityHudUIOpen::hudType>(this);
  }
  void StartEntity() override {
    if (auto* hud = GameRoot::UISystem().GetUI<HUDTotal>()) hud->TutorialOpenBtn(hudType);
    Done();
  }
};
static engine::Known<TutorialEntityHudUIOpen> hudUIOpen{"TutorialEntityHudUIOpen"};
