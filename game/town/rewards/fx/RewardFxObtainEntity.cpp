/*
 * Flies granted rewards and sees to their booking. `Play` runs `Animate` under an input lock, then
 * books what is left, frees the input and calls `OnComplete`, in that order. `Run` is the state
 * that the coroutines share with the tween callbacks, and its `Unbooked` shrinks with each
 * booking.
 */
#include "game/town/rewards/fx/RewardFxObtainEntity.h"

#include "engine/tasks/Combine.h"
#include "engine/tweens/Tween.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/town/input/InputLock.h"

namespace town {

RewardFxObtainEntity::RewardFxObtainEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  _layer = AddTo(this, New<RewardFxLayer>(_ctx.Layer));
  AddTo(this, _ctx.PlayRewardFx.Subscribe([this](const RewardFxObtainEvent& event) { Play(event); }));
  // A cancelled source stays cancelled, so a fresh one takes its place for the next flights.
  AddTo(this, _ctx.StopRewardFx.Subscribe([this] { std::exchange(_stop, {}).Cancel(); }));
}

Task<> RewardFxObtainEntity::Play(RewardFxObtainEvent event) {
  if (event.LayoutCells.size() != event.Rewards.size()) Log::Error("cells count != rewards count");
  auto run = New<Run>();
  run->Event = event;
  // For rewards that are booked already this stays empty, which turns each call of `Book` into
  // nothing.
  if (!event.IsBooked) run->Unbooked = event.Rewards;

  InputLock lock(_ctx.SetInputLocked);
  // Stays true when `Animate` is cancelled or throws; both then take the same way out below.
  bool isCutShort = true;
  try {
    co_await Animate(run, _stop);
    isCutShort = false;
  } catch (const OperationCancelled&) {
  } catch (...) {
    if (!IsDisposed()) Log::Exception();
  }
  if (IsDisposed()) co_return;

  // After a full run the views go back by themselves once their particles stop, so they are left
  // alone here.
  if (isCutShort) {
    for (auto& flight : run->Flights) _layer->Release(*flight);
  }
  // Catches up on rewards whose callback hasn't come; for the others this does nothing.
  for (auto [type, amount] : event.Rewards) Book(*run, type);
  lock.Release();
  TryInvoke(event.OnComplete);
}

Task<> RewardFxObtainEntity::Animate(Ref<Run> run, CancellationToken stop) {
  constexpr float TimeToLook = 0.2f, ParticleTriggerPostDelay = 0.5f;
  std::vector<Ref<Tween>> entrances;
  for (auto [type, amount] : run->Event.Rewards) {
    size_t index = run->Flights.size();
    auto view = run->Flights.emplace_back(_layer->Prepare(type, amount))->View;
    // A reward without a cell stays in the middle of the canvas.
    if (index < run->Event.LayoutCells.size()) view->GetRect().SetPosition(run->Event.LayoutCells[index]);
    entrances.push_back(view->PlayShow(int(index)));
  }
  co_await Cancellable(WhenAll(std::move(entrances)), stop);
  co_await Cancellable(Delay(TimeToLook), stop);
  if (IsDisposed()) co_return;

  std::vector<Task<>> arrivals;
  for (auto& flight : run->Flights) {
    // A reward is booked when its view has finished hiding, independently of its particles.
    flight->View->PlayHide()->OnComplete(this, [this, run, type = flight->Type] { Book(*run, type); });
    arrivals.push_back(_layer->PlayParticles(flight));
  }
  // Waits for the first particle of each reward, not for the last.
  co_await Cancellable(WhenAll(std::move(arrivals)), stop);
  co_await Cancellable(Delay(ParticleTriggerPostDelay), stop);
}

void RewardFxObtainEntity::Book(Run& run, data::RewardFxType type) {
  // Erasing before sending is what makes a booking happen once: the callback and the final loop
  // both come here, and the later one finds nothing.
  if (run.Unbooked.erase(type) == 0) return;
  _ctx.RewardReceived->ExecuteEach({.Rewards = {{std::string(NameOf(type)), run.Event.Rewards.at(type)}}});
}

}  // namespace town
