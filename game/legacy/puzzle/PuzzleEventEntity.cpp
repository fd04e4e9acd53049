/*
 * Drives the whole puzzle season as one long task. Run shows the tutorial, fetches the data and
 * then loops: reveal a complete picture whose reward is untold, end the season when all are
 * complete, or wait for a piece and search for it. PuzzleStatics carries the progress and the time
 * of the next piece to the popups and screens, while _rewards, kept beside it, remembers what the
 * player has been told. Availability is worked out again each frame and also drives the season's
 * notification.
 */
#include "game/legacy/puzzle/PuzzleEventEntity.h"

#include "engine/files/Preferences.h"
#include "engine/frame/Calendar.h"
#include "engine/net/Http.h"
#include "engine/streams/Timers.h"
#include "engine/tasks/AwaitStream.h"
#include "engine/tasks/Waits.h"
#include "game/analytics/named/PuzzleExtensions.h"
#include "game/analytics/older/AnalyticsApi.h"
#include "game/core/graph/StateMachine.h"
#include "game/core/time/TimeScaler.h"
#include "game/legacy/menus/ShowMenu.h"
#include "game/legacy/puzzle/PuzzleStatics.h"
#include "game/legacy/rewards/claim/RewardScreenStatics.h"
#include "game/legacy/seasons/EventRequests.h"
#include "game/legacy/seasons/screens/SeasonalEventScreens.h"
#include "game/legacy/seasons/screens/SeasonalStates.h"

namespace legacy {

using core::TimeScaler;
using core::graph::StateMachine;
using minigames::frame::EventTargetStatus;

namespace {

// Between two things that happen by themselves.
constexpr float Pause = 0.5f;

constexpr auto IsTrue = [](bool value) { return value; };

// The player is back in the town.
Observable<> Left() { return The<PuzzleStatics>().Left; }

analytics::AnalyticsApi& Analytics() { return The<analytics::AnalyticsApi>(); }

}  // namespace

PuzzleEventEntity::PuzzleEventEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this,
        MainToSeasonalOpenEventState::CurrInstance()->Subscribe([this](const Ref<MainToSeasonalOpenEventState>& state) {
          if (state && state->SeasonalBusinessId() == _ctx.Season.SeasonalBusinessId) LeadToTown(*state);
        }));
  AddTo(this, EveryFrame().Subscribe([this] { UpdateAvailability(); }));
  AddTo(this, The<PuzzleStatics>().IsPieceAvailable->Subscribe(
                  [mark = _ctx.Season.IsShowNotification](bool isAvailable) { mark->Set(isAvailable); }));
  Run();
}

// What comes next is there, and not in the season's popup.
void PuzzleEventEntity::LeadToTown(MainToSeasonalOpenEventState& state) const {
  state.ToMainScreenOnNextExit = true;
  auto& season = _ctx.Season;
  TheSeasonalScreen<SeasonalOpenEventUI>(season.LandingId, season.SeasonalBusinessId)->SetButtonHandler(&BackToTown);
}

// PuzzleStatics is shared with the buttons and cells, which would otherwise go on offering a
// piece.
void PuzzleEventEntity::OnDispose() { The<PuzzleStatics>().IsPieceAvailable->Set(false); }

Task<> PuzzleEventEntity::Run() {
  co_await ShowTutorial();
  while (!co_await ObtainData()) co_await _ctx.IsOnMainScreen->Changes().Where(IsTrue);

  auto& known = The<PuzzleStatics>();
  while (!IsDisposed()) {
    // Asked before completeness, so the last picture is revealed and its reward claimed before the
    // season counts as passed.
    if (StoryWithUnclaimedReward()) {
      co_await ShowPiece();
    } else if (known.Stories->Value().IsComplete()) {
      _ctx.Season.IsGamePassedEventCompleted->Set(true);
      co_return;
    } else {
      co_await known.IsPieceAvailable->Where(IsTrue);
      if (co_await GatherPiece()) {
        co_await ShowPiece();
      } else {
        // It may have been found on another device.
        co_await ObtainData();
      }
    }
    co_await Delay(Pause);
  }
}

// Once in each season, after the player was told that it has begun.
Task<> PuzzleEventEntity::ShowTutorial() {
  auto& season = _ctx.Season;
  auto eventId = fmt::format("{}_{}_{}", season.SeasonalBusinessId, season.LandingId, season.EventEndTimestamp);
  // For season "season", landing "puzzle_story" and end "99" the key is
  // "season_puzzle_story_99_puzzleTutorKey".
  auto key = eventId + "_puzzleTutorKey";
  co_await season.IsGameOpenEventCompleted->Where(IsTrue);
  // Which is told in this very moment.
  co_await DelayFrames(1);
  if (IsDisposed() || The<Preferences>().Int(key) > 0) co_return;
  co_await ShowOverTown("main_to_puzzle_tutor");
  SendOpenPuzzlesTutorScreen(Analytics(), eventId);
  co_await Left();
  // Written only after the player has left the tutorial, so one who quits in the middle is shown
  // it again.
  The<Preferences>().Set(key, 1);
}

Task<bool> PuzzleEventEntity::ObtainData() {
  auto stories = co_await PuzzleRequests::GetStories(this);
  auto next = stories ? co_await PuzzleRequests::GetPieceAvailability(this) : std::nullopt;
  if (!next) co_return false;
  std::vector<StoryReward> rewards;
  try {
    auto landing = co_await EventRequests::PostLanding(this, _ctx.Season.SeasonalBusinessId);
    for (auto& level : landing.Levels) {
      // The size of rewards is the index of the level being read. If UnheardStory is 0 and level 0
      // is already collected, the player hasn't heard of it, so it counts as unclaimed and is
      // still revealed.
      bool isTold = The<PuzzleStatics>().UnheardStory != int(rewards.size());
      rewards.push_back({level->RewardData(), isTold && level->Status() == EventTargetStatus::RewardCollected});
    }
  } catch (const BadData& failure) {
    // Unreadable rewards don't hold up the search: the levels read so far are kept. A failed
    // transport gives up instead, and Run asks again later.
    Log::Error("What the pictures bring can't be read: {}", failure.what());
  } catch (const TransportFailure& failure) {
    Log::Warning("RewardsRequest return {}", failure.what());
    co_return false;
  }
  if (IsDisposed()) co_return false;

  The<PuzzleStatics>().Stories->Set(*stories);
  // One entry for each story, whatever the number of levels, as StoryWithUnclaimedReward and
  // ClaimReward look them up by story.
  rewards.resize(stories->Stories.size());
  _rewards = std::move(rewards);
  // Comes last, since it can make a piece available, and that must be judged by the new stories.
  SetNextPiece(*next);
  co_return true;
}

void PuzzleEventEntity::SetNextPiece(const PieceAvailability& next) {
  The<PuzzleStatics>().PieceNextRevealTime = next.NextPieceAvailableAt;
  // Without a usable number the former one stays, which is 7 at first.
  if (next.InvolvedCharacters > 0) _involvedCharacters = next.InvolvedCharacters;
  _isDataReady = true;
  UpdateAvailability();
}

// By the date, as timers stand still while the game is put away.
void PuzzleEventEntity::UpdateAvailability() const {
  auto& known = The<PuzzleStatics>();
  bool isTime = _ctx.Season.IsEventAvailable->Value() && The<Calendar>().UtcNow() >= known.PieceNextRevealTime;
  known.IsPieceAvailable->Set(_isDataReady && isTime && !known.Stories->Value().IsComplete());
}

Task<bool> PuzzleEventEntity::GatherPiece() {
  auto search = AddTo(this, New<GatherPuzzleLogic>(_ctx.Search));
  auto next = co_await search->Start(_involvedCharacters);
  if (IsDisposed()) co_return false;
  search->Dispose();
  // UnheardStory stays set here, because the backend may have counted the piece although no answer
  // came. ObtainData then compares it with the collected levels.
  if (!next) co_return false;

  The<PuzzleStatics>().UnheardStory.reset();
  auto& stories = The<PuzzleStatics>().Stories;
  // Changed in a copy and set as a whole, so subscribers get the new count as a change.
  auto grown = stories->Value();
  ++grown.Current;
  stories->Set(grown);
  SetNextPiece(*next);
  // The story of the piece just found: the ninth gives 8 / 9 = 0, the tenth 9 / 9 = 1.
  SendGetPuzzle(Analytics(), (grown.Current - 1) / PuzzleNetworkData::StoryPuzzleCount, grown.Current);
  co_return true;
}

Task<> PuzzleEventEntity::ShowPiece() {
  auto unclaimed = StoryWithUnclaimedReward();
  auto& shown = The<PuzzleStatics>();
  // Current is at least 1 here, as ShowPiece follows a piece just found or a complete picture.
  shown.ShownStory = unclaimed.value_or((shown.Stories->Value().Current - 1) / PuzzleNetworkData::StoryPuzzleCount);
  shown.HasNewPiece = true;
  co_await ShowOverTown("main_to_puzzle_story");
  co_await Left();
  if (unclaimed && !IsDisposed()) co_await ClaimReward(*unclaimed);
}

// Tries again at each change of the main screen until the player is in the town and ShowMenu
// accepts the state.
Task<> PuzzleEventEntity::ShowOverTown(std::string stateId) {
  // Something else may come first.
  while (!_ctx.IsOnMainScreen->Value() || !ShowMenu(stateId)) co_await _ctx.IsOnMainScreen->Changes();
}

// Finds the lowest such story. Run reveals one per round, so several are told one after another.
std::optional<int> PuzzleEventEntity::StoryWithUnclaimedReward() const {
  int completed = The<PuzzleStatics>().Stories->Value().CompletedStories();
  for (int story = 0; story < completed; ++story) {
    auto& reward = _rewards.at(size_t(story));
    if (!reward.IsRewardClaimed && !reward.Reward.IsEmpty()) return story;
  }
  return {};
}

// The backend has paid already.
Task<> PuzzleEventEntity::ClaimReward(int story) {
  auto& claimed = _rewards.at(size_t(story));
  // Marked before any wait, so the next round of Run can't reveal it again.
  claimed.IsRewardClaimed = true;
  auto& staged = The<RewardScreenStatics>();
  staged.CommonReward = claimed.Reward;
  staged.GlintraReward.reset();
  SendGetPuzzleTargetReward(Analytics(), claimed.Reward.ToString());
  LockResourcesCount();
  // Cleared as it is read: from now on ObtainData takes a collected level as told, and the next
  // visit to the town doesn't reveal the picture once more.
  if (std::exchange(The<PuzzleStatics>().UnheardStory, std::nullopt)) LockResourcesWithout(claimed.Reward);
  StateMachine::ChangeState("main_to_claim");
  co_await DelayFrames(1);
  // Holds Run back until the game's time is playing again, so no new search begins over the claim
  // screen.
  co_await WaitUntil([] { return The<TimeScaler>().Status() == TimeScaler::TimeStatus::Playing; });
}

}  // namespace legacy
