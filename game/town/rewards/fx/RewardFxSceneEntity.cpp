#include "game/town/rewards/fx/RewardFxSceneEntity.h"

#include "engine/canvas/Canvas.h"
#include "engine/draw/Camera.h"
#include "engine/tweens/Tween.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/core/view/PlaceOnCanvas.h"

namespace town {

namespace {

// And above what its camera draws. The rewards of the obtain screen fly above both.
constexpr int BelowTheInterface = 95;

}  // namespace

RewardFxSceneEntity::RewardFxSceneEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  _layer = AddTo(this, New<RewardFxLayer>(_ctx.Layer));
  _layer->GetCanvas()->SortingOrder = BelowTheInterface;
  AddTo(this, _ctx.PlayRewardFx.Subscribe([this](const RewardFxSceneEvent& event) { PlayRewardFx(event); }));
}

Task<> RewardFxSceneEntity::PlayRewardFx(RewardFxSceneEvent event) {
  ++_flights;
  _ctx.RewardFxIsPlaying->Set(true);
  // The reward is booked at the end, whatever became of its flight.
  try {
    co_await Fly(event);
  } catch (...) {
    if (!IsDisposed()) Log::Exception();
  }
  if (IsDisposed()) co_return;
  TryInvoke(event.OnComplete);
  _ctx.RewardFxIsPlaying->Set(--_flights > 0);
}

Task<> RewardFxSceneEntity::Fly(RewardFxSceneEvent event) {
  if (event.RewardType == data::RewardFxType::Promocode) _ctx.ShowRewardPromocodes->Set(true);
  auto flight = _layer->Prepare(event.RewardType, event.Amount);
  if (event.WorldPosition) {
    Vec2 place = PlaceOnCanvas(*_layer->GetCanvas(), *_ctx.Camera, *event.WorldPosition);
    flight->View->GetRect().SetAnchoredPosition(place + event.AnhoredOffset);
  }
  co_await flight->View->PlayShow(0);
  if (IsDisposed()) co_return;
  flight->View->PlayHide();
  co_await _layer->PlayParticles(flight);
}

}  // namespace town
