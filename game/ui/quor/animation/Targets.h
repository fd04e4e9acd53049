#pragma once

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Graphic.h"
#include "engine/scene/SceneObject.h"
#include "game/core/animation/Keys.h"
#include "game/core/animation/PoseStep.h"
#include "game/core/ext/TransformExtensions.h"

// What the poses of a view are applied to. Who animates them has the time: a tween, or a finger that drags.
namespace ui::quor {

class BaseTargets : public Component {
 public:
  // Shows the first pose at 0 and the last one at 1, and what lies beyond them further out.
  virtual void ApplyTime(float time) = 0;
};

// Runs through the keys of the same object, unless others are set. Without keys nothing happens.
template <class T>
class KeyTargets : public BaseTargets {
 public:
  void Fields(engine::Fields& f) override { f("Keys", _keys); }

  void ApplyTime(float time) override {
    if (!_keys) _keys = Owner().template GetComponent<BaseKeys<T>>();
    if (!_keys || _keys->Count() == 0) return;
    auto [from, to, share] = PoseStep::At(time, _keys->Count());
    ApplyValue(_keys->Lerp(from, to, share));
  }

  virtual void ApplyValue(const T& value) = 0;

 private:
  Ref<BaseKeys<T>> _keys;
};

// Writes a property of another component: the one that is set, or else the first of its kind on the same object.
template <class T, class Part>
class PartTargets : public KeyTargets<T> {
 public:
  void Fields(engine::Fields& f) override {
    KeyTargets<T>::Fields(f);
    f("Part", _part);
  }

  void ApplyValue(const T& value) final {
    if (!_part) _part = this->Owner().template GetComponent<Part>();
    if (_part) Apply(*_part, value);
  }

 protected:
  virtual void Apply(Part& part, const T& value) = 0;

 private:
  Ref<Part> _part;
};

class CanvasGroupAlphaTargets final : public PartTargets<float, CanvasGroup> {
  void Apply(CanvasGroup& group, const float& alpha) override { group.Alpha = alpha; }
};

class GraphicAlphaTargets final : public PartTargets<float, Graphic> {
  void Apply(Graphic& graphic, const float& alpha) override { graphic.SetAlpha(alpha); }
};

// Also moves along the canvas's depth.
class RectTransformAnchoredPositionTargets final : public PartTargets<Vec3, RectTransform> {
  void Apply(RectTransform& rect, const Vec3& position) override { SetAnchoredPosition(rect, position); }
};

class TransformLocalEulerAnglesTargets final : public PartTargets<Vec3, Transform> {
  void Apply(Transform& transform, const Vec3& angles) override { transform.SetLocalAngles(angles); }
};

class TransformLocalScaleTargets final : public PartTargets<Vec3, Transform> {
  void Apply(Transform& transform, const Vec3& scale) override { transform.SetLocalScale(scale); }
};

}  // namespace ui::quor
