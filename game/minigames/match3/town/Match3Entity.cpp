/*
 * Brings together the player's purse, the end screens and the analytics of one level, and reports
 * its win. The purse is asked for first, and what comes back feeds the analytics and then the
 * screens. The end of the level goes through _isWin, which stays empty until the board has told
 * the result. A win can be reported from three sides: the end of the level, a change of pause, and
 * disposal. They all meet in ReportWin, which lets just the first one through.
 */
#include "game/minigames/match3/town/Match3Entity.h"

#include "engine/data/Records.h"
#include "engine/host/Application.h"
#include "engine/tasks/Combine.h"
#include "game/analytics/counts/AnalyticsExtensions.h"
#include "game/api/minigames/WinReports.h"
#include "game/config/game/GameConfig.h"
#include "game/minigames/match3/ending/EndScreenEntity.h"

namespace match3 {

Match3Entity::Match3Entity(Ctx ctx)
    : _ctx(std::move(ctx)),
      _coinsReward(_ctx.Game.Backend->GetCoinsReward()),
      _levelRewards(ToJson(analytics::ToAnalyticsDictionary(_ctx.Game.Backend->LevelStatus().CompositeReward))) {
  AddTo(this, _ctx.ShowEndScreen.Subscribe([this](bool isWin) {
    // At once, as the player may leave before the screens are ready.
    if (isWin) ReportWin();
    // Comes after the report, since a win card takes _winReport.value(), which throws while that
    // is empty. From here on ReportDecidedWin does nothing either, whether the level was won or
    // lost.
    _isWin->Set(isWin);
  }));
  // Who puts the game away may never come back.
  AddTo(this, The<Application>().PauseChanged().Subscribe([this] { ReportDecidedWin(); }));
}

Task<> Match3Entity::Init() {
  auto& backend = *_ctx.Game.Backend;
  // Both are asked together, so the wait is that of the slower one.
  auto [coins, energy] = co_await WhenAll(backend.GetCurrentCoins(), backend.GetCurrentActionPoints());
  // The player may have left during the wait, and nothing should be added to a disposed entity.
  if (IsDisposed()) co_return;
  auto actionPoints = AddTo(this, New<Property<int>>(energy));
  // The analytics shares the property of the action points with the screens, but gets the coins as
  // a plain number, the amount before the reward. It has to exist before the screens, which report
  // through it.
  AddAnalytics(actionPoints, coins);
  AddEndScreens(actionPoints, AddTo(this, New<Property<int>>(coins)));
}

void Match3Entity::AddAnalytics(const Ref<Property<int>>& actionPoints, int coins) {
  _uiAnalyticsFeature = AddTo(this, New<UIAnalyticsFeature>({
                                        .Level = _ctx.Level,
                                        .Analytics = _ctx.Game.TallyxAnalytics,
                                        .Board = _ctx.Board,
                                        .UserActionPoints = actionPoints,
                                        .CoinsReward = _coinsReward,
                                        .InitialUserCoins = coins,
                                        .LevelRewards = _levelRewards,
                                    }));
  AddTo(this,
        _ctx.CloseButtonClicked.Subscribe([this](std::optional<bool> isWin) { SendAnalyticsCloseButton(isWin); }));
}

void Match3Entity::AddEndScreens(const Ref<Property<int>>& actionPoints, const Ref<Property<int>>& coins) {
  // The lambdas below hold the backend itself, so asking it doesn't go through this entity.
  auto backend = _ctx.Game.Backend;
  auto show = AddTo(this, New<Command<bool>>());
  auto report = [this](ScreenType screen, ScreenAction action) {
    _uiAnalyticsFeature->SendScreenAnalytics(screen, action);
  };
  AddTo(this, New<EndScreenEntity>({
                  .ShowEndScreen = show,
                  .EndScreenConfig = _ctx.Game.EndScreenConfig,
                  .LevelNumber = _ctx.Level.Number,
                  .StartActionPoints = _ctx.Level.EnergyCost,
                  .CoinsReward = _coinsReward,
                  .UserCoins = coins,
                  .UserActionPoints = actionPoints,
                  .GetCurrentActionPointsTask = [backend] { return backend->GetCurrentActionPoints(); },
                  .GetCurrentCoinsTask = [backend] { return backend->GetCurrentCoins(); },
                  .GameEnded = [playOn = _ctx.Game.GameEnded](int, bool) { playOn(); },
                  .Exit = _ctx.Game.Quit,
                  .SendScreenAnalytics = OnBehalfOf(this, report),
                  .SaveCompletedLevel = [this](int) { return _winReport.value(); },
                  .HandleLevelFailed = [backend] { return backend->HandleLevelFailed(); },
                  .RewardShown = [this] { The<api::WinReports>().RewardShown(BusinessId, _ctx.Level.Number); },
                  .IncreaseLevel = _ctx.IncreaseLevel,
                  .IsRandom = [backend] { return backend->IsRandomLevel(); },
              }));
  AddTo(this, _isWin->Subscribe([show](std::optional<bool> isWin) {
    // Empty means that the level is still running, so there is no card to show.
    if (isWin) show->Execute(*isWin);
  }));
}

void Match3Entity::ReportWin() {
  // The task is kept, so that whoever asks later waits for the same report. If a pause has already
  // reported level 4, the end screen's call finds it here and sends nothing more.
  if (!_winReport) _winReport = _ctx.Game.Backend->HandleLevelSuccess(_ctx.Level.Number);
}

void Match3Entity::ReportDecidedWin() {
  // The negation asks whether there is a result at all, not whether it is a win: a loss is a value
  // too, and ends this. With no result and 0 goals left the win is certain, though the board
  // hasn't announced it.
  bool isUntold = !_isWin->Value() && _ctx.Board->GoalsLeft == 0;
  if (isUntold && config::GameConfig::Instance()) ReportWin();
}

void Match3Entity::SendAnalyticsCloseButton(std::optional<bool> isWin) const {
  // Without a result the cross was pressed on the running board, otherwise on the card of a win or
  // a loss.
  if (!isWin) return _uiAnalyticsFeature->SendBoardCloseClickedAnalytics();
  _uiAnalyticsFeature->SendScreenAnalytics(*isWin ? ScreenType::WinScreen : ScreenType::LoseScreen,
                                           ScreenAction::CrossButtonClick);
}

}  // namespace match3
