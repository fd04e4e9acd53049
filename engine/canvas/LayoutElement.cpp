/*
 * Stores the room that an object asks for, and marks the layout as dirty when a setter changes it.
 */
#include "engine/canvas/LayoutElement.h"

#include "engine/scene/Register.h"

namespace engine {

COMPONENT(LayoutElement)

void LayoutElement::Fields(engine::Fields& f) {
  f("IgnoresLayout", _ignoresLayout);
  f("Min", _min);
  f("Preferred", _preferred);
  f("Flexible", _flexible);
}

void LayoutElement::SetIgnoresLayout(bool ignores) {
  if (_ignoresLayout == ignores) return;
  _ignoresLayout = ignores;
  RectOf(*this).MarkLayoutDirty();
}

void LayoutElement::Change(float& need, float value) {
  // Setting the same value again leaves the layout alone.
  if (need == value) return;
  need = value;
  RectOf(*this).MarkLayoutDirty();
}

}  // namespace engine
