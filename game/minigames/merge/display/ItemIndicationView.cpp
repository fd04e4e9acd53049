/*
 * Keeps an item's marks 1.8 units away from it, straight towards the main camera, and places them
 * anew only when the item or the camera has moved.
 */
#include "game/minigames/merge/display/ItemIndicationView.h"

#include "engine/draw/Camera.h"
#include "game/minigames/merge/display/ItemTimerView.h"

namespace minigames::merge {

COMPONENT(ItemIndicationView)

void ItemIndicationView::Fields(engine::Fields& f) {
  f("OrderIndicator", OrderIndicator);
  f("SequenceLastIndicator", SequenceLastIndicator);
  f("GeneratorIndicator", GeneratorIndicator);
  f("ChestAlertIndicator", ChestAlertIndicator);
  f("Timer", Timer);
}

void ItemIndicationView::OnLateUpdate() {
  constexpr float Nearer = 1.8f;
  auto camera = Camera::Main();
  if (!camera) return;
  std::pair seen(GetTransform().Parent()->Position(), camera->GetTransform().Position());
  if (std::exchange(_seen, seen) == seen) return;
  auto [item, eye] = seen;
  // An item at (0, 0, 0) seen from (0, 10, 0) has its marks at (0, 1.8, 0).
  GetTransform().SetPosition(item + glm::normalize(eye - item) * Nearer);
}

}  // namespace minigames::merge
