#pragma once

#include "engine/draw/Renderer.h"
#include "engine/math/Rect.h"
#include "engine/particles/ParticleRenderer.h"
#include "engine/tweens/Sequence.h"

namespace minigames::stack {

// The ring of light and the sparks around a block that has landed perfectly. It plays whenever it is taken from its
// pool.
class PerfectSplashVfxView final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnDisable() override;

  // Of the block.
  void SetScale(const Rect& rect);
  // When the last spark is gone.
  Observable<> Stopped() const { return ParticleSystem->Stopped(); }

  Ref<ParticleRenderer> ParticleSystem;
  Ref<Renderer> LightBox;

 private:
  static constexpr float ScaleRatioXZ = 0.97f, ScaleY = 0.04f, LightBoxAnimationScale = 1.2f;
  // Of the largest block, so that there is room around it.
  static constexpr float LightBoxWidth = 2;

  Ref<Tween> _animation;
};

}  // namespace minigames::stack
