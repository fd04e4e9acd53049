/*
 * Shows the bubbles that suit the board's gravity and hides the rest.
 */
#include "game/minigames/match3/views/BubblesView.h"

#include "engine/scene/Register.h"

namespace match3 {

COMPONENT(BubblesView)

void BubblesView::BubbleDirection::Fields(engine::Fields& f) {
  f("Direction", Direction);
  f("Bubbles", Bubbles);
}

void BubblesView::Fields(engine::Fields& f) { f("Directions", Directions); }

void BubblesView::Init(IntVec2 gravity) {
  // Directions are compared exactly, so a gravity that isn't listed leaves them all hidden.
  for (auto& [direction, bubbles] : Directions) bubbles->SetActive(direction == gravity);
}

}  // namespace match3
