#pragma once

#include "engine/scene/SceneObject.h"
#include "game/ui/quor/animation/Targets.h"
#include "game/ui/zorvik/animation/AnimationTargets.h"

namespace engine {
class SoftMask;
}

namespace ui::zorvik {

// Targets that a designer can turn into those of the second generation.
template <class T, class Keys, class Targets>
class ConvertibleTargets : public AnimationTargets<T> {
 public:
  void Fields(engine::Fields& f) override {
    AnimationTargets<T>::Fields(f);
    f.Action("Validate", [this] { Validate(); });
  }

  // Adds the first two poses to the object as keys, with targets that show them.
  void Validate() {
    T hidden = this->GetValue(0), shown = this->GetValue(1);
    auto keys = this->Owner().template AddComponent<Keys>();
    keys->Set(0, hidden);
    keys->Set(1, shown);
    keys->SetCurve(this->Curve());
    this->Owner().template AddComponent<Targets>();
  }
};

// Also moves along the canvas's depth.
class AnchorPositionTargets final
    : public ConvertibleTargets<Vec3, Vector3Keys, quor::RectTransformAnchoredPositionTargets> {
 public:
  void ApplyValue(const Vec3& position) override { SetAnchoredPosition(GetRect(), position); }
};

class EulerRotationTargets final
    : public ConvertibleTargets<Vec3, Vector3Keys, quor::TransformLocalEulerAnglesTargets> {
 public:
  void ApplyValue(const Vec3& angles) override { GetRect().SetLocalAngles(angles); }
};

class ScaleAnimationTargets final : public ConvertibleTargets<Vec3, Vector3Keys, quor::TransformLocalScaleTargets> {
 public:
  void ApplyValue(const Vec3& scale) override { GetRect().SetLocalScale(scale); }
};

// Fades the object's graphic, and with its canvas group everything below it. Both are looked for once.
class FadeAnimationTargets final : public ConvertibleTargets<float, FloatKeys, quor::GraphicAlphaTargets> {
 public:
  // With a pose that there isn't, the curve alone tells how opaque it is.
  float GetValue(int from, int to, float time, bool useCurve) const override;
  using AnimationTargets::GetValue;

  void ApplyValue(const float& alpha) override;

 private:
  Ref<CanvasGroup> _canvasGroup;
  Ref<Graphic> _graphic;
  bool _componentsSearched = false;
};

// Changes what a soft mask makes of the colours in it.
class MaskColorAnimationTargets final : public AnimationTargets<Color> {
 public:
  void ApplyValue(const Color& weights) override;

 private:
  Ref<SoftMask> _mask;
};

}  // namespace ui::zorvik
