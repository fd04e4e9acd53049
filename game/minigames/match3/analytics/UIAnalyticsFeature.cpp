/*
 * Reports what the player does on the win and lose screens and when leaving the board.
 * SendScreenAnalytics picks the handler for the screen, which maps the action to its events and
 * returns whether there were any. Basic reads the counts of moves and boosters at the moment of
 * the call, and Full adds play time, energy, coins and shuffles to them. Analytics and Board are
 * used without a check and must be set.
 */
#include "game/minigames/match3/analytics/UIAnalyticsFeature.h"

#include "engine/base/Log.h"
#include "engine/frame/Calendar.h"
#include "game/analytics/typed/ITallyxAnalytics.h"
#include "game/analytics/typed/TallyxAnalytics.h"

namespace match3 {

// Play time counts from here, so the object has to be created when the level starts.
UIAnalyticsFeature::UIAnalyticsFeature(Ctx ctx) : _ctx(std::move(ctx)), _levelStart(The<Calendar>().UtcNow()) {}

void UIAnalyticsFeature::SendScreenAnalytics(ScreenType screen, ScreenAction action) const {
  // A handler returns false for an action without events, which then falls through to the warning,
  // as does any other screen.
  if (screen == ScreenType::WinScreen && SendOfWinScreen(action)) return;
  if (screen == ScreenType::LoseScreen && SendOfLoseScreen(action)) return;
  Log::Warning("[UIAnalyticsFeature] {} not implemented for {}", NameOf(action), NameOf(screen));
}

void UIAnalyticsFeature::SendBoardCloseClickedAnalytics() const {
  auto events = _ctx.Analytics->GetTallyx();
  events->MiniGamesGameBoardExitButtonClicked(_ctx.Level.AsParameters());
  events->MiniGamesMatch3BoardExitButtonClicked(Basic());
}

bool UIAnalyticsFeature::SendOfWinScreen(ScreenAction action) const {
  using enum ScreenAction;
  auto& events = *_ctx.Analytics->GetTallyx();
  // Takes the two events as a pair and returns true, so that each case below can send and report
  // success in one statement.
  auto send = [this](auto& generic, auto& own, const auto& values) {
    generic(_ctx.Level.AsParameters(), _ctx.LevelRewards);
    own(values);
    return true;
  };
  // A win adds the reward to the initial coins: 100 with a reward of 25 is reported as 125. The
  // lose screen reports the 100 alone.
  auto full = Full(_ctx.InitialUserCoins + _ctx.CoinsReward);
  switch (action) {
    case ScreenShow: return send(events.MiniGamesGameWinScreenShowed, events.MiniGamesMatch3WinScreenShowed, full);
    case ScreenHide: return send(events.MiniGamesGameWinScreenClosed, events.MiniGamesMatch3WinScreenClosed, full);
    case PlayLevelButtonClick:
      return send(events.MiniGamesGameWinScreenPlayButtonClicked, events.MiniGamesMatch3WinScreenPlayButtonClicked,
                  Basic());
    case QuitToTovnikButtonClick:
      return send(events.MiniGamesGameWinScreenTovnikButtonClicked, events.MiniGamesMatch3WinScreenTovnikButtonClicked,
                  full);
    case CrossButtonClick:
      return send(events.MiniGamesGameWinScreenExitButtonClicked, events.MiniGamesMatch3WinScreenExitButtonClicked,
                  full);
    // The win screen has no such event, so this ends in the warning.
    case BuyMovesButtonClick: break;
  }
  return false;
}

bool UIAnalyticsFeature::SendOfLoseScreen(ScreenAction action) const {
  using enum ScreenAction;
  auto& events = *_ctx.Analytics->GetTallyx();
  auto send = [this](auto& generic, auto& own, const auto& values) {
    generic(_ctx.Level.AsParameters());
    own(values);
    return true;
  };
  auto full = Full(_ctx.InitialUserCoins);
  switch (action) {
    case ScreenShow: return send(events.MiniGamesGameLoseScreenShowed, events.MiniGamesMatch3LoseScreenShowed, full);
    case ScreenHide: return send(events.MiniGamesGameLoseScreenClosed, events.MiniGamesMatch3LoseScreenClosed, full);
    case PlayLevelButtonClick:
      return send(events.MiniGamesGameLoseScreenPlayButtonClicked, events.MiniGamesMatch3LoseScreenPlayButtonClicked,
                  Basic());
    case QuitToTovnikButtonClick:
      return send(events.MiniGamesGameLoseScreenTovnikButtonClicked,
                  events.MiniGamesMatch3LoseScreenTovnikButtonClicked, full);
    case CrossButtonClick:
      return send(events.MiniGamesGameLoseScreenExitButtonClicked, events.MiniGamesMatch3LoseScreenExitButtonClicked,
                  full);
    // Has no counterpart among the events of all minigames, so it goes around send, which needs
    // both.
    case BuyMovesButtonClick: events.MiniGamesMatch3LoseScreenBuyMovesButtonClicked(Basic()); return true;
  }
  return false;
}

analytics::Match3Level UIAnalyticsFeature::Basic() const {
  // The values are read live from the channels, so send before anything resets them.
  auto& board = *_ctx.Board;
  return {
      .SessionId = _ctx.Level.SessionId,
      .Number = std::to_string(_ctx.Level.Number),
      .EnergyCost = _ctx.Level.EnergyCost,
      .MovesAvailable = board.MovesAvailable->Value(),
      .MovesSpent = board.MovesSpent->Value(),
      .ErasersAvailable = board.ErasersAvailable->Value(),
      .BrushesAvailable = board.BrushesAvailable->Value(),
      .HooksAvailable = board.HooksAvailable->Value(),
      .ErasersSpent = board.ErasersSpent->Value(),
      .BrushesSpent = board.BrushesSpent->Value(),
      .HooksSpent = board.HooksSpent->Value(),
  };
}

// Play time is rounded down to whole seconds: 89.9 seconds become 89. The caller supplies the
// coins, since they differ between a win and a loss.
analytics::Match3LevelEnd UIAnalyticsFeature::Full(int coinsAvailable) const {
  return {
      .Level = Basic(),
      .PlayTime = int(std::chrono::floor<std::chrono::seconds>(The<Calendar>().UtcNow() - _levelStart).count()),
      .EnergyAvailable = _ctx.UserActionPoints->Value(),
      .CoinsAvailable = coinsAvailable,
      .Shuffles = _ctx.Board->ShufflesCount->Value(),
  };
}

}  // namespace match3
