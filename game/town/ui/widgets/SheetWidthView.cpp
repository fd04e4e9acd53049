/*
 * Narrows a container to a greatest width when its root changes size.
 */
#include "game/town/ui/widgets/SheetWidthView.h"

#include "engine/scene/Register.h"

namespace town {

COMPONENT(SheetWidthView)

void SheetWidthView::Fields(engine::Fields& f) {
  f("Container", _container);
  f("MaxWidth", _maxWidth);
}

void SheetWidthView::OnSizeChanged() {
  // With the default of 640, a root 1000 wide gives -360, one 400 wide 0.
  if (_container) _container->SetSizeDelta({std::min(0.0f, _maxWidth - GetRect().Size().x), _container->SizeDelta().y});
}

}  // namespace town
