#pragma once

#include "engine/data/Fields.h"
#include "engine/math/Vector.h"
#include "game/minigames/match3/views/EffectView.h"

namespace match3 {

// Jolts the camera from side to side.
class CameraShakeView final : public EffectView {
 public:
  void Fields(engine::Fields& f) override;

  // Five swings of so many seconds each.
  void Shake(float intensity, float duration);
  bool IsPlaying() const { return _isPlaying; }

  Vec3 Amplitude{0.2f, 0, 0};

 private:
  std::optional<Vec3> _startPos;
  bool _isPlaying = false;
};

}  // namespace match3
