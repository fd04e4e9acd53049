#pragma once

#include "engine/data/Fields.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/math/Ease.h"
#include "engine/particles/ParticleRenderer.h"
#include "engine/scene/Transform.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/Tween.h"
#include "game/minigames/match3/views/EffectView.h"

namespace match3 {

// One end of a portal. It bobs, and flashes when a chip passes.
class PortalView final : public EffectView {
 public:
  // A part grows by a factor, and shrinks back.
  struct Swell {
    float Scale = 1;
    float DelayIn = 0, DelayOut = 0, DurationIn = 0, DurationOut = 0;
    Ease EaseIn = Ease::InQuint, EaseOut = Ease::InQuint;

    void Fields(engine::Fields& f);
  };

  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnEnable() override { PlayIdle(); }
  void OnDisable() override;

  // Where there are several portals, each has a colour in both its ends.
  void ShowColor(Color color);
  void PlayActivateAnimation();
  void PlayIdle();
  void StopIdle();

  Ref<SpriteRenderer> Picture, Heart, Light;
  Ref<ParticleRenderer> Particles;
  Ref<Transform> Glow;
  Swell GlowSwell{1.3f, 0, 0.3f, 0.3f, 0.5f};
  Swell PortalSwell{1.25f, 0.1f, 0.6f, 0.5f, 0.3f, Ease::InQuint, Ease::OutCubic};

 private:
  static void Insert(Sequence& sequence, const Ref<Component>& part, float scale, const Swell& swell);
  void ResetScales();

  float _glowScale = 1, _portalScale = 1;
  Ref<Tween> _idle;
};

}  // namespace match3
