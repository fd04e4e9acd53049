#pragma once

#include "engine/math/Vector.h"
#include "engine/scene/Component.h"

namespace minigames::rhythm {

class AudioData;

// Lets something jump on each beat of the song: those who dance along, and the speakers.
class BeatHop final : public Component {
 public:
  Ref<rhythm::AudioData> AudioData;
  // How far it goes and grows on the beat, and by which part of a beat it is late.
  Vec3 Hop{0, 0, 0}, Growth{0, 0, 0};
  float Late = 0;

  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnUpdate() override;

 private:
  Vec3 _place{0, 0, 0}, _scale{1, 1, 1};
};

}  // namespace minigames::rhythm
