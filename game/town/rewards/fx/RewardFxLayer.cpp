/*
 * Shows rewards as pooled views on a canvas of its own and sends their particles to the receivers
 * in the HUD. `Prepare` takes a view and fills it, `PlayParticles` starts its particles, and the
 * view returns to the pool when these stop or through `Release`. The receivers are looked up once
 * at construction, so one that appears later isn't found.
 */
#include "game/town/rewards/fx/RewardFxLayer.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Image.h"
#include "engine/particles/AttractedParticles.h"
#include "engine/scene/World.h"
#include "engine/tasks/Combine.h"
#include "engine/tasks/CompletionSource.h"
#include "engine/text/Text.h"
#include "game/content/TemplateContent.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/town/rewards/RewardsConfig.h"

namespace town {

RewardFxLayer::RewardFxLayer(Ctx ctx) : _ctx(std::move(ctx)) {
  _canvas = AddTo(this, content::AsTemplateContent(_ctx.CanvasTemplate))->Get();
  _views = AddTo(this, New<content::TemplatePool<RewardFxView>>(_ctx.ViewTemplate, &_canvas->GetTransform(), false));
  // Parts of the HUD that are hidden at this moment count too, as they may be shown by the time of
  // a flight.
  for (auto& receiver : The<World>().FindAll<RewardFxReceiver>(World::Including::Inactive)) {
    // Of two receivers with the same id, the first one found stays.
    if (!_receivers.emplace(receiver->Id, receiver).second) Log::Error("{} has two receivers", NameOf(receiver->Id));
  }
}

Ref<RewardFxLayer::Flight> RewardFxLayer::Prepare(data::RewardFxType type, int amount) {
  auto flight = New<Flight>();
  flight->Type = type;
  flight->Amount = amount;
  flight->View = _views->Get();
  auto picture = _ctx.RewardsConfig->GetEffectLook(type).RewardSprite;
  // The view may have served another flight, so place, picture and amount are all set anew.
  flight->View->GetRect().SetAnchoredPosition({0, 0});
  flight->View->IconImage->SetSprite(picture);
  // An effect without a picture shows its amount alone.
  flight->View->IconImage->SetEnabled(bool(picture));
  flight->View->AmountText->SetText(std::to_string(amount));
  return flight;
}

Task<> RewardFxLayer::PlayParticles(Ref<Flight> flight) {
  constexpr float ParticlesTimeout = 3;
  auto view = flight->View;
  auto receiver = ReceiverOf(flight->Type);
  CompletionSource<> firstArrival;
  // The amount is held between 1 and `MostParticles`: with a limit of 10, an amount of 250 sends
  // 10 particles, 3 sends 3, and 0 still sends one.
  view->Particles->Play({
      .Magnet = receiver ? receiver->MagnetRect : nullptr,
      .Sprite = view->IconImage->GetSprite(),
      .Count = std::clamp(flight->Amount, 1, view->MostParticles),
      .Arrived = OnBehalfOf(this,
                            [this, receiver, firstArrival] {
                              if (receiver) receiver->PlayPunch();
                              _ctx.PlaySound->Execute(SoundType::CoinShort);
                              TryInvoke(_ctx.PlayHaptic, host::NativeHapticType::SOFT);
                              firstArrival.Complete();
                            }),
      .Stopped = OnBehalfOf(this, [this, flight] { Release(*flight); }),
  });
  // The timeout keeps the caller from waiting forever if no particle arrives. The others fly on
  // after this returns.
  co_await WhenAny(firstArrival.GetTask(), Delay(ParticlesTimeout));
}

// Empties the flight's `View` first, so a second call can't hand back a view that another flight
// may be using by then.
void RewardFxLayer::Release(Flight& flight) { _views->Release(std::exchange(flight.View, nullptr)); }

Ref<RewardFxReceiver> RewardFxLayer::ReceiverOf(data::RewardFxType type) const {
  // The receiver for the kind itself goes before the general one. With neither, the particles play
  // without a magnet.
  for (auto id : {type, data::RewardFxType::Unknown}) {
    if (_receivers.contains(id)) return _receivers.at(id);
  }
  Log::Error("Nothing in the scene receives {}", NameOf(type));
  return nullptr;
}

}  // namespace town
