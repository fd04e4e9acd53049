#pragma once

#include "engine/particles/ParticleRenderer.h"

namespace minigames::flick {

class Moods;

// The face of the bag. It looks at what the finger has touched last, blinks when that is another thing, and is glad of
// each grocery.
class BackPuckEye final : public Component {
 public:
  Ref<Transform> Face, Eyes;
  Ref<flick::Moods> Moods;
  Ref<ParticleRenderer> Sparks;

  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnUpdate() override;

  void SetNewTarget(Ref<Transform> target);
  void Rejoice();

 private:
  Ref<Transform> _target;
  Vec3 _flatPlace{0, 0, 0};
  double _gladUntil = 0;
};

}  // namespace minigames::flick
