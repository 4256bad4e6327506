// How much more the next level gives than this one: "+12%" in green, or nothing.
#pragma once
#include "framework/BigInteger.hpp"

#include <string>

std::string gainText(const BigInteger& now, const BigInteger& next);
std::string green(const std::string& text);  // for whatever gets better
