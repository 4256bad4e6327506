/*
 * Makes this forklift known to the engine by its name.
 */
#include "production/InGameForkliftSaveWood.hpp"

#include "engine/Fields.hpp"

static engine::Known<InGameForkliftSaveWood> known{"InGameForkliftSaveWood"};
