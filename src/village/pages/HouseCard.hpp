// The house that a customer wants: who asks for it, what it takes and what it pays.
#pragma once
#include "engine/Component.hpp"
#include "engine/Object.hpp"
#include "engine/ui/Widgets.hpp"

#include <vector>

class ItemArticleTotal;
class ProgressText;
struct BuildOrderInfo;

class HouseCard : public engine::Component {
public:
  engine::Ref<engine::Image> Guest, House;
  engine::Ref<engine::Text> Talk, Name, BuildTime, Limit;
  std::vector<engine::Ref<engine::Object>> Stars;
  std::vector<engine::Ref<ProgressText>> Costs;  // wood, nails, paint: delivered of what it takes
  std::vector<engine::Ref<ItemArticleTotal>> Prizes;
  std::vector<engine::Ref<engine::Text>> Chances;  // on the prizes
  engine::Ref<engine::Object> Express;             // the customer is in a hurry: `Limit` says how much

  void Set(BuildOrderInfo& order, bool isAccepted);

  void fields(engine::Fields& f) override;

private:
  void showPrizes(const BuildOrderInfo& order);
  void showMaterials(const BuildOrderInfo& order, bool isAccepted);
  void showLimit(const BuildOrderInfo& order, bool isAccepted);
};
