#pragma once

#include "engine/data/Fields.h"
#include "engine/math/Curve.h"
#include "engine/math/Mix.h"
#include "game/core/animation/PoseStep.h"
#include "game/core/view/UiComponent.h"

namespace ui::zorvik {

// The poses of a part of a menu, and the curve between each two of them. Pose 0 is where it starts or hides, pose 1
// where it arrives or is shown. Who animates it has the time, or takes a single pose as the aim of a tween.
class AnimationTargetsBase : public UiComponent {
 public:
  void Fields(engine::Fields& f) override { f("Curve", _curve); }

  const engine::Curve& Curve() const { return _curve; }

  // Shows the first pose at 0 and the last one at 1, and what lies beyond them further out. Without poses nothing
  // happens.
  virtual void ApplyTime(float time, bool useCurve) = 0;

 private:
  engine::Curve _curve;
};

template <class T>
class AnimationTargets : public AnimationTargetsBase {
 public:
  void Fields(engine::Fields& f) override {
    AnimationTargetsBase::Fields(f);
    f("Values", _values);
  }

  // An index that there isn't fails.
  T GetValue(int index) const { return _values.at(size_t(index)); }
  void SetValue(int index, T value) { _values.at(size_t(index)) = value; }
  const std::vector<T>& Values() const { return _values; }
  int ValueCount() const { return int(_values.size()); }

  // What lies between two poses, or beyond them.
  virtual T GetValue(int from, int to, float time, bool useCurve) const {
    return Mix(GetValue(from), GetValue(to), useCurve ? Curve().At(time) : time);
  }

  void ApplyTime(float time, bool useCurve) override {
    if (_values.empty()) return;
    auto [from, to, share] = PoseStep::At(time, ValueCount());
    ApplyValue(GetValue(from, to, share, useCurve));
  }

  virtual void ApplyValue(const T& value) = 0;

 private:
  std::vector<T> _values = std::vector<T>(2);
};

}  // namespace ui::zorvik
