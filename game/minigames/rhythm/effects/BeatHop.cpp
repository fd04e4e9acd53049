#include "game/minigames/rhythm/effects/BeatHop.h"

#include "engine/scene/Register.h"
#include "engine/scene/Transform.h"
#include "game/minigames/rhythm/song/AudioData.h"
#include "game/minigames/rhythm/song/SongClock.h"

namespace minigames::rhythm {

COMPONENT(BeatHop)

void BeatHop::Fields(engine::Fields& f) {
  f("AudioData", AudioData);
  f("Hop", Hop);
  f("Growth", Growth);
  f("Late", Late);
}

void BeatHop::OnAwake() {
  _place = GetTransform().LocalPosition();
  _scale = GetTransform().LocalScale();
}

void BeatHop::OnUpdate() {
  auto clock = AudioData->Clock();
  if (!clock) return;
  // Up on the beat, and down in an arc that ends with the next one.
  float way = glm::fract(clock->Beats() - Late), height = 4 * way * (1 - way), swell = std::exp(-6 * way);
  GetTransform().SetLocalPosition(_place + Hop * height);
  GetTransform().SetLocalScale(_scale * (Vec3(1) + Growth * swell));
}

}  // namespace minigames::rhythm
