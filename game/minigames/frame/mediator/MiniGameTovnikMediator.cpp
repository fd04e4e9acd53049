#include "game/minigames/frame/mediator/MiniGameTovnikMediator.h"

#include "engine/assets/SceneLoader.h"
#include "engine/streams/MessageBroker.h"
#include "engine/tasks/Combine.h"
#include "game/api/boosters/Match3ItemsParser.h"
#include "game/api/errors/InternetMonitor.h"
#include "game/api/fields/ReadBy.h"
#include "game/api/minigames/MiniGameDataParser.h"
#include "game/api/parsers/Ask.h"
#include "game/api/player/ActionPointsParser.h"
#include "game/api/player/GlintraPointsParser.h"
#include "game/api/player/LateCalls.h"
#include "game/api/player/ResourcesParser.h"
#include "game/api/requests/Api.h"
#include "game/api/rewards/RewardParserUtils.h"
#include "game/app/scenes/SceneNames.h"
#include "game/config/game/GameConfig.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/host/older/NativeBridge.h"
#include "game/host/older/NativeBridgeJsonBuilder.h"
#include "game/minigames/frame/launch/DialogueViewer.h"
#include "game/minigames/frame/levels/MiniGameInitializer.h"
#include "game/minigames/frame/levels/MinigameNames.h"
#include "game/minigames/frame/levels/Scores.h"
#include "game/minigames/frame/mediator/TutorialFlow.h"
#include "game/minigames/match3earlier/GlobalCtx.h"

namespace minigames::frame {

namespace {

// In seconds, for those of which the player was told that they aren't saved yet.
constexpr float PatienceWithWins = 5;

// Nothing when it fails or takes too long, or when the player has signed out meanwhile.
template <class T>
Task<std::optional<T>> Patiently(Task<T> work) {
  try {
    co_return co_await WithTimeout(std::move(work), MiniGameTovnikMediator::Patience);
  } catch (const TimeoutFailure&) {
  } catch (const OperationCancelled&) {
  } catch (const Failure&) {
    Log::Exception();
  }
  co_return std::nullopt;
}

// Only match-three has any, and a level can do without. Those that the backend doesn't tell count as none.
Task<std::optional<api::Match3AvailableItemsData>> AskForBoosters(std::string gameName) {
  if (gameName != MinigameNames::Match) co_return std::nullopt;
  co_return (co_await api::Ask<api::Match3ItemsParser>(false)).value_or(api::Match3AvailableItemsData());
}

// What the backend has paid for a win.
api::RewardData RewardIn(const api::ApiResponse& answer) {
  api::RewardData reward;
  api::ReadJson(answer.Bytes, "reward", [&](const Json& data) {
    reward = api::Inner<api::RewardData, "reward", FieldOption::NullIsMissing>(data);
  });
  return reward;
}

}  // namespace

bool MiniGameTovnikMediator::MeetBackend() {
  auto player = config::GameConfig::Instance();
  if (player != _player.Lock()) {
    ForgetPlayer();
    _player = player;
    if (player) {
      auto& data = The<api::ApiData>();
      _energyChanges->Set(data.Get<api::ActionPointsParser>()->DataChanged().Subscribe(
          [this](const api::ActionPointsData& energy) { SetActionPointsData(energy); }));
      _coinChanges->Set(data.Get<api::ResourcesParser>()->DataChanged().Subscribe(
          [this](const api::UserResourcesData& coins) { CountCoins(coins.ResourcesAmount); }));
    }
  }
  return player && !IsEmulator->Value();
}

void MiniGameTovnikMediator::ForgetPlayer() {
  _attempt = nullptr;
  _awaitsCoins = false;
  _reports.clear();
  CurrGameName->Set("");
  SetReward({});
  SetActionPointsData({});
}

Task<LevelStart> MiniGameTovnikMediator::StartAhead(std::string gameName) {
  if (!MeetBackend()) co_return LevelStart::Started;
  // The town has gone on since the last visit.
  The<api::ApiData>().SetDirty<api::ActionPointsParser>();
  // They are first shown at the end of a level, so nobody waits for them.
  The<MiniGameInitializer>().ResourcesCount = 0;
  _awaitsCoins = true;
  The<api::ApiData>().Get<api::ResourcesParser>()->RequestAnew(api::Failures::Silent);
  auto start = co_await PayForLevel(gameName);
  if (start != LevelStart::Started) co_return start;
  _attempt->IsAhead = true;
  _gameStarted.OnNextEach();
  co_return start;
}

void MiniGameTovnikMediator::CountCoins(int coins) {
  int& before = The<MiniGameInitializer>().ResourcesCount;
  // By a win, which the answer may hold or not. On a slow line there may be no other until the player leaves.
  bool isOvertaken = The<api::ApiData>().Get<api::ResourcesParser>()->IsRequestNeed();
  if (!isOvertaken) before = coins - MiniGameScoreData::SessionResources.Get();
  if (isOvertaken && _awaitsCoins) before = coins;
  _awaitsCoins = false;
}

Task<LevelStart> MiniGameTovnikMediator::StartNewLevel(std::string gameName, StartGameAction startGameAction) {
  if (BeginTutorialLevel(gameName)) {
    Begin(startGameAction, {});
    co_return LevelStart::Started;
  }
  if (!MeetBackend()) {
    auto attempt = _attempt = New<LevelAttempt>(gameName);
    co_await DelayFrames(1);
    if (attempt == _attempt) Begin(startGameAction, {});
    co_return LevelStart::Started;
  }
  if (_attempt && _attempt->IsStarting()) {
    co_return (co_await AwaitStart(_attempt)).value_or(LevelStart::Refused);
  }
  bool isPaid = _attempt && _attempt->IsOpen && _attempt->Game == gameName && std::exchange(_attempt->IsAhead, false);
  if (isPaid) {
    TryInvoke(startGameAction, CurrentLevel());
    co_return LevelStart::Started;
  }
  auto start = co_await PayForLevel(gameName);
  if (start == LevelStart::Started) Begin(startGameAction, CurrentLevel());
  co_return start;
}

bool MiniGameTovnikMediator::BeginTutorialLevel(std::string_view gameName) {
  if (gameName != MinigameNames::Match || !The<TutorialFlow>().PlayingTutorial || IsTest->Value()) return false;
  constexpr int Coins = 50;
  The<match3earlier::GlobalCtx>().HasNorvaneGlintra->Set(false);
  SetReward({.Resources = Coins});
  return true;
}

Task<LevelStart> MiniGameTovnikMediator::PayForLevel(std::string gameName) {
  auto attempt = _attempt = New<LevelAttempt>(gameName);
  attempt->Start = StartOnBackend(attempt);
  auto start = co_await AwaitStart(attempt);
  // An answer that still comes is too late.
  if (!start && attempt == _attempt) _attempt = nullptr;
  co_return start.value_or(LevelStart::Refused);
}

Task<std::optional<LevelStart>> MiniGameTovnikMediator::AwaitStart(Ref<LevelAttempt> attempt) {
  std::optional<LevelStart> start;
  for (int answers = -1; !start && attempt->Answers > answers;) {
    answers = attempt->Answers;
    start = co_await Patiently(attempt->Start);
  }
  co_return start;
}

Task<LevelStart> MiniGameTovnikMediator::StartOnBackend(Ref<LevelAttempt> attempt) {
  // Without a network, the parsers would ask nobody.
  co_await api::InternetMonitor::WhenReachable();
  // Whoever has left meanwhile is among the reports, and would wait for this in turn.
  if (attempt != _attempt) co_return LevelStart::Refused;
  // Before it knows of a win, the backend tells the same level again.
  co_await WhenAll(_reports);
  if (!The<api::WinReports>().AreAllTold(attempt->Game)) {
    // It may be back only after it was told in vain, and just in time to be paid for that level.
    if (!co_await api::Ask<api::ActionPointsParser>(true)) co_return LevelStart::Refused;
    ++attempt->Answers;
  }
  co_await The<api::WinReports>().WhenTold(PatienceWithWins, attempt->Game);
  auto player = config::GameConfig::Instance();
  if (!player || player != _player.Lock()) co_return LevelStart::Refused;
  // All that may be late comes before the energy is paid.
  auto [energy, card, boosters] = co_await WhenAll(
      api::Ask<api::ActionPointsParser>(false),
      api::Ask<api::MiniGameDataParser>(true, api::RequestMiniGame{attempt->Game}), AskForBoosters(attempt->Game));
  ++attempt->Answers;
  bool isLocked = !card || card->Status == data::MiniGameLockStatus::LOCKED;
  if (!energy || isLocked || attempt != _attempt) co_return LevelStart::Refused;
  int cost = card->StartActionPoints;
  if (energy->CurrentAmount < cost && !energy->IsInfinite) co_return LevelStart::NoEnergy;

  TakeLevel(*attempt, *card);
  auto response = co_await The<api::Api>().Get<api::ApiStartMiniGame>()->Execute({attempt->Game, attempt->Level});
  // Also when no answer has come, the backend may have acted.
  bool isAnswered = response->StatusCode != 0;
  if (attempt != _attempt || !isAnswered) The<api::LateCalls>().MayArrive->Set(true);
  if (!response->Success) co_return LevelStart::Refused;
  The<api::ApiData>().Get<api::ActionPointsParser>()->AddActionPoints(-cost);
  // An answer that is under way may be from before that.
  The<api::ApiData>().SetDirty<api::ActionPointsParser>();
  if (attempt != _attempt) {
    // A newer go at the same game would end with this one.
    if (!_attempt || _attempt->Game != attempt->Game) co_await Await(ReportFail(attempt));
    co_return LevelStart::Refused;
  }
  attempt->IsOpen = true;
  if (boosters) Boosters = boosters->AvailableItems;
  co_return LevelStart::Started;
}

void MiniGameTovnikMediator::TakeLevel(LevelAttempt& attempt, const api::GameCardData& card) {
  attempt.Level = card.CurrentLevel;
  CurrGameName->Set(attempt.Game);
  SetReward(card.CommonReward);
  The<MiniGameInitializer>().StartActionPoints = card.StartActionPoints;
  auto& match3 = The<match3earlier::GlobalCtx>();
  match3.MovesCount = card.MovesCount;
  match3.GlintraRewardResourcesForLvl = card.BonusGlintraReward.Resources;
}

void MiniGameTovnikMediator::Begin(const StartGameAction& startGameAction, std::optional<int> level) {
  TryInvoke(startGameAction, level);
  _gameStarted.OnNextEach();
}

Task<bool> MiniGameTovnikMediator::SavePassedLevel(std::string gameName, int passedLevel,
                                                   std::function<void()> onComplete) {
  bool isSaved = true;
  if (MeetBackend()) {
    Match3Level.Set(passedLevel);
    if (_attempt) _attempt->IsOpen = false;
    // What was promised isn't paid yet.
    SetReward({});
    isSaved = co_await Await(ReportWin(gameName, passedLevel, _attempt));
  } else {
    MiniGameScoreData::SessionResources.Add(CommonResForLvl->Value());
  }
  TryInvoke(onComplete);
  co_return isSaved;
}

Task<bool> MiniGameTovnikMediator::ReportWin(std::string gameName, int level, Ref<LevelAttempt> attempt) {
  auto& cards = The<MiniGameInitializer>();
  int before = cards.CoinsSoFar();
  bool areTold = !_awaitsCoins;
  auto report = The<api::WinReports>().Report({gameName, level});
  _levelEnded.OnNextEach(true);
  auto answer = co_await report;
  if (!answer->Success) co_return false;
  auto reward = RewardIn(*answer);
  api::RewardParserUtils::SetDirtyByReward(reward);
  // An earlier answer may have got lost, and with it what was paid.
  if (reward.Resources == 0) The<api::ApiData>().Get<api::ResourcesParser>()->RequestAnew(api::Failures::Silent);
  // If the coins were told anew meanwhile, it may be among them.
  int missing = areTold ? before + reward.Resources - cards.CoinsSoFar() : reward.Resources;
  MiniGameScoreData::SessionResources.Add(std::max(0, std::min(missing, reward.Resources)));
  if (attempt == _attempt) SetReward(reward);
  co_return true;
}

Task<bool> MiniGameTovnikMediator::SendLevelFailed(std::function<void()> onComplete) {
  bool isSaved = true;
  if (MeetBackend() && _attempt && std::exchange(_attempt->IsOpen, false)) {
    isSaved = co_await Await(ReportFail(_attempt));
    if (isSaved) _levelEnded.OnNextEach(false);
  }
  TryInvoke(onComplete);
  co_return isSaved;
}

Task<bool> MiniGameTovnikMediator::ReportFail(Ref<LevelAttempt> attempt) {
  if (The<api::WinReports>().IsKept(attempt->Game, attempt->Level)) co_return true;
  auto response = co_await The<api::Api>().Get<api::ApiSendMiniGameFail>()->Execute({attempt->Game, attempt->Level});
  co_return response->Success;
}

Task<bool> MiniGameTovnikMediator::ReportLeft(Ref<LevelAttempt> attempt) {
  // The answer finds nobody to play it, and has it reported as lost.
  co_await attempt->Start;
  co_return true;
}

Task<bool> MiniGameTovnikMediator::Await(Task<bool> report) {
  std::erase_if(_reports, [](auto& earlier) { return earlier.IsDone(); });
  auto answer = _reports.emplace_back(Patiently(std::move(report)));
  co_return (co_await answer).value_or(false);
}

Task<> MiniGameTovnikMediator::WhenReported() {
  if (_attempt && _attempt->IsStarting()) co_await Patiently(_attempt->Start);
  co_await WhenAll(_reports);
}

void MiniGameTovnikMediator::ExitMiniGame(const std::string& gameName) {
  The<MessageBroker>().Publish(ExitGameMessage{gameName});
  if (IsEmulator->Value()) {
    The<SceneLoader>().Load(app::SceneNames::Emulator);
    return;
  }
  bool hasBackend = MeetBackend();
  auto left = std::exchange(_attempt, nullptr);
  if (hasBackend && left && left->IsStarting()) Await(ReportLeft(left));
  if (hasBackend && left && left->IsOpen) Await(ReportFail(left));
  TryInvoke(_exitMiniGameLoop);
}

Task<> MiniGameTovnikMediator::UpdateActionPointsData(std::function<void()> callback) {
  if (MeetBackend()) {
    co_await WhenReported();
    // Whatever it brings is taken over as it comes.
    co_await Patiently(api::Ask<api::ActionPointsParser>(false));
  }
  TryInvoke(callback);
}

void MiniGameTovnikMediator::SetActionPointsData(const api::ActionPointsData& data) {
  The<MiniGameInitializer>().SetEnergyTimes(data.IsInfinite, data.InfiniteInSecSinceStartup,
                                            data.NextPointRestoredInSecSinceStartup);
  ActionPoints->Set(data.CurrentAmount);
}

void MiniGameTovnikMediator::SetReward(const api::RewardData& reward) {
  CommonResForLvl->Set(reward.Resources);
  CommonExpForLvl->Set(reward.Experience);
  Boosters = api::Match3AvailableItemsData::ConvertToMatch3Boosters(reward.Match3Items);
}

bool MiniGameTovnikMediator::HasReward() const {
  return !Boosters.empty() || CommonResForLvl->Value() > 0 || CommonExpForLvl->Value() > 0;
}

std::optional<EndGameReward> MiniGameTovnikMediator::GetEndGameReward(const BoosterSprites& sprites) const {
  using enum EndGameReward::Kind;
  if (!Boosters.empty()) return EndGameReward{1, sprites.GetSprite(Boosters.begin()->first), Booster};
  if (int coins = CommonResForLvl->Value(); coins > 0) return EndGameReward{coins, sprites.Coin, Coins};
  if (int points = CommonExpForLvl->Value(); points > 0)
    return EndGameReward{points, sprites.Happiness, HappinessPoints};
  return {};
}

Task<> MiniGameTovnikMediator::ShowOnBoardingScreen(std::vector<int> pages, std::function<void()> callback) {
  co_await WaitUntil([this] { return MiniGameLoadingFinished->Value(); });
  bool isShown = false;
  LogFailures([&] {
    The<DialogueViewer>().Show(pages, "Tutorial", callback);
    isShown = true;
  });
  // A game without a tutorial is better than one that waits for its end.
  if (!isShown) TryInvoke(callback);
}

void MiniGameTovnikMediator::OpenNativeSubscriptionLanding() const {
  using namespace host;
  The<NativeBridgeInstance>().SendToNative<SubscriptionResponse>(
      NativeBridgeJsonBuilder::CreateTypeData(GameTypes::SUBSCRIPTION_PURCHASE_REQUEST),
      [](const SubscriptionResponse& answer) {
        if (ParseEnum<SubscriptionResults>(answer.Result) != SubscriptionResults::success) return;
        The<api::ApiData>().Get<api::GlintraPointsParser>()->ActivateGlintra();
        The<match3earlier::GlobalCtx>().HasNorvaneGlintra->Set(true);
      });
}

}  // namespace minigames::frame
