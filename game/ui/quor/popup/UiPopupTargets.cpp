/*
 * Poses the targets late in every frame by how far the sheet is open, whatever has moved it by
 * then.
 */
#include "game/ui/quor/popup/UiPopupTargets.h"

#include "engine/scene/Register.h"
#include "game/ui/quor/animation/Targets.h"
#include "game/ui/quor/popup/UiPopupView.h"

namespace ui::quor {

COMPONENT(UiPopupTargets)

void UiPopupTargets::Fields(engine::Fields& f) {
  f("Popup", Popup);
  f("Targets", Targets);
}

void UiPopupTargets::OnLateUpdate() {
  // A sheet may swing beyond its ends, but at 1.05 the targets get 1.
  float time = std::clamp(Popup->NormalizedPosition(), 0.0f, 1.0f);
  for (auto& targets : Targets) targets->ApplyTime(time);
}

}  // namespace ui::quor
