#pragma once

#include "game/minigames/frame/widgets/SimpleWidget.h"

namespace engine {
class CanvasGroup;
}

namespace minigames::hatch {

class Round;

class FingerMovementView final : public frame::SimpleWidgetView {
 public:
  void Fields(engine::Fields& f) override;
  void OnUpdate() override;

  Ref<Transform> Finger;
  Ref<CanvasGroup> FadeGroup;
  float MoveDuration = 1.3f;

  // On the screen. Nobody moves it without them.
  std::function<Vec2()> From, To;

 private:
  float _time = 0;
};

// Shows on the first level what to do: a finger drags one of the things to the hatch, again and again, until the player
// has picked one up.
class FingerMovement final : public frame::SimpleWidget<FingerMovementView> {
 public:
  explicit FingerMovement(Ref<FingerMovementView> view);

  void StartMove(const Round& round, std::function<Vec2()> hatch);
  void Stop();
};

}  // namespace minigames::hatch
