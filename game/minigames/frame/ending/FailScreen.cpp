/*
 * Shows the way on without a glow, awake or asleep by whether the player can pay; the rest is done
 * by the base screen.
 */
#include "game/minigames/frame/ending/FailScreen.h"

#include "engine/scene/Register.h"

namespace minigames::frame {

COMPONENT(FailScreen)

void FailScreen::ShowContinue(bool canPay, int startActionPoints) {
  canPay ? Continue->MakeActive(false, startActionPoints) : Continue->MakeNonActive(startActionPoints);
}

}  // namespace minigames::frame
