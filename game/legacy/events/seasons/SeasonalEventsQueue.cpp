#include "game/legacy/events/seasons/SeasonalEventsQueue.h"

#include "engine/base/Snapshot.h"
#include "engine/files/Preferences.h"
#include "game/legacy/events/GameEventsPrefs.h"
#include "game/legacy/rewards/claim/RewardScreenStatics.h"
#include "game/legacy/seasons/SeasonalEventsController.h"
#include "game/legacy/seasons/UnseenRewards.h"
#include "game/legacy/seasons/screens/SeasonalStates.h"
#include "game/minigames/frame/levels/MinigameNames.h"

namespace legacy {

using namespace EventPrefKeys;
namespace Names = minigames::frame::MinigameNames;

namespace {

// What the player has done comes before what others have to tell.
constexpr int DonePriority = 2, Priority = 3, TargetsPriority = 4;

int CountRewarded(const minigames::frame::IEventState& season) {
  return int(std::ranges::count_if(season.Targets(), [](auto& target) {
    return target.second->Status() == minigames::frame::EventTargetStatus::RewardCollected;
  }));
}

// The screen of a state is the one of this season.
template <class State>
void Setup(const SeasonalRun& season) {
  State::Setup(season.GameBusinessId, season.SeasonalBusinessId);
}

}  // namespace

struct SeasonalEventsQueue::News {
  std::string_view Kind;
  // For those who wait for it. May be missing.
  Ref<Property<bool>> IsCompleted;
  // Whether it is no news any more, though it was never told.
  bool IsKnown = false;
  std::function<bool(bool isAvailable)> IsDue;
  std::function<void(const SeasonalRun& season)> Prepare;
  std::string ToState;
  // Whether it is about what the player has begun, and doesn't wait.
  bool IsDone = false;
};

SeasonalEventsQueue::SeasonalEventsQueue(Ctx ctx)
    : _ctx(std::move(ctx)), _prefs(New<TovnikSeasonalEventPrefs>(_ctx.UserId)) {
  auto seasons = _ctx.Seasons->SeasonalCtxColl();
  for (auto& season : Snapshot(seasons->Items())) AddSeason(season);
  AddTo(this, seasons->Added().Subscribe([this](int, auto& season) { AddSeason(season); }));
  AddTo(this, seasons->Removed().Subscribe([this](int, auto& season) { RemoveSeason(season.SeasonalBusinessId); }));
  AddTo(this, _ctx.Seasons->Monitor()->LastDataProcessResult()->Changes().Subscribe([this](bool isFresh) {
    if (isFresh) AddMissed();
  }));
  AddTo(this, _ctx.Seasons->MiniGamesActions->EventPassed->Subscribe([this] {
    for (auto& [id, event] : _events) event->RefreshConditionalState();
  }));
}

void SeasonalEventsQueue::AddSeason(const SeasonalEventCtx& season) {
  RemoveSeason(season.SeasonalBusinessId);
  SeasonalRun run{season.SeasonalBusinessId, season.LandingId, season.EventEndTimestamp};
  bool isWon = season.EventState && season.EventState->AllTargetsRewarded();
  AddOnce(run, season.IsEventAvailable,
          {.Kind = SeasonalOpen,
           .IsCompleted = season.IsGameOpenEventCompleted,
           .IsKnown = isWon,
           .IsDue = [](bool isAvailable) { return isAvailable; },
           .Prepare = Setup<MainToSeasonalOpenEventState>,
           .ToState = "to_seasonal_open_event"});
  if (season.EventState) AddProgress(season, run);
  AddElapsed(run, season.IsEventAvailable, season.IsGameElapsedEventCompleted, isWon);
}

void SeasonalEventsQueue::AddProgress(const SeasonalEventCtx& season, const SeasonalRun& run) {
  auto isTold = [this, run](std::string_view kind) { return _prefs->IsCompleted(kind, run); };
  AddOnce(run, season.IsEventAvailable,
          {.Kind = SeasonalPassed,
           .IsCompleted = season.IsGamePassedEventCompleted,
           .IsDue = [=, this](bool isAvailable) { return isAvailable && WasPassed(run) && isTold(SeasonalOpen); },
           .Prepare =
               [this, state = season.EventState](auto&) {
                 auto& staged = The<RewardScreenStatics>();
                 staged.CommonReward = _ctx.Seasons->LastGamePassedRewardData;
                 // That of the last target is seen nowhere else.
                 UnseenRewards ofTargets(*state, _ctx.UserId);
                 *staged.CommonReward += ofTargets.Sum();
                 ofTargets.Forget();
                 staged.GlintraReward.reset();
                 LockResourcesWithout(*staged.CommonReward);
               },
           .ToState = "main_to_capsule_claim",
           .IsDone = true});
  AddOnce(run, season.IsEventAvailable,
          {.Kind = SeasonalClose,
           .IsCompleted = season.IsGameCloseEventCompleted,
           .IsKnown = season.EventState->AllTargetsRewarded() && !WasPassed(run),
           .IsDue = [=](bool isAvailable) { return isAvailable && isTold(SeasonalPassed); },
           .Prepare = Setup<MainToSeasonalCloseEventState>,
           .ToState = "to_seasonal_close_event",
           .IsDone = true});

  AddEvent(run, DonePriority,
           {.IsEventAvailable = season.IsEventAvailable,
            .IsDue =
                [=, this](bool isAvailable) {
                  return isAvailable && _ctx.Seasons->LastGameQuitedEventId == run.SeasonalBusinessId &&
                         !WasPassed(run) && isTold(SeasonalOpen) && !isTold(SeasonalClose);
                },
            .Begin =
                [=, this] {
                  _ctx.Seasons->LastGameQuitedEventId = "";
                  Setup<SeasonalShowState>(run);
                },
            .ToState = "seasonal_show"});
  AddTargets(season, run);
}

// Games tell of theirs. These are reached elsewhere, and the popup then shows what they have brought.
void SeasonalEventsQueue::AddTargets(const SeasonalEventCtx& season, const SeasonalRun& run) {
  constexpr std::array Counted{Names::BlackFriday, Names::SpringEvent, Names::SpringEventTradory};
  if (!std::ranges::count(Counted, season.LandingId)) return;
  auto knownKey = fmt::format("{}_lastRewardId|{}", run.SeasonalBusinessId, _ctx.UserId);
  AddEvent(run, TargetsPriority,
           {.IsEventAvailable = season.IsEventAvailable,
            .IsDue =
                [=, this, state = season.EventState](bool isAvailable) {
                  return isAvailable && _prefs->IsCompleted(SeasonalOpen, run) &&
                         !_prefs->IsCompleted(SeasonalClose, run) &&
                         CountRewarded(*state) > The<Preferences>().Int(knownKey) &&
                         UnseenRewards(*state, _ctx.UserId).HasAny();
                },
            .Begin =
                [=, state = season.EventState] {
                  The<Preferences>().Set(knownKey, CountRewarded(*state));
                  Setup<MainToSeasonalReachTargetEventState>(run);
                },
            .ToState = "to_seasonal_reach_target_event"});
}

void SeasonalEventsQueue::AddMissed() {
  auto isRunning = [this](const std::string& id) { return _ctx.Seasons->HasSeasonalEvent(id); };
  for (auto& season : _prefs->FindMissed(isRunning)) {
    if (_events.contains(season.SeasonalBusinessId)) continue;
    AddElapsed(season, New<Property<bool>>(false), nullptr, false);
  }
}

void SeasonalEventsQueue::AddElapsed(const SeasonalRun& season, const Ref<ReadOnlyProperty<bool>>& isAvailable,
                                     const Ref<Property<bool>>& isCompleted, bool isKnown) {
  AddOnce(season, isAvailable,
          {.Kind = SeasonalElapsed,
           .IsCompleted = isCompleted,
           .IsKnown = isKnown,
           .IsDue =
               [=, this](bool isAvailable) {
                 return !isAvailable && _prefs->IsCompleted(SeasonalOpen, season) &&
                        !_prefs->IsCompleted(SeasonalClose, season);
               },
           .Prepare = Setup<MainToSeasonalElapsedEventState>,
           .ToState = "to_seasonal_elapsed_event",
           .IsDone = true});
}

void SeasonalEventsQueue::AddOnce(const SeasonalRun& season, const Ref<ReadOnlyProperty<bool>>& isAvailable,
                                  const News& news) {
  auto complete = [prefs = _prefs, season, kind = news.Kind, isCompleted = news.IsCompleted] {
    prefs->Complete(kind, season);
    if (isCompleted) isCompleted->Set(true);
  };
  if (news.IsKnown || _prefs->IsCompleted(news.Kind, season)) return complete();
  AddEvent(season, news.IsDone ? DonePriority : Priority,
           {.IsMainScreenIdle = news.IsDone ? _ctx.IsMainScreenIdle : _ctx.IsTimeForNews,
            .IsEventAvailable = isAvailable,
            .IsDue = [prefs = _prefs, season,
                      news](bool available) { return !prefs->IsCompleted(news.Kind, season) && news.IsDue(available); },
            // Who leaves the game in the middle doesn't see it again.
            .Begin =
                [=] {
                  complete();
                  news.Prepare(season);
                },
            .ToState = news.ToState});
}

void SeasonalEventsQueue::AddEvent(const SeasonalRun& season, int priority, TovnikSeasonalEvent::Ctx event) {
  if (!event.IsMainScreenIdle) event.IsMainScreenIdle = _ctx.IsMainScreenIdle;
  auto added = AddTo(this, New<TovnikSeasonalEvent>(std::move(event)));
  _events.emplace(season.SeasonalBusinessId, added);
  _ctx.Track->AddEvent(added, priority);
}

void SeasonalEventsQueue::RemoveSeason(const std::string& seasonalBusinessId) {
  auto [first, last] = _events.equal_range(seasonalBusinessId);
  std::vector<std::pair<std::string, Ref<TovnikSeasonalEvent>>> removed(first, last);
  _events.erase(first, last);
  for (auto& [id, event] : removed) {
    _ctx.Track->RemoveEvent(event);
    event->Dispose();
  }
}

bool SeasonalEventsQueue::WasPassed(const SeasonalRun& season) const {
  return _ctx.Seasons->LastGamePassedEventId == season.SeasonalBusinessId;
}

}  // namespace legacy
