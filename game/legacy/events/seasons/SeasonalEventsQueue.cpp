/*
 * Turns the state of the seasons into events on the shared track. Adding a season removes its
 * earlier events, then puts up those for its news, for the return from its game and for its
 * targets. Whether one is due is worked out anew from the stored record, the availability of the
 * season and the ids of the last game passed or quit, so telling one thing can make the next one
 * due. A season that has vanished is rebuilt from the record once fresh data has come.
 */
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

// One that is over may have come again already.
constexpr int OverPriority = 2, NewsPriority = 3, TargetsPriority = 4;

int CountRewarded(const minigames::frame::IEventState& season) {
  return int(std::ranges::count_if(season.Targets(), [](auto& target) {
    return target.second->Status() == minigames::frame::EventTargetStatus::RewardCollected;
  }));
}

SeasonalRun RunOf(const SeasonalEventCtx& season) {
  return {season.SeasonalBusinessId, season.LandingId, season.EventEndTimestamp};
}

// The screen of a state is the one of this season.
template <class State>
void Setup(const SeasonalEventCtx& season, const SeasonalEventsQueue::Ctx&) {
  State::Setup(season.LandingId, season.SeasonalBusinessId);
}

// The backend may have paid it since the game last asked. The counters come only after the capsules, and by then it has
// told.
Task<> LockResourcesBefore(api::RewardData reward) {
  // The reward is held by value, because the coroutine goes on after its caller has returned. With
  // 170 coins after the update and a reward of 70, the second call leaves 100 locked.
  LockResourcesWithout(reward);
  co_await UpdateCounters();
  LockResourcesWithout(reward);
}

// Along with what earlier targets have brought, which the player sees nowhere else any more.
void SetupLastReward(const SeasonalEventCtx& season, const SeasonalEventsQueue::Ctx& ctx) {
  auto& staged = The<RewardScreenStatics>();
  staged.CommonReward = ctx.Seasons->LastGamePassedRewardData;
  // The sum has to be taken before the rewards are forgotten.
  UnseenRewards ofTargets(*season.EventState, ctx.UserId);
  *staged.CommonReward += ofTargets.Sum();
  ofTargets.Forget();
  staged.GlintraReward.reset();
  LockResourcesBefore(*staged.CommonReward);
}

}  // namespace

struct SeasonalEventsQueue::News {
  Stage When;
  std::string_view Kind;
  // For those who wait for it.
  Ref<Property<bool>> SeasonalEventCtx::* IsTold;
  // Called after the telling has been recorded and before the state is shown.
  void (*Prepare)(const SeasonalEventCtx& season, const Ctx& ctx);
  std::string ToState;
};

const std::vector<SeasonalEventsQueue::News>& SeasonalEventsQueue::AllNews() {
  using Season = SeasonalEventCtx;
  // Begun and Finished have no row, as there is nothing to tell once at these stages. The table is
  // static, so events may keep references to its rows.
  static const std::vector<News> all{
      {Stage::New, SeasonalOpen, &Season::IsGameOpenEventCompleted, &Setup<MainToSeasonalOpenEventState>,
       "to_seasonal_open_event"},
      {Stage::Passed, SeasonalPassed, &Season::IsGamePassedEventCompleted, &SetupLastReward, "main_to_capsule_claim"},
      {Stage::Won, SeasonalClose, &Season::IsGameCloseEventCompleted, &Setup<MainToSeasonalCloseEventState>,
       "to_seasonal_close_event"},
      {Stage::Missed, SeasonalElapsed, &Season::IsGameElapsedEventCompleted, &Setup<MainToSeasonalElapsedEventState>,
       "to_seasonal_elapsed_event"},
  };
  return all;
}

SeasonalEventsQueue::SeasonalEventsQueue(Ctx ctx)
    : _ctx(std::move(ctx)), _prefs(New<TovnikSeasonalEventPrefs>(_ctx.UserId)) {
  auto seasons = _ctx.Seasons->SeasonalCtxColl();
  for (auto& season : Snapshot(seasons->Items())) AddSeason(season);
  AddTo(this, seasons->Added().Subscribe([this](int, auto& season) { AddSeason(season); }));
  AddTo(this, seasons->Removed().Subscribe([this](int, auto& season) { RemoveSeason(season.SeasonalBusinessId); }));
  // A season that is absent counts as missed only after a fresh result. Before that the list may
  // simply not have been filled yet.
  AddTo(this, _ctx.Seasons->Monitor()->LastDataProcessResult()->Changes().Subscribe([this](bool isFresh) {
    if (isFresh) AddMissed();
  }));
  AddTo(this, _ctx.Seasons->MiniGamesActions->EventPassed->Subscribe([this] { Refresh(); }));
  // Whoever comes from its game to something else has left the season, and doesn't expect it later.
  AddTo(this, _ctx.IsMainScreenIdle->Changes().Subscribe([this](bool isIdle) {
    if (!isIdle) _ctx.Seasons->LastGameQuitedEventId = "";
  }));
}

// The order of the questions matters. A congratulation already given ends it all, even for a
// season that still runs. One that no longer runs is Missed if its opening was told and its end
// wasn't. One that runs goes from New to Begun, by a passed game to Passed, and once the last
// reward was told to Won.
SeasonalEventsQueue::Stage SeasonalEventsQueue::StageOf(const SeasonalEventCtx& season) const {
  auto isTold = [this, run = RunOf(season)](std::string_view kind) { return _prefs->IsCompleted(kind, run); };
  if (isTold(SeasonalClose)) return Stage::Finished;
  if (!season.IsEventAvailable->Value()) {
    return isTold(SeasonalOpen) && !isTold(SeasonalElapsed) ? Stage::Missed : Stage::Finished;
  }
  if (!isTold(SeasonalOpen)) return Stage::New;
  if (isTold(SeasonalPassed)) return Stage::Won;
  return WasPassed(season) ? Stage::Passed : Stage::Begun;
}

bool SeasonalEventsQueue::WasPassed(const SeasonalEventCtx& season) const {
  return _ctx.Seasons->LastGamePassedEventId == season.SeasonalBusinessId;
}

void SeasonalEventsQueue::AddSeason(const SeasonalEventCtx& season) {
  // Adding the same season again replaces its events, so nothing is told twice. This also clears
  // those that AddMissed has put up under the same id.
  RemoveSeason(season.SeasonalBusinessId);
  // The player has won it long ago, maybe on another device.
  if (season.EventState && season.EventState->AllTargetsRewarded()) {
    auto run = RunOf(season);
    _prefs->Complete(SeasonalOpen, run);
    _prefs->Complete(SeasonalElapsed, run);
    // The congratulation is written off too, unless the game was passed just now or its last
    // reward has been told. In both cases the player still expects it.
    if (!WasPassed(season) && !_prefs->IsCompleted(SeasonalPassed, run)) _prefs->Complete(SeasonalClose, run);
  }
  for (auto& news : AllNews()) AddNews(season, news);
  // Seasons without targets, and those from AddMissed, end here with their news alone.
  if (!season.EventState) return;
  AddReturn(season);
  AddTargets(season);
}

void SeasonalEventsQueue::AddNews(const SeasonalEventCtx& season, const News& news) {
  auto known = season.*news.IsTold;
  // What was told before gets no event, but whoever waits for the property must still learn of it.
  if (_prefs->IsCompleted(news.Kind, RunOf(season))) {
    known->Set(true);
    return;
  }
  auto event = AddEvent(season, news.When == Stage::Missed ? OverPriority : NewsPriority,
                        {.IsDue = [this, season, when = news.When] { return StageOf(season) == when; },
                         // Who leaves the game in the middle doesn't see it again.
                         .Begin =
                             [=, this, &news] {
                               // The record comes before the property. The subscription below then
                               // finds it completed and returns without another refresh.
                               _prefs->Complete(news.Kind, RunOf(season));
                               known->Set(true);
                               news.Prepare(season, _ctx);
                             },
                         .ToState = news.ToState});
  // A season without targets knows for itself when all is won.
  AddTo(event, known->Changes().Subscribe([this, season, kind = news.Kind](bool isKnown) {
    // This is for a property set from outside. When the passed one is set, it is recorded here,
    // the stage goes from Begun to Won, and the refresh lets the congratulation come.
    if (!isKnown || _prefs->IsCompleted(kind, RunOf(season))) return;
    _prefs->Complete(kind, RunOf(season));
    Refresh();
  }));
}

void SeasonalEventsQueue::AddReturn(const SeasonalEventCtx& season) {
  AddEvent(season, NewsPriority,
           {.IsDue =
                [this, season] {
                  return StageOf(season) == Stage::Begun &&
                         _ctx.Seasons->LastGameQuitedEventId == season.SeasonalBusinessId;
                },
            .Begin =
                [this, season] {
                  // Cleared at once, so that the popup comes a single time for each game left.
                  _ctx.Seasons->LastGameQuitedEventId = "";
                  Setup<SeasonalShowState>(season, _ctx);
                },
            .ToState = "seasonal_show"});
}

// Games tell of theirs. These are reached elsewhere, and the popup then shows what they have brought.
void SeasonalEventsQueue::AddTargets(const SeasonalEventCtx& season) {
  constexpr std::array Counted{Names::BlackFriday, Names::SpringEvent, Names::SpringEventTradory};
  if (!std::ranges::count(Counted, season.LandingId)) return;
  // Holds how many targets were rewarded when the popup last came, by season and player. With 0
  // stored and one rewarded target it is due. Begin then stores 1, and it stays silent until the
  // count changes again.
  auto knownKey = fmt::format("{}_lastRewardId|{}", season.SeasonalBusinessId, _ctx.UserId);
  AddEvent(season, TargetsPriority,
           {.IsDue =
                [=, this] {
                  // There are fewer than before when the season comes once more.
                  return StageOf(season) == Stage::Begun &&
                         CountRewarded(*season.EventState) != The<Preferences>().Int(knownKey) &&
                         UnseenRewards(*season.EventState, _ctx.UserId).HasAny();
                },
            .Begin =
                [=, this] {
                  The<Preferences>().Set(knownKey, CountRewarded(*season.EventState));
                  Setup<MainToSeasonalReachTargetEventState>(season, _ctx);
                },
            .ToState = "to_seasonal_reach_target_event"});
}

void SeasonalEventsQueue::AddMissed() {
  auto isRunning = [this](const std::string& id) { return _ctx.Seasons->HasSeasonalEvent(id); };
  for (auto& run : _prefs->FindMissed(isRunning)) {
    // Fresh results come again and again, and a season that has its events already keeps them.
    if (_events.contains(run.SeasonalBusinessId)) continue;
    // With availability fixed at false, StageOf can give nothing but Missed or Finished, so of all
    // the news just the one about the end can come.
    AddSeason({.LandingId = run.GameBusinessId,
               .SeasonalBusinessId = run.SeasonalBusinessId,
               .EventEndTimestamp = run.EventEndTimestamp,
               .IsEventAvailable = New<Property<bool>>(false)});
  }
}

Ref<TovnikSeasonalEvent> SeasonalEventsQueue::AddEvent(const SeasonalEventCtx& season, int priority,
                                                       TovnikSeasonalEvent::Ctx event) {
  event.IsMainScreenIdle = _ctx.IsMainScreenIdle;
  event.IsEventAvailable = season.IsEventAvailable;
  auto added = AddTo(this, New<TovnikSeasonalEvent>(std::move(event)));
  _events.emplace(season.SeasonalBusinessId, added);
  _ctx.Track->AddEvent(added, priority);
  return added;
}

void SeasonalEventsQueue::RemoveSeason(const std::string& seasonalBusinessId) {
  auto [first, last] = _events.equal_range(seasonalBusinessId);
  // The copies keep the events alive until they have left the track and are disposed, when the map
  // has let go of them already.
  std::vector<std::pair<std::string, Ref<TovnikSeasonalEvent>>> removed(first, last);
  _events.erase(first, last);
  for (auto& [id, event] : removed) {
    _ctx.Track->RemoveEvent(event);
    event->Dispose();
  }
}

// Needed when something has changed that the events don't watch themselves, such as a passed game
// or the record.
void SeasonalEventsQueue::Refresh() {
  for (auto& [id, event] : _events) event->RefreshConditionalState();
}

}  // namespace legacy
