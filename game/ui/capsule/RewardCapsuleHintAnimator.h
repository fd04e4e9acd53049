#pragma once

#include "game/core/view/UiComponent.h"

namespace ui {

// Opens a capsule, a little differently each time: its halves part and tilt, and what is in it comes out.
class RewardCapsuleHintAnimator final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  // Closes it, and chooses how it will open.
  void Setup();
  // From closed, as it is designed, at 0 to open at 1.
  void SetValue(float value);

 private:
  struct Part {
    // They move as one, though something else may lie between them.
    std::vector<Ref<RectTransform>> Rects;
    // How far it rises and turns, at least and at most.
    Vec2 PosMinMax{0, 0}, RotMinMax{0, 0};

    Vec2 Way{0, 0};
    float Angle = 0;

    void Fields(engine::Fields& f);
  };

  Part _glass, _base, _reward;
  Vec2 _sideOffsetMinMax{0, 0};
  float _value = 0;
};

}  // namespace ui
