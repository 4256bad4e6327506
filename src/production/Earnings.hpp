// Money that cats and machines earn on the stage.
#pragma once
#include "engine/Geometry.hpp"

class BigInteger;

void earnMoney(const BigInteger& amount, engine::Vec2 place);  // the player sees it rise from this place of the world
