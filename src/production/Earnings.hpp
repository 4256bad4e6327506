// Money that cats and machines earn on the stage.
#pragma once
#include "engine/Geometry.hpp"

class BigInteger;

// The player gets it at once, and sees it now or some seconds later.
void earnMoney(const BigInteger& amount, engine::Vec2 place, float seenAfter = 0);
void earnInForest(const BigInteger& amount, engine::Vec2 place, float seenAfter = 0);  // some packages double that
void showMoney(const BigInteger& amount, engine::Vec2 place);  // it rises from this place of the world
