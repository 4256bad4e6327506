// The named constants of the game. Most are thousandths; the plain ones count as they stand. Remote configuration may
// change them right after the start.
#pragma once
#include "framework/Table.hpp"

struct DefineData {
  std::string index;  // its name
  int value = 0;
  bool isPlain = false;

  void fields(engine::Fields& f);
};

class Define : public Table<DefineData, std::string> {
public:
  void change(const std::string& name, int value);  // names that are not there are ignored
};

struct DefineExtention {
  // Thousandths in whole units; 0 when the key is missing.
  static float FValue(const Define& tableData, const std::string& key);
  static float value(const std::string& key);  // the same of the loaded table
  static int whole(const std::string& key);    // and without decimals

  static int plain(const std::string& key);  // a plain one
};
