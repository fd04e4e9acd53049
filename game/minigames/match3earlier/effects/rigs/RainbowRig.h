#pragma once

#include "game/minigames/match3/board/EffectPool.h"
#include "game/minigames/match3/views/CubeArrowView.h"
#include "game/minigames/match3/views/DestroyFxView.h"
#include "game/minigames/match3/views/RocketFxView.h"
#include "game/minigames/match3earlier/effects/rigs/EffectRig.h"
#include "game/minigames/match3earlier/pieces/GamePiece.h"

namespace minigames::match3earlier {

// A rainbow ball shoots at its targets, one after the other, and they burst. With a rocket, it turns them into rockets
// first.
class RainbowRig final : public EffectRig {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnUpdate() override { _effects->Run(); }

  std::vector<std::string> Flags() const override;
  void Raise(int flag) override;

  Ref<SpriteRenderer> Ball, Rocket;
  Ref<ParticleRenderer> Impulse;
  // The victims are hit by the rockets.
  std::vector<Ref<GamePiece>> Targets, Victims;
  Ref<SpriteRenderer> Glow;
  Ref<match3::CubeArrowView> Trail;
  Ref<match3::DestroyFxView> Burst;
  Ref<match3::RocketFxView> RocketEffect;
  // How far beside the middle ball and rocket begin.
  float Distance = 0.8f;
  float AnimationLength = 1.2f, TrailFlyLength = 0.6f, GlowFadeLength = 0.3f;
  float PiecesShakePosition = 0.03f, PiecesShakeScale = 0.2f;

 private:
  void Reset();
  void InsertMeeting(Sequence& timeline);
  void InsertHit(Sequence& timeline, int index, float at, float end);
  void InsertRocket(Sequence& timeline, int index, float at, float end);
  void InsertBurst(Sequence& timeline, const Ref<GamePiece>& piece, float at);
  void Shoot(const GamePiece& target);

  Ref<match3::EffectPool> _effects;
  std::vector<Ref<SpriteRenderer>> _glows;
};

}  // namespace minigames::match3earlier
