#pragma once

#include "engine/canvas/Button.h"
#include "engine/canvas/Image.h"
#include "engine/math/Gradient.h"
#include "engine/text/Text.h"
#include "engine/tweens/Tween.h"

namespace match3 {

// A booster on its bar, with how many there are of it.
class BoosterUiButtonView final : public Component {
 public:
  void Fields(engine::Fields& f) override;

  // With none left it pales.
  void SetCount(int count);
  void SetCountColor(const Gradient& gradient);
  // In hand it grows and glows. While another one is, it may step back.
  void PlayScaleAnimation(bool isActive, bool stepsBack = false);

  Ref<engine::Button> Button;
  Ref<Image> Icon, Glow, Badge;
  Ref<Text> Count;
  Ref<Transform> ScalableIcon;
  Color BadgeColor, EmptyBadgeColor;

 private:
  Ref<Tween> _animation;
};

}  // namespace match3
