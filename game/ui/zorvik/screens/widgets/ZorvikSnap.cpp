/*
 * Adds a swipe and a sound to ScrollSnap: a swipe's direction goes to the base class while this is
 * enabled, and the end of each drag plays the snap event, if one is named.
 */
#include "game/ui/zorvik/screens/widgets/ZorvikSnap.h"

#include "engine/sound/Sounds.h"
#include "game/ui/quor/common/UiSwipe.h"

namespace ui::zorvik {

COMPONENT(ZorvikSnap)

void ZorvikSnap::Fields(engine::Fields& f) {
  ScrollSnap::Fields(f);
  f("Swipe", _swipe);
  f("SnapEvent", _snapEvent);
}

void ZorvikSnap::OnEnable() {
  if (_swipe) AddUntilDisabled(_swipe->Swiped().Subscribe([this](auto& swipe) { OnSwiped(swipe.Direction); }));
}

void ZorvikSnap::OnEndDrag(PointerEvent& event) {
  ScrollSnap::OnEndDrag(event);
  if (!_snapEvent.empty()) The<Sounds>().Play(_snapEvent);
}

}  // namespace ui::zorvik
