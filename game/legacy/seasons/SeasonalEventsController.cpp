/*
 * Turns the seasons that the monitor announces into the collection that is shown. A new one gets a
 * time text and, if it is progressive, a state with targets; Load then fetches the targets, has
 * reached ones finished and adds the season. An announcement that stays only runs Load again, and
 * a removal takes the season out. Load waits several times, so it checks afterwards whether the
 * season still exists.
 */
#include "game/legacy/seasons/SeasonalEventsController.h"

#include "engine/net/Http.h"
#include "engine/tasks/Combine.h"
#include "game/legacy/seasons/ReachedTargets.h"
#include "game/legacy/seasons/SeasonalEventState.h"
#include "game/legacy/seasons/SeasonalEventTimeText.h"
#include "game/legacy/seasons/UnseenRewards.h"
#include "game/minigames/frame/mediator/MiniGameTovnikMediator.h"

namespace legacy {

using minigames::frame::MiniGameTovnikMediator;
using minigames::frame::SeasonalPassedReward;

namespace {

bool IsTrue(bool value) { return value; }

}  // namespace

SeasonalEventsController::SeasonalEventsController(Ctx ctx) : _ctx(std::move(ctx)) {
  FollowGames();
  // Whoever comes back to the town finds the seasons as they are now.
  AddTo(this,
        _ctx.IsSceneLoaded->Where(IsTrue).Skip(1).Subscribe([this] { _ctx.UpdateSeasonalEventsData->Execute(); }));
  _monitor = AddTo(this, New<SeasonalEventsMonitor>({
                             .TovnikLoaded = _ctx.TovnikLoaded,
                             .UpdateDataCommand = _ctx.UpdateSeasonalEventsData,
                             .GetFeatureEnabled = _ctx.GetFeatureEnabled,
                             .UserId = _ctx.UserId,
                         }));
  auto events = _monitor->SeasonalEvents();
  AddTo(this, events->Added().Subscribe([this](auto& id, auto& data) { OnEventAdded(id, data); }));
  // A fresh list sets a kept season again with the same data, so there is nothing to build, only
  // targets to renew.
  AddTo(this, events->Replaced().Subscribe([this](auto& id, auto&, auto&) { Load(id); }));
  AddTo(this, events->Removed().Subscribe([this](auto& id, auto&) { OnEventRemoved(id); }));
}

void SeasonalEventsController::FollowGames() {
  AddTo(this, MiniGamesActions->EventPassed->Subscribe([this](const SeasonalPassedReward& passed) {
    LastGamePassedEventId = passed.EventId;
    LastGamePassedRewardData = passed.Reward;
  }));
  AddTo(this, MiniGamesActions->QuitGame->Subscribe([this](auto& id) { LastGameQuitedEventId = id; }));
  AddTo(this, The<MiniGameTovnikMediator>().GameStarted().Subscribe([this] { LastGameQuitedEventId = ""; }));
}

void SeasonalEventsController::OnEventAdded(const std::string& id, const Ref<EventData>& data) {
  auto timeText = New<Property<std::string>>();
  // Tied to the data of the season and not to the controller: when the monitor disposes of the
  // data, the text stops being written.
  AddTo(data, New<SeasonalEventTimeText>({
                  .IsEventAvailable = data->IsAvailable(),
                  .TimeLeftToStart = data->TimeLeftToStart(),
                  .TimeLeftToEnd = data->TimeLeftToEnd(),
                  .TimeText = timeText,
              }));
  SeasonalEventCtx season{
      .LandingId = data->Announced().LandingId,
      .SeasonalBusinessId = id,
      .EventEndTimestamp = std::to_string(data->Announced().EndAt),
      .IsEventAvailable = data->IsAvailable(),
      .IsShowNotification = data->IsShowNotification,
      .TimeText = timeText,
  };
  // Other types keep an empty EventState, and Load shows them without asking for targets.
  if (data->Type() == SeasonalEventType::PROGRESSIVE_SEASONAL_EVENT) {
    season.EventState = AddTo(data, New<SeasonalEventState>({
                                        .EventId = id,
                                        .IsEventAvailable = data->IsAvailable(),
                                        .UserId = _ctx.UserId,
                                    }));
  }
  // Must come before Load, which looks the season up with at() and would throw without it.
  _seasons.insert_or_assign(id, std::move(season));
  Load(id);
  // Before it begins, the backend isn't asked for its targets.
  AddTo(data, data->IsAvailable()->Changes().Where(IsTrue).Subscribe([this, id] { Load(id); }));
}

void SeasonalEventsController::OnEventRemoved(const std::string& id) {
  // The next player hasn't been there.
  if (LastGameQuitedEventId == id) LastGameQuitedEventId = "";
  if (LastGamePassedEventId == id) LastGamePassedEventId.clear();
  _seasons.erase(id);
  auto& shown = _seasonalCtxColl->Items();
  auto season = std::ranges::find(shown, id, &SeasonalEventCtx::SeasonalBusinessId);
  // A season may go before it was ever shown, while its Load still waits.
  if (season != shown.end()) _seasonalCtxColl->RemoveAt(int(season - shown.begin()));
}

// The id is taken by value, since the coroutine goes on after the caller's string may be gone.
Task<> SeasonalEventsController::Load(std::string id) {
  // A copy, and a reference of its own to the data: during the waits below, OnEventRemoved may
  // erase the entry.
  auto season = _seasons.at(id);
  auto data = _monitor->SeasonalEvents()->At(id);
  if (season.EventState) {
    try {
      // For a season that hasn't begun this returns without targets and without an error, so it is
      // shown all the same, with IsDataReady still false.
      co_await season.EventState->LoadEventAsync();
    } catch (const TransportFailure& failure) {
      // A season that wasn't shown stays hidden until another Load succeeds; one that was keeps
      // the targets it had.
      co_return Log::Warning("The targets of the season {} didn't come: {}", id, failure.what());
    }
  }
  // Started here but not awaited yet, so that a slow payment can't hold back the season for longer
  // than the patience below.
  auto paying = season.EventState ? FinishReachedTargets(season.EventState, MiniGamesActions) : Task<>::Done();
  // Without what they bring there is still a season.
  constexpr float Patience = 5;
  if (!paying.IsDone()) co_await WhenAny(paying, Delay(Patience, TimeKind::Real));
  // It may have ended meanwhile, or be another player's.
  if (data->IsDisposed()) co_return;
  MarkUnseenRewards(season, _ctx.UserId->Value());
  // Load runs again for each fresh list and when the season opens, and must not add it twice.
  if (!IsShown(id)) _seasonalCtxColl->Add(season);
  // Goes on waiting for a payment that outlasted the five seconds; the rewards it brings are
  // marked afterwards.
  co_await paying;
  if (!data->IsDisposed()) MarkUnseenRewards(season, _ctx.UserId->Value());
}

bool SeasonalEventsController::IsShown(const std::string& id) const {
  return std::ranges::count(*_seasonalCtxColl, id, &SeasonalEventCtx::SeasonalBusinessId) > 0;
}

}  // namespace legacy
