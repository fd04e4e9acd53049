#pragma once

#include "game/minigames/match3/obstacles/NutFxView.h"
#include "game/minigames/match3/views/AirplaneFxView.h"
#include "game/minigames/match3/views/DestroyFxView.h"
#include "game/minigames/match3earlier/effects/rigs/EffectRig.h"

namespace minigames::match3earlier {

// An airplane takes off with a bang and cracks a nut, around which a marker flashes. That can also be seen alone.
class AirplaneRig final : public EffectRig {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override { Reset(); }

  std::vector<std::string> Flags() const override { return {"Airplane", "Airplane target"}; }
  void Raise(int flag) override;

  Ref<match3::AirplaneFxView> Plane;
  Ref<match3::DestroyFxView> Explosion;
  Ref<match3::NutFxView> Nut;
  Ref<SpriteRenderer> Target, Selector;
  float TimeFly = 2, LoopTime = 0.35f;

 private:
  void Reset();
  void InsertTarget(Sequence& timeline);
  void InsertFlight(Sequence& timeline);
};

}  // namespace minigames::match3earlier
