/*
 * Sets the container's size delta again when this component is enabled or told of a new size.
 */
#include "game/ui/town-common/SheetWidthView.h"

#include "engine/canvas/Canvas.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Register.h"

namespace ui::town {

COMPONENT(SheetWidthView)

void SheetWidthView::Fields(engine::Fields& f) {
  f("Container", _container);
  f("MaxWidth", _maxWidth);
  f("MaxHeight", _maxHeight);
}

void SheetWidthView::OnSizeChanged() {
  if (!_container) return;
  // With a safe height of 0.95 on a screen 1000 high, 50 is covered, and a `MaxHeight` of 900
  // becomes 850.
  float covered = (1 - The<Screen>().SafeArea().Size.y) * Canvas::ScreenSize().y;
  float height = _maxHeight ? *_maxHeight - covered : _container->SizeDelta().y;
  // A rect 1000 wide with a limit of 640 gives -360; one of 500 gives 0.
  _container->SetSizeDelta({std::min(0.0f, _maxWidth - GetRect().Size().x), height});
}

}  // namespace ui::town
