// Gives the player what a package holds, whoever it comes from.
#pragma once

namespace ProjectUtility {

void GrantPackage(int pid);  // a package that does not exist grants nothing

}  // namespace ProjectUtility
