#pragma once

#include "game/minigames/match3/views/EffectView.h"

namespace match3 {

// The hook on its rope: it comes down on a chip, sways while it holds that, and is drawn up again.
class HookFx final : public EffectView {
 public:
  void Fields(engine::Fields& f) override;

  void PlayStartAnimation(float duration);
  void PlayEndAnimation();

  Ref<Transform> Tackle;
  std::vector<Ref<SpriteRenderer>> Parts;
  // From how high it comes, and how high it leaves; in cells.
  float Drop = 2, Rise = 0.5f;
  float EndDuration = 0.5f;
  float SwayAngle = 3, SwayDuration = 1.6f;

 private:
  Ref<Tween> _sway;
};

}  // namespace match3
