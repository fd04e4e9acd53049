/*
 * Sets the time scaler playing whenever this state is entered, after the base entry.
 */
#include "game/ui/screens/widgets/IdleState.h"

#include "engine/scene/Register.h"
#include "game/core/time/TimeScaler.h"

namespace ui::screens {

COMPONENT(IdleState)

void IdleState::OnEnter() {
  State::OnEnter();
  The<core::legacy::TimeScaler>().Play();
}

}  // namespace ui::screens
