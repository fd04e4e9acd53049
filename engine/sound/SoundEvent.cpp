/*
 * Ties each member of a sound's style to its name in the data; all bear the same name there but
 * `IsLoop`, which is "Loop".
 */
#include "engine/sound/SoundEvent.h"

#include "engine/data/Fields.h"

namespace engine {

void SoundStyle::Parameter::Fields(engine::Fields& f) {
  f("Default", Default);
  f("Volume", Volume);
  f("Pitch", Pitch);
}

void SoundStyle::Fields(engine::Fields& f) {
  f("Decibels", Decibels);
  f("Loop", IsLoop);
  f("Pitches", Pitches);
  f("FadeIn", FadeIn);
  f("FadeOut", FadeOut);
  f("MostAtOnce", MostAtOnce);
  f("Gap", Gap);
  f("Parameters", Parameters);
}

}  // namespace engine
