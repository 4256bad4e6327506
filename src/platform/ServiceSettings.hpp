// What the makers of a game fill in about the services around it: addresses and keys. They stand in
// assets/settings/Services.tsv.
//
// A screen hides the button of an address that is empty.
#pragma once
#include <string>

const std::string& serviceSetting(const std::string& key);  // empty when nothing is filled in
