/*
 * Reports new content to the object's rectangle when a mask is enabled or disabled.
 */
#include "engine/canvas/ClipMask.h"

#include "engine/canvas/RectTransform.h"

namespace engine {

void ClipMask::OnEnable() { RectOf(*this).NoteNewContent(); }

void ClipMask::OnDisable() { RectOf(*this).NoteNewContent(); }

}  // namespace engine
