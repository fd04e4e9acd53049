/*
 * Once for each setting of its switch, computes the scroll position that belongs to a target and
 * moves the list there.
 */
#include "game/tools/trials/TestScrollerPos.h"

#include "engine/canvas/ScrollRect.h"
#include "engine/scene/Register.h"
#include "game/core/legacy-ui/ScrollPositionHelper.h"

namespace tools {

COMPONENT(TestScrollerPos)

void TestScrollerPos::Fields(engine::Fields& f) {
  f("ScrollTo", _scrollTo);
  f("Scroller", _scroller);
  f("Target", _target);
}

void TestScrollerPos::OnUpdate() {
  if (!std::exchange(_scrollTo, false)) return;
  // This is where the list stands now. Scroll to the target by hand first, and the two lines can
  // be compared.
  Log::Info("expected : {}", _scroller->NormalizedPosition(AxisY));
  Vec2 position = core::ScrollPositionHelper::GetScrollerPosition(*_scroller, *_target);
  Log::Info("computed : {}", position.y);
  _scroller->SetNormalizedPosition(position);
}

}  // namespace tools
