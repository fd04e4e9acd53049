/*
 * Shows a cooldown on a dial by handing the progress to the dial's renderer as a property
 * override.
 */
#include "game/minigames/merge/display/ItemTimerView.h"

namespace minigames::merge {

COMPONENT(ItemTimerView)

void ItemTimerView::Fields(engine::Fields& f) {
  BaseItemTimerView::Fields(f);
  f("Dial", Dial);
}

void ItemTimerView::UpdateCooldownProgress(float progress) {
  static const PropertyId Progress = "_Progress";
  Dial->Overrides().SetFloat(Progress, progress);
}

}  // namespace minigames::merge
