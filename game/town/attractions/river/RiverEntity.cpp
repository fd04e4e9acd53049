/*
 * Turns the river's water on from three sides: the decision at the start, a toggle that goes on
 * later, and an update that finds the event finished. They share _isFlowing, which only ever goes
 * from false to true. The first decision sets the water without a loader, as the town is still
 * waiting for LoadCompletion; later changes go through ShowRiver.
 */
#include "game/town/attractions/river/RiverEntity.h"

#include "engine/tasks/IgnoreFailure.h"
#include "game/app/scenes/IScene.h"
#include "game/config/features/FeatureNames.h"
#include "game/config/features/IFeatures.h"
#include "game/network/endpoints/SeasonalEventRequests.h"

namespace town::attractions {

RiverEntity::RiverEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  auto toggle = _ctx.Features->GetFeature(config::FeatureNames::River)->Value();
  // Read before subscribing, so that if the subscription passes on the current value at once,
  // ShowRiver finds the river flowing and shows no loader.
  _isFlowing = toggle->Value();
  AddTo(this, toggle->Subscribe([this](bool isOn) {
    if (isOn) ShowRiver();
  }));
  AddTo(this, _ctx.UpdateRiver.Subscribe([this] { UpdateRiver(); }));
  DecideAtStart();
}

Task<> RiverEntity::DecideAtStart() {
  bool isFinished = !_isFlowing && co_await IsEventFinished();
  if (IsDisposed()) co_return;
  // The toggle may have turned on meanwhile.
  _isFlowing |= isFinished;
  _ctx.IsWaterEnabled->Set(_isFlowing);
  _ctx.LoadCompletion.Complete();
}

Task<> RiverEntity::UpdateRiver() {
  if (_isFlowing) co_return;
  bool isFinished = co_await IsEventFinished();
  if (isFinished && !IsDisposed()) co_await ShowRiver();
}

Task<> RiverEntity::ShowRiver() {
  // Two updates may both find the event finished, but only the first gets past this.
  if (std::exchange(_isFlowing, true)) co_return;
  // Whoever has asked for it has to hide it, however the host answers.
  co_await IgnoreFailure(_ctx.Loader->ShowLoader());
  // Then the scene is changing, and the loader is needed for that.
  if (IsDisposed()) co_return;
  _ctx.IsWaterEnabled->Set(true);
  _ctx.Loader->HideLoader();
}

Task<bool> RiverEntity::IsEventFinished() {
  auto running = co_await network::SeasonalEventsMainRequest(_ctx.NetworkClient).GetAsync();
  auto isRiver = [](auto& event) { return event && event->SeasonalBusinessId == SeasonalBusinessId; };
  if (IsDisposed() || !running || std::ranges::none_of(running->Events, isRiver)) co_return false;

  auto event = co_await network::SeasonalEventsRequest(_ctx.NetworkClient).GetAsync(SeasonalBusinessId);
  if (!event || !event->CurrentLevelProgress || !event->CurrentLevelProgress->Progress) co_return false;
  auto& counter = event->CurrentLevelProgress->Progress->Counter;
  // With a target of 10, a count of 9 leaves it dry and 10 floods it. Without a counter it counts
  // as unfinished.
  co_return counter && counter->Current >= counter->Target;
}

}  // namespace town::attractions
