#pragma once

#include "engine/base/WeakRef.h"
#include "engine/streams/SerialDisposable.h"
#include "engine/streams/Subject.h"
#include "game/api/boosters/Match3AvailableItemsData.h"
#include "game/api/minigames/WinReports.h"
#include "game/api/player/MiniGameActionPoints.h"
#include "game/host/requests/Payloads.h"
#include "game/minigames/frame/mediator/ArcadeCtx.h"
#include "game/minigames/frame/mediator/LevelAttempt.h"

namespace analytics {
class ITallyxAnalytics;
}
namespace api {
struct ActionPointsData;
struct GameCardData;
struct RewardData;
}  // namespace api
namespace config {
class GameConfig;
}
namespace content {
class KeyedAssetLoader;
}

namespace minigames::frame {

// Published as the player leaves a game.
struct ExitGameMessage {
  std::string GameName;
};

// The one bridge between the town and the older minigames: has the backend start their levels, reports how those end,
// and tells what they pay and how much energy the player has.
//
// Without anybody signed in, as in a scene that runs by itself, levels start for nothing and pay nothing. Nobody waits
// for ever: a backend that says nothing for `Patience` has refused.
class MiniGameTovnikMediator final : public Module {
 public:
  using StartGameAction = std::function<void(std::optional<int> level)>;

  // In seconds.
  static constexpr float Patience = api::WinReports::LongestWait;

  // Gives each game its way to the town. `exitMiniGameLoop` is what leaving finally does. Without the flag, one that
  // was there before stays.
  void SetupMiniGameContexts(std::function<void()> exitMiniGameLoop, bool overrideExit);

  // Has the player's next level started before there is a game to play it, and finds out what they own. The game's
  // first `StartNewLevel` then costs nothing more.
  Task<LevelStart> StartAhead(std::string gameName);
  // Calls back with the number of the level, counted from 1, or with none where no backend counts. Asked again while it
  // is still at it, it starts only one level.
  Task<LevelStart> StartNewLevel(std::string gameName, StartGameAction startGameAction);
  // With each level that begins.
  Observable<> GameStarted() const { return _gameStarted; }
  // With whether it was won, which is kept until it arrives. Of a loss, once the backend has taken that.
  Observable<bool> LevelEnded() const { return _levelEnded; }
  // The level that was started last.
  int CurrentLevel() const { return _attempt ? _attempt->Level : 0; }

  // These answer whether the backend has taken it, and call back in any case. A win that it hasn't taken yet is
  // reported until it arrives.
  Task<bool> SavePassedLevel(std::string gameName, int passedLevel, std::function<void()> onComplete = {});
  Task<bool> SendLevelFailed(std::function<void()> onComplete = {});
  // A level that is left in the middle has failed.
  void ExitMiniGame(const std::string& gameName);
  // Until the backend has answered everything that was reported, so that it can be asked for the outcome, or has been
  // given up.
  Task<> WhenReported();

  // Calls back in any case.
  Task<> UpdateActionPointsData(std::function<void()> callback = {});
  void SetActionPointsData(const api::ActionPointsData& data);

  // What the level pays. Once it is won, what it has paid, which is nothing until the backend says so.
  bool HasReward() const;
  std::optional<EndGameReward> GetEndGameReward(const BoosterSprites& sprites) const;

  // Shows pages of the tutorial over the game, once that can be seen, and calls back when they were read.
  Task<> ShowOnBoardingScreen(std::vector<int> pages, std::function<void()> callback);
  void OpenNativeSubscriptionLanding() const;

  // Developers try levels without the backend, and the earlier match-three has some of its own for them.
  const Ref<Property<bool>> IsTest = New<Property<bool>>(false);
  const Ref<Property<bool>> IsEmulator = New<Property<bool>>(false);

  const Ref<Property<std::string>> CurrGameName = New<Property<std::string>>();
  const Ref<Property<int>> ActionPoints = The<api::MiniGameActionPoints>().Amount;
  const Ref<Property<int>> CommonResForLvl = New<Property<int>>(0);
  const Ref<Property<int>> CommonExpForLvl = New<Property<int>>(0);
  // Those of the reward; for match-three, those that the player has.
  api::BoosterCounts Boosters;

  // What a game calls when its first scene can be seen.
  std::function<void()> GameLoadedAction;
  // Whether that has happened and the loading screen has gone.
  const Ref<Property<bool>> MiniGameLoadingFinished = New<Property<bool>>(true);

  // For the earlier match-three game.
  Ref<analytics::ITallyxAnalytics> Analytics;
  Ref<content::KeyedAssetLoader> KeyedAssetLoader;
  std::function<void(host::NativeHapticType)> PlayHaptic;

 private:
  void SetupArcadeCtx(ArcadeCtx& ctx, std::string_view gameName);
  void SetupMatch3MiniGameCtx();

  // Whether there is one to ask. Nothing of a player who was signed in before is left then.
  bool MeetBackend();
  void ForgetPlayer();

  bool BeginTutorialLevel(std::string_view gameName);
  // Cards show the player's coins from before this visit and what it has brought. They hear of each answer after this.
  void CountCoins(int coins);
  Task<LevelStart> PayForLevel(std::string gameName);
  // Nothing once the backend has said nothing for `Patience`. One that goes on answering is only slow.
  Task<std::optional<LevelStart>> AwaitStart(Ref<LevelAttempt> attempt);
  Task<LevelStart> StartOnBackend(Ref<LevelAttempt> attempt);
  void TakeLevel(LevelAttempt& attempt, const api::GameCardData& card);
  void Begin(const StartGameAction& startGameAction, std::optional<int> level);

  // The last one is the attempt that was won; nothing where the game has begun by itself.
  Task<bool> ReportWin(std::string gameName, int level, Ref<LevelAttempt> attempt);
  Task<bool> ReportFail(Ref<LevelAttempt> attempt);
  // Of a level that the player has left before it was started.
  Task<bool> ReportLeft(Ref<LevelAttempt> attempt);
  // Answers also when the backend doesn't.
  Task<bool> Await(Task<bool> report);
  void SetReward(const api::RewardData& reward);

  std::function<void()> _exitMiniGameLoop;
  Subject<> _gameStarted;
  Subject<bool> _levelEnded;

  // The one that counts. Each start makes a new one, and who leaves has none.
  Ref<LevelAttempt> _attempt;
  // Each ends after `Patience` at the latest, without an answer then.
  std::vector<Task<std::optional<bool>>> _reports;

  WeakRef<config::GameConfig> _player;
  const Ref<SerialDisposable> _energyChanges = New<SerialDisposable>(), _coinChanges = New<SerialDisposable>();
  // Since the visit began, the backend has not told how many coins there are.
  bool _awaitsCoins = false;
};

}  // namespace minigames::frame
