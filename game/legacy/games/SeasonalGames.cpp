#include "game/legacy/games/SeasonalGames.h"

#include "engine/frame/Calendar.h"
#include "engine/tasks/Combine.h"
#include "engine/tasks/IgnoreFailure.h"
#include "game/api/endpoints/SeasonalRequests.h"
#include "game/api/minigames/MiniGameDataParser.h"
#include "game/api/parsers/ParsedDataAggregator.h"
#include "game/api/player/ActionPointsParser.h"
#include "game/api/requests/Api.h"
#include "game/core/graph/StateMachine.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/core/time/TimeScaler.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/menus/AnswerWait.h"
#include "game/legacy/seasons/ReachedTargets.h"
#include "game/legacy/seasons/SeasonalEventsController.h"
#include "game/legacy/seasons/screens/SeasonalPopupUI.h"
#include "game/minigames/frame/events/EventGameLevel.h"
#include "game/minigames/frame/levels/MinigameNames.h"
#include "game/minigames/frame/levels/Scores.h"
#include "game/minigames/frame/mediator/MiniGameTovnikMediator.h"
#include "game/minigames/frame/visit/GameEventAnalytics.h"
#include "game/ui/zorvik/screens/base/ZorvikScreen.h"

namespace legacy {

using namespace minigames::frame;
using core::graph::StateMachine;
using ui::zorvik::ZorvikScreen;
namespace Names = minigames::frame::MinigameNames;

namespace {

// By the season's landing. The others have something else to do than a game, and lead there themselves.
std::string GameOf(const std::string& landing) {
  if (Names::IsStackMiniGame(landing)) return std::string(Names::Stack);
  if (landing == Names::ForSeasonalEvents::Birthday) return std::string(Names::Merge);
  return std::ranges::count(std::array{Names::Cabbo, Names::Munchet, Names::Pantrix}, landing) ? landing : "";
}

// Whether the game itself keeps the score.
bool IsScored(const std::optional<SeasonalEventCtx>& season) {
  if (!season || !season->EventState) return false;
  auto target = CurrentTarget(*season->EventState);
  return target && !target->Levels().empty();
}

// Of the level that was just won.
int ScoreFor(const IEventState& season, int ownScore) {
  if (Names::IsStackMiniGame(season.MiniGameId())) return ownScore;
  auto config = CurrentLevel(season)->GetConfig<PointsEventGameLevelConfig>();
  return config ? config->PointsAwarded : 0;
}

// A win at a target that takes no more points is for the next one, which may have opened meanwhile.
Task<> Count(SeasonalEventCtx played, Ref<MiniGamesActions> actions) {
  auto season = played.EventState;
  // The next level may be won before there is an answer.
  int ownScore = MiniGameScoreData::Last.Get();
  auto next = NextTarget(*season);
  bool isClosed = next && next->Status() == EventTargetStatus::Unavailable;
  if (isClosed && The<Calendar>().UtcNow() >= next->OpeningDateTime()) co_await IgnoreFailure(season->UpdateEvent());
  if (!IsScored(played)) co_return;
  int score = ScoreFor(*season, ownScore);
  // The score is stored with the level that comes next.
  season->UpdateGameLevel(CurrentTarget(*season)->CurrentGameLevelIndex() + 1);
  season->AddScore(score);
  co_await FinishReachedTargets(season, actions);
}

void TellOfMissingEnergy(const SeasonalEventCtx& season) {
  constexpr int NoEnergy = 7;
  TheSeasonalScreen<BaseSeasonalPopupUI>(season.LandingId, season.SeasonalBusinessId)->Tell({NoEnergy}, "InGame");
}

}  // namespace

SeasonalGames::SeasonalGames(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.Seasons->MiniGamesActions->RunGame->Subscribe([this](const std::string& id) { Run(id); }));
  auto finish = The<api::Api>().Get<api::ApiPostSeasonalFinishLevel>();
  AddTo(this, finish->Callback().Subscribe(
                  [this](auto& response) { _lostAnswers = response->Success ? 0 : _lostAnswers + 1; }));
  auto& mediator = The<MiniGameTovnikMediator>();
  AddTo(this, mediator.GameStarted().Subscribe([this] {
    if (IsScored(_season)) GameEventAnalytics(_season->EventState).SendGameStart();
  }));
  AddTo(this, mediator.LevelEnded().Subscribe([this](bool isWon) { OnLevelEnded(isWon); }));
}

void SeasonalGames::Run(const std::string& seasonalBusinessId) {
  auto seasons = _ctx.Seasons->SeasonalCtxColl();
  auto season = std::ranges::find(*seasons, seasonalBusinessId, &SeasonalEventCtx::SeasonalBusinessId);
  if (season == seasons->end() || !season->IsEventAvailable->Value()) return;
  std::string game = GameOf(season->LandingId);
  if (game.empty()) return;
  StartIfAffordable(*season, game, OnBehalfOf(this, [this, game, season = *season] {
    The<core::TimeScaler>().Play();
    if (!TryInvoke(_ctx.StartGame, game)) return;
    _season = season;
    // What the last target has brought isn't shown behind the clouds, but when the player is back. Nor does a finger
    // that pulls at the season's sheet lead to the town.
    StateMachine::ChangeState("Idle");
    ZorvikScreen::LockInput();
  }));
}

void SeasonalGames::StartIfAffordable(const SeasonalEventCtx& season, const std::string& game,
                                      std::function<void()> start) {
  if (game == Names::Merge) return start();
  auto answered = WaitForAnswerOnMenu();
  auto data = New<api::ParsedDataAggregator>();
  data->Add<api::ActionPointsParser>(false).Add<api::MiniGameDataParser>(true, {game});
  auto decide = [=, this, start = std::move(start), ask = ++_asked, step = StateMachine::StepsTaken()] {
    answered.Complete();
    bool isLeaving = ZorvikScreen::IsInputLocked();
    if (ask != _asked || step != StateMachine::StepsTaken() || isLeaving) return;
    auto energy = data->DataOf<api::ActionPointsParser>();
    auto card = data->DataOf<api::MiniGameDataParser>();
    if (!energy || !card) return;
    bool canPay = energy->IsInfinite || energy->CurrentAmount >= card->StartActionPoints;
    canPay ? start() : TellOfMissingEnergy(season);
  };
  data->Aggregate(OnBehalfOf(this, decide), [answered] { TellOfNoAnswer(answered); });
}

void SeasonalGames::OnLevelEnded(bool isWon) {
  if (!IsScored(_season)) return;
  GameEventAnalytics(_season->EventState).SendGameFinish(isWon, "", "");
  if (isWon) _finishing = Count(*_season, _ctx.Seasons->MiniGamesActions);
}

Task<> SeasonalGames::Quit() {
  constexpr float Patience = 15;
  // One answer may get lost. After two, the servers are away.
  auto areAway = [this] { return _lostAnswers > 1; };
  if (!_finishing.IsDone()) co_await WhenAny(_finishing, WaitUntil(areAway), Delay(Patience, TimeKind::Real));
  if (IsDisposed()) co_return;
  if (IsScored(_season)) GameEventAnalytics(_season->EventState).SendGameQuit();
  auto season = std::exchange(_season, {});
  _ctx.Seasons->MiniGamesActions->QuitGame->Execute(season ? std::optional(season->SeasonalBusinessId) : std::nullopt);
}

}  // namespace legacy
