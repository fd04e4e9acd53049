/*
 * Stores a group's settings and reports new content when it comes or goes; CanvasContents reads
 * the settings afresh at each update, so changing them needs no report.
 */
#include "engine/canvas/CanvasGroup.h"

#include "engine/canvas/RectTransform.h"
#include "engine/scene/Register.h"

namespace engine {

COMPONENT(CanvasGroup)

void CanvasGroup::Fields(engine::Fields& f) {
  f("Alpha", Alpha);
  f("BlocksRaycasts", BlocksRaycasts);
  f("BlocksRegardless", BlocksRegardless);
  f("IsInteractable", IsInteractable);
}

void CanvasGroup::OnEnable() { RectOf(*this).NoteNewContent(); }

void CanvasGroup::OnDisable() { RectOf(*this).NoteNewContent(); }

}  // namespace engine
