/*
 * Copies the remaining path of an agent into a line each frame, after the regular updates.
 */
#include "game/town/population/debugging/CharacterPathDebugView.h"

#include "engine/draw/LineRenderer.h"
#include "engine/navigation/NavAgent.h"
#include "engine/scene/Register.h"

namespace town::population {

COMPONENT(CharacterPathDebugView)

void CharacterPathDebugView::Fields(engine::Fields& f) {
  f("NavAgent", NavAgent);
  f("Line", Line);
}

void CharacterPathDebugView::OnLateUpdate() {
  // Without an agent the line is emptied, so no old path stays on screen.
  Line->Points = NavAgent ? NavAgent->PathCorners() : std::vector<Vec3>();
  // Or the ground would hide its lower half.
  for (Vec3& point : Line->Points) point.y += Line->StartWidth;
}

}  // namespace town::population
