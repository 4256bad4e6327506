#include "stage/SpaceAudioListner.hpp"

#include "engine/audio/Audio.hpp"
#include "engine/Fields.hpp"

static engine::Known<SpaceAudioListner> known{"SpaceAudioListner"};

void SpaceAudioListner::fields(engine::Fields& f) { f.add<&SpaceAudioListner::TargetTr>(this); }

// Whatever is on the screen is heard, and a little beyond.
void SpaceAudioListner::lateUpdate(float) {
  engine::Audio::current().setListener(TargetTr->object.place.worldPosition(), TargetTr->size * 1.5f);
}
