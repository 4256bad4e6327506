// Which version of the game this is. CMakeLists.txt names it.
#pragma once

namespace GameVersion {

extern const char* const text;  // "1.0.1"
extern const int build;         // its last number: what the oldest version that may still be played is compared with

}  // namespace GameVersion
