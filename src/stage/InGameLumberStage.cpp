#include "stage/InGameLumberStage.hpp"

#include "engine/Fields.hpp"
#include "game/GameRoot.hpp"
#include "stage/InGameSystem.hpp"

static engine::Known<InGameLumberStage> known{"InGameLumberStage"};

static constexpr float entryAfter = 1;

void InGameLumberStage::Set() {
  GameRoot::WaitTimeAndCallback(entryAfter, {this, [] { GameRoot::InGameSystem().InitPopups(); }});
}
void InGameLumberStage::UnLoad() {}
