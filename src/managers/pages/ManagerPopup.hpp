// Opens the popup that fits a manager:
//
//   ManagerPopup::open(12);
//   ManagerPopup::open(card, {}, {.canTrain = false});
#pragma once
#include "engine/Callback.hpp"

namespace ManagerPopup {

struct View {
  bool canTrain = true;       // else it only tells of him
  bool machineWaits = false;  // it says which level his machine waits for
};
void open(int manager, engine::Callback<> onClose = {}, View view = {});

// The one who brings gems has just come: the view goes to him first.
void introduceGemManager(engine::Callback<> onClose = {});

enum class Kind { Ordinary, Legendary, Village };
Kind kindOf(int manager);

}  // namespace ManagerPopup
