// The tree cards of one grade, on the forest's page.
#pragma once
#include "ui/stage/trees/ItemTreeCard.hpp"
#include "ui/widgets/Rows.hpp"

class TreeContentsGroupComponent : public engine::Component {
public:
  int Grade = 1;
  engine::Ref<ItemTreeCard> cards;  // the first of them

  void Init();

  void fields(engine::Fields& f) override;
  void loaded() override { rows_ = Rows<ItemTreeCard>(*cards); }
  void enabled() override { Init(); }

private:
  Rows<ItemTreeCard> rows_;
};
