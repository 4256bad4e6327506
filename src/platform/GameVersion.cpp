/*
 * Takes the version's text and build number from macros of the build.
 */
#include "platform/GameVersion.hpp"

const char* const GameVersion::text = SAWMILL_VERSION;
const int GameVersion::build = SAWMILL_BUILD;
