// Money that cats and machines earn on the stage.
#pragma once
#include "engine/Geometry.hpp"

class BigInteger;

void earnMoney(const BigInteger& amount, engine::Vec2 place);  // the player gets it and sees it
void showMoney(const BigInteger& amount, engine::Vec2 place);  // it rises from this place of the world
