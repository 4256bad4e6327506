// Lets scripts look at any place of the stage.
#include "engine/driver/Commands.hpp"
#include "engine/ui/Screen.hpp"
#include "game/GameRoot.hpp"
#include "stage/InGameMode.hpp"
#include "stage/InGameSystem.hpp"
#include "stage/PanAndZoom.hpp"

static engine::Command look{"look", "X Y SIZE", [](const engine::Words& words) {
                              auto* camera = GameRoot::InGameSystem().camera();
                              // Without a stage there is no camera to move; the error makes the
                              // command fail instead of passing over it.
                              if (!camera) throw engine::CommandError("no stage is shown");
                              // look 3 -2 8 focuses on the point (3, -2) with size 8.
                              engine::Vec2 place{float(words.number(0)), float(words.number(1))};
                              camera->FocusPositionImmediately(place, float(words.number(2)));
                            }};
// Pictures of the stage alone.
static engine::Command screens{"screens", "on|off", [](const engine::Words& words) {
                                 // One flag drives both layers, so off leaves the stage alone in
                                 // view and on shows both, even one that was hidden before.
                                 bool shown = words.flag(0);
                                 engine::Screen::current().hud().setActive(shown);
                                 engine::Screen::current().ui().setActive(shown);
                               }};
