/*
 * Notes in the preferences that a loss has been shown, opens with the coin balance as it stands,
 * and plays the movers, all from the context that Init must have stored first.
 */
#include "game/minigames/match3/ending/LoseScreen.h"

#include "engine/files/Preferences.h"
#include "engine/scene/Register.h"

namespace match3 {

COMPONENT(LoseScreen)

void LoseScreen::Fields(engine::Fields& f) {
  ResultScreen::Fields(f);
  f("Movers", Movers);
  f("ActionPointsForRestartText", ActionPointsForRestartText);
}

Task<> LoseScreen::Show() {
  The<Preferences>().Set(FirstLooseKey, 1);
  Open(_ctx.UserCoins->Value());
  for (auto& text : ActionPointsForRestartText) text->SetText(std::to_string(_ctx.StartActionPoints));
  Prepare(Movers);
  return Play(&Movers);
}

}  // namespace match3
