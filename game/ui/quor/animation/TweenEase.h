#pragma once

#include "engine/data/Fields.h"
#include "engine/math/Easing.h"

namespace ui::quor {

enum class EaseType : uint8_t { Ease, Curve };
BOOST_DESCRIBE_ENUM(EaseType, Ease, Curve)

// An ease as a designer sets it, by name or as a curve. Every tween takes it: `tween->SetEase(_view->ShowEase)`.
struct TweenEase {
  EaseType Type = EaseType::Ease;
  engine::Ease Ease = engine::Ease::Unset;
  engine::Curve Curve;

  void Fields(engine::Fields& f) {
    f("Type", Type);
    f("Ease", Ease);
    f("Curve", Curve);
  }

  operator Easing() const {
    if (Type == EaseType::Curve) return Curve;
    return Type == EaseType::Ease ? Ease : engine::Ease::Unset;
  }
};

}  // namespace ui::quor
