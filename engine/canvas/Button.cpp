/*
 * Passes clicks on to subscribers, whether they come from a pointer or from code, as long as the
 * button runs and nothing above it objects.
 */
#include "engine/canvas/Button.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

namespace engine {

COMPONENT(Button)

void Button::Fields(engine::Fields& f) { f("IsInteractable", IsInteractable); }

bool Button::TakesClicks() const {
  if (!IsInteractable) return false;
  // Starts at the button's own object and goes up to the top. One running group that is against it
  // is enough; a group that isn't running has no say.
  for (Transform* at = &GetTransform(); at; at = at->Parent()) {
    auto group = at->Owner().GetComponent<CanvasGroup>();
    if (group && group->IsRunning() && !group->IsInteractable) return false;
  }
  return true;
}

void Button::Click() {
  if (IsRunning() && TakesClicks()) _clicked.OnNext();
}

void Button::OnPointerClick(PointerEvent& event) {
  if (event.Button == PointerButton::Primary) Click();
}

}  // namespace engine
