#include "game/core/legacy-ui/UIView.h"

#include "engine/scene/SceneObject.h"

namespace core::legacy {

void UIView::Show() {
  Owner().SetActive(true);
  Permit();
}

void UIView::Hide() {
  Forbid();
  Owner().SetActive(false);
}

}  // namespace core::legacy
