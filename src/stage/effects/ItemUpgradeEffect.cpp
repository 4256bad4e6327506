#include "stage/effects/ItemUpgradeEffect.hpp"

#include "engine/Fields.hpp"

static engine::Known<ItemUpgradeEffect> known{"ItemUpgradeEffect"};
