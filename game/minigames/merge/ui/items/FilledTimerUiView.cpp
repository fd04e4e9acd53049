/*
 * Hands the cooldown progress on to an image as its fill amount, and adds that image to the base's
 * fields.
 */
#include "game/minigames/merge/ui/items/FilledTimerUiView.h"

#include "engine/canvas/Image.h"

namespace minigames::merge {

COMPONENT(FilledTimerUiView)

void FilledTimerUiView::Fields(engine::Fields& f) {
  BaseItemTimerView::Fields(f);
  f("Filled", Filled);
}

void FilledTimerUiView::UpdateCooldownProgress(float progress) { Filled->SetFillAmount(progress); }

}  // namespace minigames::merge
