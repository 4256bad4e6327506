// A house that the workshop can build, or will: another one must have been built often enough, then build coins unlock
// it.
#pragma once
#include "engine/Component.hpp"
#include "engine/Object.hpp"
#include "engine/ui/Widgets.hpp"
#include "framework/tables/OrderTables.hpp"

#include <vector>

class ItemManageBlueprint : public engine::Component {
public:
  engine::Ref<engine::Image> House;
  engine::Ref<engine::Text> Name, Info, Price;  // Info: how many were built, or what must be built before
  std::vector<engine::Ref<engine::Object>> Stars;
  std::vector<engine::Ref<engine::Text>> Materials;
  engine::Ref<engine::Text> BuildTime, Coins;
  engine::Ref<engine::Object> lockObj, infoObj;
  engine::Ref<engine::Button> btnUnlock;

  void Set(const Quenfel::WorkshopOrderData& house);
  void OnClickUnlock();

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  void SetInfo();
  void SetLockInfo();
  Quenfel::WorkshopOrderData curData;
};
