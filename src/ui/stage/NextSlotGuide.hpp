// Marks the next slot on the stage itself. A tap says what it waits for.
// Spare: the game doesn't use this yet.
#pragma once
#include "engine/Component.hpp"

class InGameNextSlotGuideFeedback;

class NextSlotGuide : public engine::Component {
public:
  int slotIdx = 0;

  void Init(int slot) { slotIdx = slot; }
  void Hide();
  void ShowGuide();  // or hides it again

  void fields(engine::Fields& f) override;
  void created() override { Hide(); }

private:
  engine::Ref<InGameNextSlotGuideFeedback> feedback;
};
