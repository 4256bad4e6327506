// The settings that the whole game shares.
#pragma once
#include "framework/ConfigTypes.hpp"

class Config : public ConfigTypes {};
