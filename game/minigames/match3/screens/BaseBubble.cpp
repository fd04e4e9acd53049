/*
 * Switches a bubble's object on before it moves in, and off after it has moved out.
 */
#include "game/minigames/match3/screens/BaseBubble.h"

#include "engine/scene/SceneObject.h"

namespace match3 {

void BaseBubble::Fields(engine::Fields& f) {
  f("ShowMovers", ShowMovers);
  f("HideMovers", HideMovers);
}

Task<> BaseBubble::Show() {
  Owner().SetActive(true);
  OnShowing();
  co_await Play(&ShowMovers);
  _shown = true;
}

Task<> BaseBubble::Hide() {
  // Cleared before the wait, so a second `Hide` during the move out returns at once.
  if (!std::exchange(_shown, false)) co_return;
  co_await Play(&HideMovers);
  Owner().SetActive(false);
  OnHidden();
}

}  // namespace match3
