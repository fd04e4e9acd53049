/*
 * Turns each published claim into a flight over the map. Play chooses the effect and calls back at
 * the end, Fly shows the view and hands it to the layer for its particles, and KeepInPlace runs
 * beside that and places the view frame by frame. The flights share one layer, made on first use.
 * Disposal can come during a wait, so it is checked before the work goes on.
 */
#include "game/legacy/rewards/flights/RewardClaimVfx.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Canvas.h"
#include "engine/draw/Camera.h"
#include "engine/sound/Sounds.h"
#include "engine/tweens/Tween.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/core/view/PlaceOnCanvas.h"
#include "game/legacy/rewards/capsules/RewardBuilder.h"
#include "game/town/rewards/RewardFxUtils.h"

namespace legacy {

namespace {

// Nothing for a kind that has no counter to fly to.
std::optional<data::RewardFxType> EffectOf(RewardType type) {
  using enum RewardType;
  for (auto homeless : {Merge2_Chest_Park_1, Merge2_Chest_Park_2, Merge2_Chest_Park_3}) {
    if (type == homeless) return std::nullopt;
  }
  return town::RewardFxUtils::ToRewardFxType(TownTypeOf(type));
}

}  // namespace

RewardClaimVfx::RewardClaimVfx(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.PlayRewardVfx.Subscribe([this](const RewardVfxSpawnParams& claim) { Play(claim); }));
}

town::RewardFxLayer& RewardClaimVfx::Layer() {
  if (!_layer) {
    auto playSound = AddTo(this, New<Command<town::SoundType>>());
    AddTo(this, playSound->Subscribe([] { The<Sounds>().Play("event:/RegionMap/RewardLands"); }));
    _layer = AddTo(this, New<town::RewardFxLayer>({
                             .CanvasTemplate = _ctx.RewardVfxCanvas,
                             .ViewTemplate = _ctx.RewardVfxView,
                             .RewardsConfig = The<Assets>().Load<town::RewardsConfig>("config/town/RewardsConfig"),
                             .PlaySound = playSound,
                         }));
  }
  return *_layer;
}

// The claim is taken by value, since this goes on after the subscriber's reference has ended.
Task<> RewardClaimVfx::Play(RewardVfxSpawnParams claim) {
  auto effect = EffectOf(claim.RewardType);
  if (!effect) co_return;
  // Whoever has claimed it is told, whatever became of its flight.
  try {
    co_await Fly(claim, *effect);
  } catch (...) {
    if (!IsDisposed()) Log::Exception();
  }
  if (!IsDisposed()) TryInvoke(claim.OnClaimComplete);
}

Task<> RewardClaimVfx::Fly(RewardVfxSpawnParams claim, data::RewardFxType effect) {
  auto flight = Layer().Prepare(effect, claim.RewardCount);
  // Not awaited: it places the view at once and then follows the target while the rest of the
  // flight plays.
  KeepInPlace(flight, claim);
  co_await flight->View->PlayShow(0);
  if (IsDisposed()) co_return;
  flight->View->PlayHide();
  // Six hooks without a particle count give 6; a claim of 12 that asks for 5 particles gives 5.
  flight->Amount = claim.ParticlesCount.value_or(claim.RewardCount);
  co_await _layer->PlayParticles(flight);
}

Task<> RewardClaimVfx::KeepInPlace(Ref<Flight> flight, RewardVfxSpawnParams claim) {
  while (!IsDisposed() && flight->View) {
    // The last position is kept in the claim, so the view stays there when the target is gone.
    if (claim.Target) claim.Position = claim.Target->Position();
    Vec2 place = PlaceOnCanvas(*_layer->GetCanvas(), *Camera::Main(), claim.Position);
    flight->View->GetRect().SetAnchoredPosition(place + Vec2(claim.RewardRectOffset));
    co_await DelayFrames(1);
  }
  // The loop has ended because the view is gone; after disposal there is no sound.
  if (!IsDisposed()) The<Sounds>().Play("event:/RegionMap/RewardClaimed");
}

}  // namespace legacy
