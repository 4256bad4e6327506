// Covers the game on the way into the sawmill of a seasonal event, with a picture for each theme.
#pragma once
#include "framework/Loading.hpp"

#include <vector>

class PageEventLoading : public Loading {
public:
  static constexpr UIPath path{"UI/Page/PageEventLoading"};

  struct ThemeData {
    int theme = 0;
    engine::Ref<engine::Object> loading;  // shown while this theme is open
    void fields(engine::Fields& f);
  };
  std::vector<ThemeData> themeList;

  void fields(engine::Fields& f) override;
  void enabled() override;
};
