/*
 * Puts the question on show and runs the caller's action if the player chooses to leave.
 */
#include "game/minigames/match3/screens/QuitQuestion.h"

#include "engine/scene/Register.h"
#include "game/core/invoke/TryInvoke.h"

namespace match3 {

COMPONENT(QuitQuestion)

void QuitQuestion::Fields(engine::Fields& f) {
  BaseBubble::Fields(f);
  f("StayButton", StayButton);
  f("LeaveButton", LeaveButton);
}

void QuitQuestion::OnEnable() {
  Bind(StayButton, [this] { Hide(); });
  Bind(LeaveButton, [this] { TryInvoke(_leave); });
}

void QuitQuestion::Ask(std::function<void()> leave) {
  // Replaced even while the question is open, so the latest caller's action is the one that runs.
  _leave = std::move(leave);
  if (!Owner().IsActive()) Show();
}

}  // namespace match3
