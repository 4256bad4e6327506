// Which picture stands for what: names for Image::setSprite, empty when there is none.
#pragma once
#include "engine/Geometry.hpp"

#include <string>

namespace ProjectUtility {

std::string GetRewardIconImg(int type, int idx, bool isOnlyMain = false);  // Config::RewardType
std::string GetWoodSprite(int treeGrade);
std::string GetVehicleImg(int type);       // Config::VehicleUpgradeType
std::string managerPortrait(int manager);  // in the event with the look of its theme
std::string managerFigure(int manager);    // the same from head to foot
std::string GetContractManagerImg();       // who brings the subscription orders

engine::Colour GetManagerGradeColor(int grade);  // white for one that has none
std::string GetCostumeGradeColor(int grade);     // the name of the colour behind a costume

}  // namespace ProjectUtility
