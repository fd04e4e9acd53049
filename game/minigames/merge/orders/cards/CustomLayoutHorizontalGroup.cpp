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

Task<bool> CustomLayoutHorizontalGroup::MyTurn() {
  while (IsRunning() && (_isBusy || _leaving > 0)) co_await DelayFrames(1);
  co_return IsRunning();
}

Task<> CustomLayoutHorizontalGroup::Insert(Ref<RectTransform> child, std::function<void()> onInserted) {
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
    child->SetLocalScale(Vec3(OrdersEmulation ? 1 : std::max(scale, 0.0f)));
    Relayout();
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
  struct Way {
    Ref<RectTransform> Child;
    float Start, End;
  };
  std::vector<Way> ways;
  // Of those that were there when it was laid out last, one may have gone.
  for (auto& each : Children()) {
    if (each) ways.push_back({each, each->AnchoredPosition().x, 0});
  }
  int distance = child->SiblingIndex() - index;
  child->SetSiblingIndex(index);
  Relayout();
  for (auto& way : ways) way.End = way.Child->AnchoredPosition().x;

  float gain = distance > 0 ? SortingScaleGain - 1 : 0;
  auto show = [child, gain, ways](float progress) {
    for (auto& way : ways) {
      if (way.Child) way.Child->SetAnchoredPosition(AxisX, Mix(way.Start, way.End, progress));
    }
    if (child) child->SetLocalScale(Vec3(1 + gain * std::sin(progress * std::numbers::pi_v<float>)));
  };
  show(0);
  float duration = Duration(SortingDuration) * (std::abs(distance) > 1 ? 1.25f : 1);
  co_await Tween::FromTo(this, 0, 1, duration, show)->SetEase(Ease::InOutQuad);
}

void CustomLayoutHorizontalGroup::MoveNow(const Ref<RectTransform>& child, int index) {
  if (!IsChild(child)) return Log::Error("Tried to set sibling index to a non-child or null transform");
  child->SetSiblingIndex(index);
}

void CustomLayoutHorizontalGroup::RestoreScale() {
  for (int i = 0; i < GetTransform().ChildCount(); ++i) GetTransform().Child(i).SetLocalScale(Vec3(1));
  Relayout();
}

void CustomLayoutHorizontalGroup::Relayout() {
  auto& rect = RectOf(*this);
  rect.RebuildLayout();
  float beyond = std::max(0.0f, rect.Needs(AxisX).Preferred - rect.ParentRect()->Size().x);
  if (beyond == rect.SizeDelta().x) return;
  rect.SetSizeDelta({beyond, rect.SizeDelta().y});
  rect.RebuildLayout();
}

}  // namespace minigames::merge
