/*
 * Shows both balances, sets up the play button by comparing the action points the player has with
 * those a start takes, and passes clicks on to the callbacks in the context. A derived screen
 * fills the context before it calls Open, since Open reads the balances through it.
 */
#include "game/minigames/match3/ending/ResultScreen.h"

#include "game/core/invoke/TryInvoke.h"

namespace match3 {

void ResultScreen::Fields(engine::Fields& f) {
  f("PlayButton", PlayButton);
  f("QuitButton", QuitButton);
  f("Resources", Resources);
}

void ResultScreen::OnEnable() {
  Bind(PlayButton->Button, [this] { PlayOn(); });
  Bind(QuitButton, [this] { Quit(); });
}

void ResultScreen::Open(int coins) {
  Owner().SetActive(true);
  Resources->SetCurrencyValues(coins, _ctx.UserActionPoints->Value());
  PlayButton->Setup(_ctx.UserActionPoints->Value(), _ctx.StartActionPoints);
}

Task<> ResultScreen::Hide() {
  Owner().SetActive(false);
  return Task<>::Done();
}

void ResultScreen::PlayOn() {
  TryInvoke(_ctx.SendScreenAnalytics, _type, ScreenAction::PlayLevelButtonClick);
  // The result is told by the screen's own type, so playing on from the win screen reports true
  // and from the lose screen false.
  TryInvoke(_ctx.GameEnded, _ctx.LevelNumber, _type == ScreenType::WinScreen);
}

void ResultScreen::Quit() {
  TryInvoke(_ctx.SendScreenAnalytics, _type, ScreenAction::QuitToTovnikButtonClick);
  TryInvoke(_ctx.Exit);
}

}  // namespace match3
