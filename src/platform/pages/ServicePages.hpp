// What the services tell the player, and how the player writes to the makers.
#pragma once
#include "engine/Callback.hpp"

#include <string>

void connectServicePages();  // once, at the start

// An answer comes when it comes: over the page that has asked, but not over a tutorial.
void showAnswer(const engine::Callback<>& show);

// Finished texts. `onYes` runs after the button, `onClose` in any case.
void sayMessage(const std::string& title, const std::string& text, engine::Callback<> onYes = {},
                engine::Callback<> onClose = {});

void writeToSupport();  // a mail that tells who and what plays; needs a signed-in player
