#include "engine/canvas/LayoutElement.h"

namespace engine {

void LayoutElement::SetIgnoresLayout(bool ignores) {
  if (_ignoresLayout == ignores) return;
  _ignoresLayout = ignores;
  RectOf(*this).MarkLayoutDirty();
}

void LayoutElement::Change(float& need, float value) {
  if (need == value) return;
  need = value;
  RectOf(*this).MarkLayoutDirty();
}

}  // namespace engine
