#pragma once

#include "engine/canvas/LinearGroup.h"
#include "engine/math/Easing.h"
#include "engine/tasks/Task.h"

namespace minigames::merge {

// A row whose children come, go and change places without a jump. One thing happens after the other; only what leaves
// doesn't wait. The row is at least as wide as what it lies in, and can be scrolled there when it is wider.
class CustomLayoutHorizontalGroup final : public HorizontalGroup {
 public:
  // In seconds. One that moves to the front grows by so much on its way.
  float SortingDuration = 0.4f, InsertDuration = 0.35f, RemoveDuration = 0.3f;
  float SortingScaleGain = 1.12f;
  // While orders are only tried out, everything is over quickly.
  bool OrdersEmulation = false;

  void Fields(engine::Fields& f) override;
  void Arrange(Axis axis) override;

  // Lets a child grow, which stands in its place already. It tells when it can be seen.
  Task<> Insert(Ref<RectTransform> child, std::function<void()> onInserted);
  // Lets it shrink, and destroys it.
  Task<> Remove(Ref<RectTransform> child);
  // Brings these children to the front, in this order. Each tells as it sets off.
  Task<> Sort(std::vector<Ref<RectTransform>> first, std::function<void()> onMove);

  // Without any animation.
  void MoveNow(const Ref<RectTransform>& child, int index);
  void RestoreScale();

 private:
  bool IsChild(const Ref<RectTransform>& child) const { return child && child->Parent() == &GetTransform(); }
  float Duration(float usual) const { return OrdersEmulation ? 0.1f : usual; }
  // Answers whether the row is still there.
  Task<bool> MyTurn();
  Task<> Grow(Ref<RectTransform> child, float from, float to, float duration, Ease ease);
  Task<> SortPass(std::vector<Ref<RectTransform>> first, std::function<void()> onMove, bool isForLongWays);
  Task<> Move(Ref<RectTransform> child, int index);
  // As far as its children need.
  void Widen() const;
  void ShowMove() const;

  // What is under way: one of the first kind, and any number of the second.
  bool _isBusy = false;
  int _leaving = 0;
  // One that changes its place keeps it among the children until it is there, and so stays above those that it passes.
  struct {
    Ref<RectTransform> Child;
    int Index = 0;
    float Progress = 0;
  } _move;
};

}  // namespace minigames::merge
