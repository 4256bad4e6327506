// Lets the events open their pages.
#pragma once
#include "engine/Callback.hpp"

void connectEventPages();

void tellEventIsOver(engine::Callback<> onClose = {});  // and whether there are rewards
