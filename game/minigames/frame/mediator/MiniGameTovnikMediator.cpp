#include "game/minigames/frame/mediator/MiniGameTovnikMediator.h"

#include "engine/assets/SceneLoader.h"
#include "engine/net/Network.h"
#include "engine/streams/MessageBroker.h"
#include "engine/tasks/Combine.h"
#include "game/api/boosters/Match3ItemsParser.h"
#include "game/api/minigames/MiniGameDataParser.h"
#include "game/api/minigames/MiniGameSuccessLevelParser.h"
#include "game/api/player/ActionPointsParser.h"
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

// What a parser has to tell, or nothing when it can't.
template <class TParser, class... Args>
Task<std::optional<typename TParser::Record>> Ask(bool isForced, Args... args) {
  using Answer = std::optional<typename TParser::Record>;
  CompletionSource<Answer> answered;
  auto answer = [answered](const Answer& data, bool isSuccess) { answered.Complete(isSuccess ? data : Answer()); };
  The<api::ApiData>().Get<TParser>()->AggregateData(isForced, args..., answer);
  return answered.GetTask();
}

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

}  // namespace

bool MiniGameTovnikMediator::MeetBackend() {
  auto player = config::GameConfig::Instance();
  if (player != _player.Lock()) {
    ForgetPlayer();
    _player = player;
    if (player) {
      _energyChanges->Set(The<api::ApiData>().Get<api::ActionPointsParser>()->DataChanged().Subscribe(
          [this](const api::ActionPointsData& data) { SetActionPointsData(data); }));
    }
  }
  return player && !IsEmulator->Value();
}

void MiniGameTovnikMediator::ForgetPlayer() {
  ++_turn;
  _starting = {};
  _reports.clear();
  _isStartedAhead = _currGameActive = false;
  _currGameLvl = 0;
  CurrGameName->Set("");
  SetReward({});
  SetActionPointsData({});
}

Task<LevelStart> MiniGameTovnikMediator::StartAhead(std::string gameName) {
  if (!MeetBackend()) co_return LevelStart::Started;
  // The town has gone on since the last visit.
  The<api::ApiData>().SetDirty<api::ActionPointsParser>();
  AskForCoins();
  auto start = co_await PayForLevel(gameName);
  _isStartedAhead = start == LevelStart::Started;
  if (_isStartedAhead) _gameStarted.OnNextEach();
  co_return start;
}

// They are first shown at the end of a level, so nobody waits for them.
Task<> MiniGameTovnikMediator::AskForCoins() {
  The<MiniGameInitializer>().ResourcesCount = 0;
  auto answer = co_await Patiently(Ask<api::ResourcesParser>(true));
  if (auto coins = answer.value_or(std::nullopt)) The<MiniGameInitializer>().ResourcesCount = coins->ResourcesAmount;
}

Task<LevelStart> MiniGameTovnikMediator::StartNewLevel(std::string gameName, StartGameAction startGameAction) {
  if (BeginTutorialLevel(gameName)) {
    Begin(startGameAction, {});
    co_return LevelStart::Started;
  }
  if (!MeetBackend()) {
    int turn = ++_turn;
    co_await DelayFrames(1);
    if (turn == _turn) Begin(startGameAction, {});
    co_return LevelStart::Started;
  }
  if (IsStarting()) co_return (co_await Patiently(_starting)).value_or(LevelStart::Refused);

  bool isPaid = std::exchange(_isStartedAhead, false) && _currGameActive && CurrGameName->Value() == gameName;
  if (isPaid) {
    TryInvoke(startGameAction, _currGameLvl);
    co_return LevelStart::Started;
  }
  auto start = co_await PayForLevel(gameName);
  if (start == LevelStart::Started) Begin(startGameAction, _currGameLvl);
  co_return start;
}

bool MiniGameTovnikMediator::BeginTutorialLevel(std::string_view gameName) {
  if (gameName != MinigameNames::Match || !The<TutorialFlow>().PlayingTutorial || IsTest->Value()) return false;
  constexpr int Coins = 50;
  The<match3earlier::GlobalCtx>().HasNorvaneGlintra = false;
  SetReward({.Resources = Coins});
  return true;
}

Task<LevelStart> MiniGameTovnikMediator::PayForLevel(std::string gameName) {
  int turn = _startingTurn = ++_turn;
  _starting = StartOnBackend(gameName, turn);
  auto start = co_await Patiently(_starting);
  if (!start && turn == _turn) {
    // An answer that still comes is too late.
    ++_turn;
    _starting = {};
  }
  co_return start.value_or(LevelStart::Refused);
}

Task<LevelStart> MiniGameTovnikMediator::StartOnBackend(std::string gameName, int turn) {
  // Before it knows of a win, the backend would tell the same level again.
  co_await Patiently(WhenAll(_reports));
  auto [energy, card] = co_await WhenAll(Ask<api::ActionPointsParser>(false),
                                         Ask<api::MiniGameDataParser>(true, api::RequestMiniGame{gameName}));
  bool isLocked = !card || card->Status == data::MiniGameLockStatus::LOCKED;
  if (!energy || isLocked || turn != _turn) co_return LevelStart::Refused;
  int cost = card->StartActionPoints;
  if (energy->CurrentAmount < cost && !energy->IsInfinite) co_return LevelStart::NoEnergy;

  TakeLevel(gameName, *card);
  int level = _currGameLvl;
  auto response = co_await The<api::Api>().Get<api::ApiStartMiniGame>()->Execute({gameName, level});
  if (!response->Success) co_return LevelStart::Refused;
  The<api::ApiData>().Get<api::ActionPointsParser>()->AddActionPoints(-cost);
  if (turn != _turn) {
    Await(ReportFail(gameName, level));
    co_return LevelStart::Refused;
  }
  _currGameActive = true;
  if (gameName == MinigameNames::Match) {
    auto items = co_await Ask<api::Match3ItemsParser>(false);
    if (items && turn == _turn) Boosters = items->AvailableItems;
  }
  co_return turn == _turn ? LevelStart::Started : LevelStart::Refused;
}

void MiniGameTovnikMediator::TakeLevel(const std::string& gameName, const api::GameCardData& card) {
  CurrGameName->Set(gameName);
  _currGameLvl = card.CurrentLevel;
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
    _currGameActive = false;
    // What was promised isn't paid yet.
    SetReward({});
    isSaved = co_await Await(ReportWin(gameName, passedLevel, _turn));
  }
  TryInvoke(onComplete);
  co_return isSaved;
}

Task<bool> MiniGameTovnikMediator::ReportWin(std::string gameName, int level, int turn) {
  // Without a network, the parser would ask nobody.
  auto player = config::GameConfig::Instance();
  co_await WaitUntil([] { return The<Network>().IsReachable(); });
  if (player != config::GameConfig::Instance()) co_return false;
  auto reward = co_await Ask<api::MiniGameSuccessLevelParser>(true, api::RequestEndMiniGame{gameName, level});
  if (!reward) co_return false;
  api::RewardParserUtils::SetDirtyByReward(*reward);
  if (turn == _turn) SetReward(*reward);
  _levelEnded.OnNextEach(true);
  co_return true;
}

Task<bool> MiniGameTovnikMediator::SendLevelFailed(std::function<void()> onComplete) {
  bool isSaved = true;
  if (MeetBackend() && !CurrGameName->Value().empty()) {
    _currGameActive = false;
    isSaved = co_await Await(ReportFail(CurrGameName->Value(), _currGameLvl));
    if (isSaved) _levelEnded.OnNextEach(false);
  }
  TryInvoke(onComplete);
  co_return isSaved;
}

Task<bool> MiniGameTovnikMediator::ReportFail(std::string gameName, int level) {
  auto response = co_await The<api::Api>().Get<api::ApiSendMiniGameFail>()->Execute({gameName, level});
  co_return response->Success;
}

Task<bool> MiniGameTovnikMediator::Await(Task<bool> report) {
  std::erase_if(_reports, [](auto& earlier) { return earlier.IsDone(); });
  _reports.push_back(report);
  co_return (co_await Patiently(report)).value_or(false);
}

Task<> MiniGameTovnikMediator::WhenReported() {
  // A start that the player hasn't waited for is reported as failed, once it is answered.
  if (_starting) co_await Patiently(_starting);
  co_await Patiently(WhenAll(_reports));
}

void MiniGameTovnikMediator::ExitMiniGame(const std::string& gameName) {
  The<MessageBroker>().Publish(ExitGameMessage{gameName});
  if (IsEmulator->Value()) {
    The<SceneLoader>().Load(app::SceneNames::Emulator);
    return;
  }
  // A start that is still under way has nobody left to play it.
  ++_turn;
  _isStartedAhead = false;
  if (MeetBackend() && std::exchange(_currGameActive, false)) Await(ReportFail(gameName, _currGameLvl));
  TryInvoke(_exitMiniGameLoop);
}

Task<> MiniGameTovnikMediator::UpdateActionPointsData(std::function<void()> callback) {
  if (MeetBackend()) {
    co_await WhenReported();
    // Whatever it brings is taken over as it comes.
    co_await Patiently(Ask<api::ActionPointsParser>(false));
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
  The<NativeBridgeInstance>().SendToNative(
      NativeBridgeJsonBuilder::CreateTypeData(GameTypes::SUBSCRIPTION_PURCHASE_REQUEST));
}

}  // namespace minigames::frame
