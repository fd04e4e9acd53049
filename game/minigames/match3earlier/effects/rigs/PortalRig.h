#pragma once

#include "engine/math/Curve.h"
#include "game/minigames/match3/views/PortalView.h"
#include "game/minigames/match3earlier/effects/rigs/EffectRig.h"

namespace minigames::match3earlier {

// A piece is swallowed by one end of a portal and leaps out of the other.
class PortalRig final : public EffectRig {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override { Reset(); }

  std::vector<std::string> Flags() const override { return {"Portal"}; }
  void Raise(int flag) override;

  Ref<match3::PortalView> Entry, Exit;
  // Each below an object at its end.
  Ref<SpriteRenderer> EntryPiece, ExitPiece;
  // How high it leaps out.
  Curve Leap;
  float Delay = 0.1f;

 private:
  void Reset();
};

}  // namespace minigames::match3earlier
