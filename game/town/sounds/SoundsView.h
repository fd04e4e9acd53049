#pragma once

#include "engine/scene/Component.h"
#include "game/town/sounds/SoundType.h"

namespace engine {
class SoundEmitter;
}

namespace town {

// The emitters of all that the town sounds like.
class SoundsView final : public Component {
 public:
  void Fields(engine::Fields& f) override;

  Ref<SoundEmitter> BackgroundMusic, AmbientSound, WindSound;
  // Until the first mix.
  float BackgroundMusicVolume = 1;
  float AmbientSoundVolume = 1;
  float WindSoundVolume = 0;
  // The camera's distances, from 0 to 1, at which the wind begins and at which it is all there is.
  Vec2 WindNormDistanceMinMax{0, 1};
  std::map<SoundType, Ref<SoundEmitter>> Emitters;
};

}  // namespace town
