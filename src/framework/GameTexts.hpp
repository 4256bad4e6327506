// Names that many pages show, in the player's language.
#pragma once
#include <string>

namespace ProjectUtility {

std::string GetWoodName(int grade);  // Config::TreeGrade; -1: any wood

}  // namespace ProjectUtility
