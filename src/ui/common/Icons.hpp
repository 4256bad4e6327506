// Which picture stands for what: names for Image::setSprite, empty when there is none.
#pragma once
#include <string>

namespace ProjectUtility {

std::string GetRewardIconImg(int type, int idx, bool isOnlyMain = false);  // Config::RewardType
std::string GetWoodSprite(int treeGrade);
std::string GetVehicleImg(int type);       // Config::VehicleUpgradeType
std::string managerPortrait(int manager);  // in the event with the look of its theme
std::string GetContractManagerImg();       // who brings the subscription orders

}  // namespace ProjectUtility
