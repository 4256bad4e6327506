// The named constants of the game. Most are stored in thousandths and read through DefineExtention::FValue; the others
// are read as they are. Remote configuration may change them right after the start.
#pragma once
#include "framework/Table.hpp"

struct DefineData {
  std::string index;  // its name
  int value = 0;

  void fields(engine::Fields& f);
};

class Define : public Table<DefineData, std::string> {
public:
  void change(const std::string& name, int value);  // names that are not there are ignored
};

struct DefineExtention {
  static float FValue(const Define& tableData, const std::string& key);  // in whole units; 0 when the key is missing
  static float value(const std::string& key);                            // the same of the loaded table
  static int whole(const std::string& key);                              // and without decimals
};
