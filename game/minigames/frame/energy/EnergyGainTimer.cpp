/*
 * Runs one countdown at a time to the moment of the next point. When it ends, the points are
 * recalculated, listeners are told, and the timer starts over if it is still running, so it goes
 * from point to point until none is expected.
 */
#include "game/minigames/frame/energy/EnergyGainTimer.h"

#include "engine/frame/Clock.h"
#include "engine/scene/Register.h"
#include "game/api/player/ActionPointsParser.h"
#include "game/minigames/frame/energy/Countdown.h"
#include "game/minigames/frame/levels/MiniGameInitializer.h"

namespace minigames::frame {

COMPONENT(EnergyGainTimer)

void EnergyGainTimer::Fields(engine::Fields& f) {
  f("Timer", Timer);
  f("Background", Background);
}

void EnergyGainTimer::ActivateTimer() {
  auto& game = The<MiniGameInitializer>();
  double nextPoint = game.NextPointRestoredInSecSinceStartup;
  bool isExpected = nextPoint > The<Clock>().RealTime() && !game.IsEnergyInfiniteNow();
  Show(isExpected);
  _countdown->Set(isExpected ? New<Countdown>({.Moment = nextPoint,
                                               .Tick = [this](const std::string& left) { Timer->SetText(left); },
                                               .Completed = [this] { Complete(); }})
                             : nullptr);
}

void EnergyGainTimer::Show(bool isShown) {
  Timer->Owner().SetActive(isShown);
  Background->SetActive(isShown);
}

void EnergyGainTimer::Complete() {
  // Comes first, because it moves the next point's moment on. With the old one, by now past, the
  // timer would just be hidden.
  The<api::ApiData>().Get<api::ActionPointsParser>()->RecalculateLocalData();
  _completed.OnNext();
  // The next one may be on its way.
  if (IsRunning()) ActivateTimer();
}

}  // namespace minigames::frame
