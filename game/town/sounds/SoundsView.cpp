/*
 * Registers the component and ties its fields to their names in the data, from the looping
 * emitters and their volumes to the map of short sounds.
 */
#include "game/town/sounds/SoundsView.h"

#include "engine/scene/Register.h"

namespace town {

COMPONENT(SoundsView)

void SoundsView::Fields(engine::Fields& f) {
  f("BackgroundMusic", BackgroundMusic);
  f("AmbientSound", AmbientSound);
  f("WindSound", WindSound);
  f("BackgroundMusicVolume", BackgroundMusicVolume);
  f("AmbientSoundVolume", AmbientSoundVolume);
  f("WindSoundVolume", WindSoundVolume);
  f("WindNormDistanceMinMax", WindNormDistanceMinMax);
  f("Emitters", Emitters);
}

}  // namespace town
