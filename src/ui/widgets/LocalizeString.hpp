// Fixed texts of pages. A file names the key, the page knows nothing of it, and a change of the language reaches every
// one of them at once:
//
//   Label Title keyLocalize=str_confirm
#pragma once
#include "engine/Component.hpp"
#include "framework/UISystem.hpp"

#include <string>

class LocalizeString : public engine::Component, public ILocalizeRefresh {
public:
  std::string keyLocalize;

  void setKey(const std::string& key);    // another text
  void SetText(const std::string& text);  // one that is not in the tables
  void RefreshText() override;

  void fields(engine::Fields& f) override;
  void loaded() override;
  void destroyed() override;
};

// The same with a tuning constant in it: "+{0}%" with the constant's value divided by `percent`.
class LocalizeDefineValue : public engine::Component, public ILocalizeRefresh {
public:
  std::string stringKey, defineKey;
  float percent = 1;

  void RefreshText() override;

  void fields(engine::Fields& f) override;
  void loaded() override;
  void destroyed() override;
};
