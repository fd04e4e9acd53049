/*
 * Works out the scroll position that centers one thing in a list's view, and applies it to a child
 * picked by index.
 */
#include "game/core/legacy-ui/ScrollPositionHelper.h"

#include "engine/canvas/ScrollRect.h"
#include "engine/scene/Register.h"

namespace core {

COMPONENT(ScrollRectPosition)

Vec2 ScrollPositionHelper::GetScrollerPosition(const ScrollRect& scroller, const Transform& target, Vec2 offset) {
  const RectTransform& content = *scroller.Content;
  Vec2 view = scroller.ViewRect().Size();
  // Content no larger than the view leaves nothing hidden; the small floor keeps the division
  // below from dividing by zero.
  Vec2 hidden = glm::max(content.Size() - view, Vec2(1e-6f));
  Vec2 place = Vec2(content.ToLocal(target.Position())) + offset - content.GetRect().Min;
  // With a view of 100 and content of 500, a place at 350 gives (350 - 50) / 400 = 0.75.
  return glm::clamp((place - view / 2.0f) / hidden, 0.0f, 1.0f);
}

void ScrollRectPosition::Fields(engine::Fields& f) {
  f("ScrollRect", _scrollRect);
  f("Content", _content);
}

void ScrollRectPosition::SetPosition(int index) {
  _scrollRect->SetNormalizedPosition(ScrollPositionHelper::GetScrollerPosition(*_scrollRect, _content->Child(index)));
}

}  // namespace core
