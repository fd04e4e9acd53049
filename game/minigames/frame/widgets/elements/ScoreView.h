#pragma once

#include "engine/math/Color.h"
#include "game/core/view/UiComponent.h"

namespace engine {
class Text;
class Tween;
}  // namespace engine

namespace minigames::frame {

// A large number that jumps when it changes. It looks one way until a goal is reached, and another way afterwards.
class ScoreView final : public UiComponent {
 public:
  struct Look {
    engine::Color Color;
    // In degrees.
    float Rotation = 0;
    float Scale = 1;

    void Fields(engine::Fields& f);
  };

  void Fields(engine::Fields& f) override;

  void SetCount(int count);
  void Punch();
  void SetInProgressLook() { Wear(InProgress); }
  void SetCompletedLook() { Wear(Completed); }

  Ref<Text> CountText;
  Look InProgress, Completed;
  Vec2 PunchScale{0.1f, 0.1f};

 private:
  static constexpr float Duration = 0.3f;

  void Wear(const Look& look);

  Ref<Tween> _tween;
};

}  // namespace minigames::frame
