#include "framework/GameTexts.hpp"

#include "framework/Localize.hpp"
#include "framework/Tables.hpp"

std::string ProjectUtility::GetWoodName(int grade) {
  auto text = [](const char* key) { return LocalizeExtention::GetString(Tables::GetTable<Localize>(), key); };
  if (grade == -1) return text("lumber_name_0");
  if (grade >= 1 && grade <= 3) return text("lumber_name_1");
  if (grade == 4) return text("lumber_name_2");
  if (grade == 5) return text("lumber_name_3");
  return "";
}
