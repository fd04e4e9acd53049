#include "game/town/rewards/fx/RewardFxSceneEntity.h"

#include "engine/canvas/Canvas.h"
#include "engine/draw/Camera.h"
#include "engine/tweens/Tween.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/core/view/PlaceOnCanvas.h"

namespace town {

RewardFxSceneEntity::RewardFxSceneEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  _layer = AddTo(this, New<RewardFxLayer>(_ctx.Layer));
  AddTo(this, _ctx.PlayRewardFx.Subscribe([this](const RewardFxSceneEvent& event) { PlayRewardFx(event); }));
}

Task<> RewardFxSceneEntity::PlayRewardFx(RewardFxSceneEvent event) {
  ++_flights;
  _ctx.RewardFxIsPlaying->Set(true);
  // The reward is booked at the end, whatever became of its flight.
  Ref<RewardFxLayer::Flight> flight;
  try {
    flight = co_await Fly(event);
  } catch (...) {
    if (!IsDisposed()) Log::Exception();
  }
  if (IsDisposed()) co_return;
  TryInvoke(event.OnComplete);
  // It was booked with the first particle. Whoever waits for the flag would come over the others.
  if (flight) co_await RewardFxLayer::WaitForLast(flight);
  if (IsDisposed()) co_return;
  _ctx.RewardFxIsPlaying->Set(--_flights > 0);
}

Task<Ref<RewardFxLayer::Flight>> RewardFxSceneEntity::Fly(RewardFxSceneEvent event) {
  if (event.RewardType == data::RewardFxType::Promocode) _ctx.ShowRewardPromocodes->Set(true);
  auto flight = _layer->Prepare(event.RewardType, event.Amount);
  if (event.WorldPosition) {
    Vec2 place = PlaceOnCanvas(*_layer->GetCanvas(), *_ctx.Camera, *event.WorldPosition);
    flight->View->GetRect().SetAnchoredPosition(place + event.AnhoredOffset);
  }
  co_await flight->View->PlayShow(0);
  if (IsDisposed()) co_return nullptr;
  flight->View->PlayHide();
  co_await _layer->PlayParticles(flight);
  co_return flight;
}

}  // namespace town
