/*
 * Keeps the number of energy points and the state of infinite energy on screen for as long as it
 * is enabled. Two subscriptions drive the display, one for the amount and one for the infinite
 * flag, and a third looks once a real second for a point that is due. While energy is infinite, a
 * countdown writes the time left, and at its end the state is worked out again.
 */
#include "game/minigames/frame/energy/EnergyCounter.h"

#include "engine/scene/Register.h"
#include "engine/streams/Timers.h"
#include "game/api/parsers/ApiData.h"
#include "game/api/player/ActionPointsParser.h"
#include "game/core/ext/RoundOff.h"
#include "game/minigames/frame/energy/Countdown.h"
#include "game/minigames/frame/levels/MiniGameInitializer.h"
#include "game/minigames/frame/mediator/MiniGameTovnikMediator.h"

namespace minigames::frame {

COMPONENT(EnergyCounter)

void EnergyCounter::Fields(engine::Fields& f) {
  f("Amount", Amount);
  f("AmountColor", AmountColor);
  f("NoneLeftColor", NoneLeftColor);
  f("MainState", MainState);
  f("BoostedState", BoostedState);
  f("TimeLeft", TimeLeft);
}

void EnergyCounter::OnEnable() {
  AddUntilDisabled(The<MiniGameTovnikMediator>().ActionPoints->Subscribe([this](int amount) { ShowAmount(amount); }));
  AddUntilDisabled(The<MiniGameInitializer>().IsEnergyInfinite->Subscribe([this] { ShowState(); }));
  // A point that comes back is counted, also where nobody waits for it.
  AddUntilDisabled(Interval(1, TimeKind::Real).Subscribe([] {
    double next = The<MiniGameInitializer>().NextPointRestoredInSecSinceStartup;
    // 0 means that no point is on its way, so it must not pass for a moment long gone.
    bool isBack = next > 0 && next <= The<Clock>().RealTime();
    if (isBack) The<api::ApiData>().Get<api::ActionPointsParser>()->RecalculateLocalData();
  }));
}

void EnergyCounter::ShowAmount(int amount) {
  if (!Amount) return;
  constexpr Rounding Short{.Min = 1000, .Max = 10'000'000, .MaxRound = "999k+"};
  Amount->SetText(RoundOff(std::max(0, amount), Short));
  Amount->SetColor(amount > 0 ? AmountColor : NoneLeftColor);
}

void EnergyCounter::ShowState() {
  auto& game = The<MiniGameInitializer>();
  // Goes by the clock as well as the flag, which may still be set when the countdown ends.
  bool isInfinite = game.IsEnergyInfiniteNow();
  MainState->SetActive(!isInfinite);
  BoostedState->SetActive(isInfinite);
  if (!isInfinite) return _countdown->Set(nullptr);
  auto end = [this] {
    // The display comes first, so that listeners find it switched already.
    ShowState();
    _infiniteEnergyEnded.OnNext();
  };
  _countdown->Set(New<Countdown>({.Moment = game.InfiniteInSecSinceStartup,
                                  .Tick =
                                      [this](const std::string& left) {
                                        if (TimeLeft) TimeLeft->SetText(left);
                                      },
                                  .Completed = end}));
}

}  // namespace minigames::frame
