/*
 * Swaps the copy in a slot for one of another template, and turns the slot's own object off when
 * there is none.
 */
#include "game/town/dialogues/ElementSlot.h"

#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"

namespace town::dialogues {

COMPONENT(ElementSlot)

Ref<SceneObject> ElementSlot::Show(const Ref<SceneObject>& element) {
  if (auto old = std::exchange(_shown, nullptr)) {
    old->SetActive(false);
    old->Destroy();
  }
  if (element) _shown = Instantiate(element, &GetTransform());
  Owner().SetActive(bool(element));
  return _shown;
}

}  // namespace town::dialogues
