// The faces of the buyers, and what they pay with.
#pragma once
#include "orders/OrderSystem.hpp"

#include <string>

inline constexpr int customerCount = 5;
inline constexpr int customerTalks = 7;

std::string customerPicture(int customer, bool paysBox);
std::string customerPicture(const OrderSystem::OrderInfo& order);  // of an accepted order of any line
std::string rewardPicture(const OrderSystem::OrderInfo& order);
