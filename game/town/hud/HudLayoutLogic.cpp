#include "game/town/hud/HudLayoutLogic.h"

namespace town {

void HudLayoutLogic::SetActive(std::string_view widgetId, bool isActive) {
  for (auto& layout : {_view->MainLayout, _view->HighlightedLayout}) {
    if (auto slot = layout->SlotOf(widgetId)) slot->Owner().SetActive(isActive);
  }
}

void HudLayoutLogic::SetHighlighted(std::string_view widgetId, bool isHighlighted) {
  auto from = _view->MainLayout->SlotOf(widgetId), to = _view->HighlightedLayout->SlotOf(widgetId);
  if (!from || !to) return;
  if (!isHighlighted) std::swap(from, to);
  // The twins lie in the same place, but one may not have been laid out yet.
  while (from->ChildCount() > 0) from->Child(0).SetParent(to.Get(), Transform::Keep::LocalPlace);
}

}  // namespace town
