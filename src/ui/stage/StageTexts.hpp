// Texts and pictures that several screens of the stage need.
#pragma once
#include "framework/BigInteger.hpp"

#include <string>

std::string green(const std::string& text);  // for whatever gets better
// How much more the next level gives than this one: "+12%", or nothing.
std::string gainText(const BigInteger& now, const BigInteger& next);
float tenths(float value);                           // without what is smaller
float hundredths(float value);                       // rounded
std::string unlockPicture(const std::string& name);  // of what a sawmill brings: a machine, or a box of the shop
