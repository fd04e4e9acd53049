/*
 * Compares the list's position with that of the previous look, once at construction to get a base
 * and then at every late update.
 */
#include "game/ui/town-common/ObserveScrollPositionLogic.h"

#include "engine/canvas/ListScroller.h"
#include "engine/streams/Timers.h"
#include "game/core/invoke/TryInvoke.h"

namespace ui::town {

ObserveScrollPositionLogic::ObserveScrollPositionLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  Look();
  AddTo(this, EveryLateUpdate().Subscribe([this] { Look(); }));
}

void ObserveScrollPositionLogic::Look() {
  std::optional<float> position;
  if (_ctx.Scroller && _ctx.Scroller->IsRunning()) position = _ctx.Scroller->ScrollPosition();
  // Two looks in a row need a position, so the first one after a pause only sets a new base.
  auto last = std::exchange(_position, position);
  if (last && position && *last != *position) TryInvoke(_ctx.OnScrollUpdate, *position);
}

}  // namespace ui::town
