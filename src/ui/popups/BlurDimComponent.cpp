/*
 * Fills its image with a picture from the game's camera while it is enabled, and empties it
 * afterwards.
 */
#include "ui/popups/BlurDimComponent.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Image.hpp"
#include "game/GameRoot.hpp"
#include "stage/InGameSystem.hpp"
#include "stage/PanAndZoom.hpp"

static engine::Known<BlurDimComponent> known{"BlurDimComponent"};

void BlurDimComponent::enabled() { start(SetBlurBG()); }
void BlurDimComponent::disabled() { ClearBlurBG(); }

// The picture is taken when the popup has opened.
engine::Routine BlurDimComponent::SetBlurBG() {
  for (int frame = 0; frame < 3; ++frame) co_await engine::endOfFrame();
  // Without a camera the image keeps what it has.
  if (auto* camera = GameRoot::InGameSystem().camera())
    object.get<engine::Image>()->setTexture(camera->TakeScreenShot(true));
}
// Otherwise the old picture would show for the first frames of the next opening, until the new one
// is taken.
void BlurDimComponent::ClearBlurBG() { object.get<engine::Image>()->setTexture(nullptr); }
