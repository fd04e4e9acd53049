/*
 * Sets the game's time scaler playing whenever this state is entered.
 */
#include "game/ui/zorvik/screens/widgets/IdleState.h"

#include "engine/scene/Register.h"
#include "game/core/time/TimeScaler.h"

namespace ui::zorvik {

COMPONENT(IdleState)

void IdleState::OnEnter() {
  State::OnEnter();
  The<core::TimeScaler>().Play();
}

}  // namespace ui::zorvik
