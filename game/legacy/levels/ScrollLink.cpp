/*
 * Keeps several lists at the same share of their way: one leads, and each time it scrolls, the
 * others are set to match.
 */
#include "game/legacy/levels/ScrollLink.h"

#include "engine/scene/Register.h"

namespace legacy {

COMPONENT(ScrollDragArea)
COMPONENT(ScrollLink)

void ScrollDragArea::Fields(engine::Fields& f) { f("Scroller", _scroller); }

void ScrollLink::Fields(engine::Fields& f) { f("ScrollAreas", _scrollAreas); }

void ScrollLink::OnEnable() {
  for (auto& area : _scrollAreas) {
    AddUntilDisabled(area->Interacting().Subscribe([this](const Ref<ListScroller>& list) { SetMaster(list); }));
  }
}

void ScrollLink::SetMaster(const Ref<ListScroller>& list) {
  // The others may have been reloaded since, so they are aligned even if the leader stays.
  if (_master == list) return RefreshSlaves();
  _master = list;
  for (auto& area : _scrollAreas) {
    auto& other = *area->Scroller();
    // It would go on by itself.
    if (&other != list.Get() && other.IsJumping()) other.JumpTo(other.IndexAt(other.ScrollPosition()), {});
  }
  RefreshSlaves();
  // Replaces the former leader's subscription; otherwise two lists would move each other.
  _following->Set(list->Scrolled().Subscribe([this] { RefreshSlaves(); }));
}

void ScrollLink::RefreshSlaves() {
  float size = _master->ScrollSize();
  // A list at 300 of 1000 puts one of 500 at 150. If the leader has nothing to scroll, the others
  // go to their start.
  float share = size > 0 ? _master->ScrollPosition() / size : 0;
  for (auto& area : _scrollAreas) {
    auto& list = *area->Scroller();
    if (&list != _master.Get() && list.IsRunning()) list.SetScrollPosition(share * list.ScrollSize());
  }
}

}  // namespace legacy
