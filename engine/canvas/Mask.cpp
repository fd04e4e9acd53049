/*
 * Tells the object's rectangle of new content when the mask goes on or off, and registers its
 * field.
 */
#include "engine/canvas/Mask.h"

#include "engine/canvas/RectTransform.h"
#include "engine/scene/Register.h"

namespace engine {

COMPONENT(Mask)

void Mask::Fields(engine::Fields& f) { f("ShowsGraphic", ShowsGraphic); }

void Mask::OnEnable() { RectOf(*this).NoteNewContent(); }

void Mask::OnDisable() { RectOf(*this).NoteNewContent(); }

}  // namespace engine
