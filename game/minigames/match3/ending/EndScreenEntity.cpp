/*
 * Takes the end of a level from the ShowEndScreen command to the screen that answers it. The
 * constructor builds the canvas and the screens; End reports the result, fetches the amounts, and
 * shows one screen. A win that wasn't saved goes on in CountLateCoins, which waits until it is.
 * End looks at IsDisposed after its waits, since the player may have left meanwhile.
 */
#include "game/minigames/match3/ending/EndScreenEntity.h"

#include "engine/files/Preferences.h"
#include "engine/scene/Instantiate.h"
#include "engine/tasks/Combine.h"
#include "engine/tasks/Waits.h"
#include "game/api/minigames/WinReports.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/minigames/match3/ending/EndBubbles.h"
#include "game/minigames/match3/ending/LoseScreen.h"
#include "game/minigames/match3/ending/WinScreen.h"
#include "game/minigames/match3/screens/UIFeature.h"
#include "game/minigames/match3/screens/WaitingSign.h"

namespace match3 {

EndScreenEntity::EndScreenEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  auto canvas = Instantiate(_ctx.EndScreenConfig->Canvas);
  _waiting = Instantiate(_ctx.EndScreenConfig->Waiting, &canvas->GetTransform());
  _uiFeature = AddTo(this, New<UIFeature>({.ScreensParent = &canvas->GetTransform(),
                                           .SendScreenAnalytics = _ctx.SendScreenAnalytics}));
  CreateScreens();
  // Subscribed last, because End needs the screens and the waiting sign.
  AddTo(this, _ctx.ShowEndScreen->Subscribe([this](bool isWin) { End(isWin); }));
}

// The screens stay until the scene goes, but their buttons do nothing once this has ended.
void EndScreenEntity::CreateScreens() {
  auto& config = *_ctx.EndScreenConfig;
  EndScreenCtx shared{
      .LevelNumber = _ctx.LevelNumber,
      .StartActionPoints = _ctx.StartActionPoints,
      .UserCoins = _ctx.UserCoins,
      .UserActionPoints = _ctx.UserActionPoints,
      .GameEnded = OnBehalfOf(this, [this](int level, bool isWin) { TryInvoke(_ctx.GameEnded, level, isWin); }),
      .Exit = OnBehalfOf(this, [this] { TryInvoke(_ctx.Exit); }),
      .SendScreenAnalytics = OnBehalfOf(
          this, [this](ScreenType type, ScreenAction action) { TryInvoke(_ctx.SendScreenAnalytics, type, action); })};
  // The loss screen follows once this bubble has gone.
  _uiFeature->AddScreen(config.FirstLooseDialogueBubble, true)->Init(OnBehalfOf(this, [this] {
    _uiFeature->ShowScreenOnlyOne(LoseScreen::Type);
  }));
  _uiFeature->AddScreen(config.LoseScreen, true)->Init(shared);
  _winScreen = _uiFeature->AddScreen(config.WinScreen, true);
  _winScreen->Init(shared, _ctx.IsRandom);
}

Task<> EndScreenEntity::End(bool isWin) {
  // For the board to leave the screen; and longer than that and a usual answer take together.
  constexpr float Pause = 2, Patience = 3;
  // Counted from here, so the sign appears only if saving and fetching together outlast 3 seconds.
  // When the answers are quick, the pause of 2 seconds ends first and the sign is never seen.
  _waiting->ShowAfter(Patience);
  bool isSaved = false;
  if (isWin) {
    isSaved = co_await TryInvoke(_ctx.SaveCompletedLevel, _ctx.LevelNumber);
  } else {
    co_await TryInvoke(_ctx.HandleLevelFailed);
  }
  if (IsDisposed()) co_return;
  // Asked only once the result has been reported, so the amounts can include what the win paid.
  auto coinsTask = _ctx.GetCurrentCoinsTask();
  // The pause runs alongside the requests: answers after 0.5 seconds still make 2 seconds, answers
  // after 2.5 make 2.5.
  auto [coins, actionPoints] = co_await WhenAll(coinsTask, _ctx.GetCurrentActionPointsTask(), Delay(Pause));
  if (IsDisposed()) co_return;
  _waiting->Hide();
  // Both are set before a screen is shown, so none opens with the amounts from before.
  _ctx.UserActionPoints->Set(actionPoints);
  _ctx.UserCoins->Set(coins);

  // Without a value the win screen shows no reward.
  _winScreen->SetCoinsReward(isSaved ? std::optional(_ctx.CoinsReward) : std::nullopt);
  // Until the key is stored, a loss brings the dialogue first. The choice is made for a win too,
  // but not used.
  auto afterLoss =
      The<Preferences>().Has(LoseScreen::FirstLooseKey) ? LoseScreen::Type : FirstLooseDialogueBubble::Type;
  _uiFeature->ShowScreenOnlyOne(isWin ? WinScreen::Type : afterLoss);
  if (isWin && !isSaved) co_return co_await CountLateCoins();
  // A loss ends here, as isSaved was never set.
  if (!isSaved) co_return;
  TryInvoke(_ctx.RewardShown);
  TryInvoke(_ctx.IncreaseLevel);
}

// The screen says by itself that the win has arrived.
Task<> EndScreenEntity::CountLateCoins() {
  // Until all who ask have noticed that the network is back.
  constexpr float Moment = 1;
  // Waits without a limit; the outcome comes from the shared reports, not from this entity.
  co_await WaitUntil([] { return The<api::WinReports>().Latest->Value() == api::WinReports::Outcome::Saved; });
  co_await Delay(Moment);
  int coins = co_await _ctx.GetCurrentCoinsTask();
  if (IsDisposed()) co_return;
  _ctx.UserCoins->Set(coins);
  _winScreen->Resources->AnimateCurrencyValue(data::GameCurrencyType::COINS, coins);
}

}  // namespace match3
