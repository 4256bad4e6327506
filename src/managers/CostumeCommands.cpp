// Costumes cannot be had in the game yet: developers get one that lasts until it ends.
#include "engine/driver/Commands.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/CostumeData.hpp"

static engine::Command costume{"costume", "KIND GRADE LEVEL", [](const engine::Words& words) {
                                 int grade = words.whole(1), level = words.whole(2);
                                 if (grade < 1 || grade > CostumeData::HighestGrade || level < 1)
                                   throw engine::CommandError("grades are 1 to 11, levels begin at 1");
                                 GameRoot::UserData().AddCostume(words.whole(0), grade, level);
                               }};
