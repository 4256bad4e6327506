// Money that cats and machines earn on the stage.
#pragma once
#include "engine/Geometry.hpp"

class BigInteger;

// The player gets it at once, and sees it now or some seconds later.
void earnMoney(const BigInteger& amount, engine::Vec2 place, float seenAfter = 0);
int forestFactor();  // a package doubles what cats earn in the forest
void earnInForest(const BigInteger& amount, engine::Vec2 place, float seenAfter = 0);  // times that factor
void showMoney(const BigInteger& amount, engine::Vec2 place);  // it rises from this place of the world
