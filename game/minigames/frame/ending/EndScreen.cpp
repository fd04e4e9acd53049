/*
 * Keeps the button, the warning and the coins in step with the player's energy and resources. Open
 * brings the screen up after a level, and UpdateUI then runs again on each signal that OnEnable
 * subscribes to. How the button looks is left to ShowContinue of the derived screen.
 */
#include "game/minigames/frame/ending/EndScreen.h"

#include "engine/scene/Register.h"
#include "game/api/parsers/ApiData.h"
#include "game/api/player/ActionPointsParser.h"
#include "game/api/player/ResourcesParser.h"
#include "game/core/ext/RoundOff.h"
#include "game/minigames/frame/levels/MiniGameInitializer.h"
#include "game/minigames/frame/mediator/MiniGameTovnikMediator.h"
#include "game/minigames/frame/reports/Analytics.h"

namespace minigames::frame {

// A derived screen that overrides this has to call it, or these references stay unbound.
void EndScreen::Fields(engine::Fields& f) {
  f("Elements", Elements);
  f("Continue", Continue);
  f("Exit", Exit);
  f("Energy", Energy);
  f("Coins", Coins);
  f("WarningMessage", WarningMessage);
  f("Refusal", Refusal);
}

void EndScreen::OnEnable() {
  AddUntilDisabled(The<MiniGameTovnikMediator>().ActionPoints->Subscribe([this] { UpdateUI(); }));
  AddUntilDisabled(The<MiniGameInitializer>().IsEnergyInfinite->Changes().Subscribe([this] { UpdateUI(); }));
  // When the time of infinite energy runs out, the amount of energy hasn't changed, so this needs
  // a signal of its own.
  AddUntilDisabled(Energy->InfiniteEnergyEnded().Subscribe([this] { UpdateUI(); }));
  AddUntilDisabled(The<api::ApiData>().Get<api::ResourcesParser>()->DataChanged().Subscribe([this] { UpdateUI(); }));
}

void EndScreen::Open(bool isWin) {
  // Energy may have returned while the level was played.
  The<api::ApiData>().Get<api::ActionPointsParser>()->RecalculateLocalData();
  The<Analytics>().FinishLevel(isWin);
  // Clears what an earlier level may have left, as the same screen can be opened again.
  ShowRefusal(false);
  Elements->SetActive(true);
  UpdateUI();
}

void EndScreen::UpdateUI() {
  auto& game = The<MiniGameInitializer>();
  bool hasEnergy = The<MiniGameTovnikMediator>().ActionPoints->Value() >= game.StartActionPoints;
  // At a price of 1, a player with 0 energy can go on only while energy is infinite; otherwise the
  // button sleeps and the warning shows.
  bool canPay = hasEnergy || game.IsEnergyInfiniteNow();
  ShowContinue(canPay, game.StartActionPoints);
  WarningMessage->SetActive(!canPay);
  constexpr Rounding Short{.Min = 100'000, .Max = 10'000'000, .MaxRound = "999k+"};
  Coins->SetText(RoundOff(game.CoinsSoFar(), Short));
}

}  // namespace minigames::frame
