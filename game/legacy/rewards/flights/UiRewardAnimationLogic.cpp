/*
 * Publishes a flight for each kind of reward that a menu shows, with a wait after each, until all
 * are out or the object is disposed.
 */
#include "game/legacy/rewards/flights/UiRewardAnimationLogic.h"

#include "engine/draw/Camera.h"

namespace legacy {

UiRewardAnimationLogic::UiRewardAnimationLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.ShowRewards.Subscribe([this](const RewardCounts& rewards) { Show(rewards); }));
}

Task<> UiRewardAnimationLogic::Show(RewardCounts rewards) {
  constexpr int MaxParticles = 5;
  constexpr float Delay = 1.2f;
  Vec3 middle = _ctx.MainCamera->ViewportToWorld({0.5f, 0.5f, _ctx.MainCamera->NearClip});
  for (auto [type, count] : rewards) {
    if (count < 1) continue;
    _ctx.PlayVfx->Execute({.Position = middle,
                           .RewardType = type,
                           .RewardCount = count,
                           .ParticlesCount = std::min(count, MaxParticles)});
    // The constant above hides the function of the same name, so the namespace is needed here.
    co_await engine::Delay(Delay);
    if (IsDisposed()) co_return;
  }
}

}  // namespace legacy
