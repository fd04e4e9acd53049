/*
 * Shows a view by activating its object and then permitting it, and hides it in the reverse order.
 */
#include "game/core/legacy-ui/UIView.h"

#include "engine/scene/SceneObject.h"

namespace core {

void UIView::Show() {
  Enable();
  Permit();
}

void UIView::Hide() {
  Forbid();
  Disable();
}

void UIView::Enable() { Owner().SetActive(true); }

void UIView::Disable() { Owner().SetActive(false); }

}  // namespace core
