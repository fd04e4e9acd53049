/*
 * Lays children out in a row and animates them as they come, go and change places. Each animation
 * is a tween that rebuilds the layout at every step; the layout then comes back through Arrange,
 * which shifts the usual places for a move that is half done. Insert and Sort wait for one another
 * by _isBusy and for what is leaving by _leaving, while Remove starts at once.
 */
#include "game/minigames/merge/orders/cards/CustomLayoutHorizontalGroup.h"

#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/tasks/Waits.h"
#include "engine/tweens/Tween.h"
#include "game/core/invoke/TryInvoke.h"

namespace minigames::merge {

COMPONENT(CustomLayoutHorizontalGroup)

void CustomLayoutHorizontalGroup::Fields(engine::Fields& f) {
  HorizontalGroup::Fields(f);
  f("SortingDuration", SortingDuration);
  f("InsertDuration", InsertDuration);
  f("RemoveDuration", RemoveDuration);
  f("SortingScaleGain", SortingScaleGain);
}

// Looks again each frame until nothing moves and nothing leaves. Callers set _isBusy right after
// it, with no other wait between.
Task<bool> CustomLayoutHorizontalGroup::MyTurn() {
  while (IsRunning() && (_isBusy || _leaving > 0)) co_await DelayFrames(1);
  co_return IsRunning();
}

Task<> CustomLayoutHorizontalGroup::Insert(Ref<RectTransform> child, std::function<void()> onInserted) {
  // The child is checked after the wait, as it can be gone by then; in that case onInserted is not
  // called.
  if (!co_await MyTurn() || !IsChild(child)) co_return;
  _isBusy = true;
  TryInvoke(onInserted);
  co_await Grow(child, 0, 1, Duration(InsertDuration), Ease::OutBack);
  _isBusy = false;
}

Task<> CustomLayoutHorizontalGroup::Remove(Ref<RectTransform> child) {
  if (!IsChild(child)) co_return;
  ++_leaving;
  co_await Grow(child, 1, 0, Duration(RemoveDuration), Ease::InBack);
  --_leaving;
  if (child) child->Owner().Destroy();
}

Task<> CustomLayoutHorizontalGroup::Grow(Ref<RectTransform> child, float from, float to, float duration, Ease ease) {
  auto show = [this, child](float scale) {
    if (!child) return;
    // The Back eases overshoot, so a growing child passes 1 before it settles. The floor keeps a
    // scale from turning negative.
    child->SetLocalScale(Vec3(OrdersEmulation ? 1 : std::max(scale, 0.0f)));
    RectOf(*this).RebuildLayout();
  };
  show(from);
  co_await Tween::FromTo(this, from, to, duration, show)->SetEase(ease);
}

Task<> CustomLayoutHorizontalGroup::Sort(std::vector<Ref<RectTransform>> first, std::function<void()> onMove) {
  if (!co_await MyTurn()) co_return;
  _isBusy = true;
  // Who has a long way goes first; then neighbours change places.
  co_await SortPass(first, onMove, true);
  co_await SortPass(first, onMove, false);
  _isBusy = false;
}

Task<> CustomLayoutHorizontalGroup::SortPass(std::vector<Ref<RectTransform>> first, std::function<void()> onMove,
                                             bool isForLongWays) {
  // Where A B should become B A, both are one place off: the first pass skips them, the second
  // moves B to 0, and A is then right without a move of its own.
  int target = 0;
  for (auto& child : first) {
    if (!IsRunning()) co_return;
    if (!IsChild(child)) continue;
    int distance = std::abs(child->SiblingIndex() - target);
    if (distance > (isForLongWays ? 1 : 0)) {
      TryInvoke(onMove);
      co_await Move(child, target);
    }
    ++target;
  }
}

Task<> CustomLayoutHorizontalGroup::Move(Ref<RectTransform> child, int index) {
  int distance = child->SiblingIndex() - index;
  float gain = distance > 0 ? SortingScaleGain - 1 : 0;
  auto show = [this, child, gain](float progress) {
    if (!child) return;
    _move.Progress = progress;
    // Only it grows, and not its room.
    child->SetLocalScale(Vec3(1));
    RectOf(*this).RebuildLayout();
    // With a gain of 0.12 the scale is 1 at both ends and 1.12 halfway, where the sine is 1.
    child->SetLocalScale(Vec3(1 + gain * std::sin(progress * std::numbers::pi_v<float>)));
  };
  _move = {child, index};
  show(0);
  float duration = Duration(SortingDuration) * (std::abs(distance) > 1 ? 1.25f : 1);
  co_await Tween::FromTo(this, 0, 1, duration, show)->SetEase(Ease::InOutQuad);
  // An empty _move matches no child, so ShowMove shifts nothing in later layouts.
  _move = {};
  if (child) child->SetSiblingIndex(index);
}

void CustomLayoutHorizontalGroup::Arrange(Axis axis) {
  // The width must be set before the base spreads the children over it; ShowMove then shifts the
  // places that the base has just given.
  if (axis == AxisX) Widen();
  HorizontalGroup::Arrange(axis);
  if (axis == AxisX) ShowMove();
}

// Those that it passes move over by the room that it takes.
void CustomLayoutHorizontalGroup::ShowMove() const {
  auto& row = Children();
  int from = int(std::ranges::find(row, _move.Child) - row.begin()), to = std::min(_move.Index, int(row.size()) - 1);
  if (from == int(row.size()) || from == to) return;
  int step = from < to ? 1 : -1;
  auto edge = [&](int index, float side) {
    auto& rect = *row[size_t(index)];
    return rect.AnchoredPosition().x + (side - rect.Pivot().x) * rect.Size().x * rect.LocalScale().x;
  };
  float ahead = from < to ? 1 : 0, behind = 1 - ahead;
  // Take three cards 100 wide with gaps of 10, the last going first: way is 0 - 220 = -220 and
  // room is 320 - 210 = 110. At the end it stands at 0 and the others at 110 and 220. Both are
  // measured before shift changes a position.
  float way = edge(to, ahead) - edge(from, ahead), room = edge(from, behind) - edge(from + step, behind);
  auto shift = [&](int index, float by) {
    auto& rect = *row[size_t(index)];
    rect.SetAnchoredPosition(AxisX, rect.AnchoredPosition().x + by * _move.Progress);
  };
  shift(from, way);
  for (int i = from; i != to; i += step) shift(i + step, room);
}

void CustomLayoutHorizontalGroup::MoveNow(const Ref<RectTransform>& child, int index) {
  if (!IsChild(child)) return Log::Error("Tried to set sibling index to a non-child or null transform");
  child->SetSiblingIndex(index);
}

void CustomLayoutHorizontalGroup::RestoreScale() {
  for (int i = 0; i < GetTransform().ChildCount(); ++i) GetTransform().Child(i).SetLocalScale(Vec3(1));
  RectOf(*this).RebuildLayout();
}

void CustomLayoutHorizontalGroup::Widen() const {
  auto& rect = RectOf(*this);
  // A need of 900 in a parent of 800 gives 100 on top; a need of 600 gives 0.
  float beyond = std::max(0.0f, rect.Needs(AxisX).Preferred - rect.ParentRect()->Size().x);
  rect.SetSizeDelta({beyond, rect.SizeDelta().y});
}

}  // namespace minigames::merge
