/*
 * Registers three components and defines the methods of two: one passes clicks to its subscribers
 * and then logs them, the other turns progress into a width.
 */
#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "game/ui/town-common/NestedScrollRect.h"
#include "game/ui/town-common/ProgressBarWidget.h"
#include "game/ui/town-common/UiClickCatcher.h"

namespace ui::town {

COMPONENT(NestedScrollRect)
COMPONENT(ProgressBarWidget)
COMPONENT(UiClickCatcher)

void UiClickCatcher::OnPointerClick(PointerEvent& event) {
  _onClick.OnNext(event);
  Log::Info("{}.{}: ({}, {})", "UiClickCatcher", "OnPointerClick", event.Position.x, event.Position.y);
}

void ProgressBarWidget::Fields(engine::Fields& f) {
  f("ProgressFill", _progressFill);
  f("MinWidth", _minWidth);
  f("MaxWidth", _maxWidth);
}

void ProgressBarWidget::SetProgress(float progress) {
  // Between widths of 20 and 120, 0.5 gives 70, and 2 is clamped and gives 120.
  _progressFill->SetSize(AxisX, std::lerp(_minWidth, _maxWidth, std::clamp(progress, 0.0f, 1.0f)));
}

}  // namespace ui::town
