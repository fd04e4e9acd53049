#pragma once

#include "engine/draw/SpriteRenderer.h"
#include "engine/math/Vector.h"
#include "engine/particles/ParticleRenderer.h"
#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/Tween.h"
#include "engine/tweens/Tweens.h"

namespace match3 {

// The base of the board's effects, which are used again and again. Each plays one sequence at a time, and none while it
// sleeps.
class EffectView : public Component {
 public:
  void OnDisable() override { Stop(); }

 protected:
  using ParticleList = std::vector<Ref<ParticleRenderer>>;

  Ref<Sequence> Begin() {
    Stop();
    return _sequence = New<Sequence>();
  }

  void Stop() { Cancel(std::exchange(_sequence, nullptr)); }

  // Puts a part of the effect back to how it begins.
  static void Pose(const Ref<Component>& part, Vec3 scale = Vec3(1), float degrees = 0) {
    part->Owner().SetActive(true);
    part->GetTransform().SetLocalPosition(Vec3(0));
    part->GetTransform().SetLocalScale(scale);
    part->GetTransform().SetLocalAngles({0, 0, degrees});
  }

  static Ref<Tween> Fade(const Ref<SpriteRenderer>& sprite, float alpha, float duration) {
    return Tween::To(
        sprite, [](auto& s) { return s.Color.A; }, [](auto& s, float a) { s.Color.A = a; }, alpha, duration);
  }

  static void Emit(const ParticleList& particles) {
    for (auto& one : particles) one->Play();
  }

 private:
  Ref<Sequence> _sequence;
};

}  // namespace match3
