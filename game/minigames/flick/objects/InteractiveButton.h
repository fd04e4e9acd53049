#pragma once

#include "engine/scene/Transform.h"

namespace minigames::flick {

class IInteractive;

// What happens when a pressure button goes down.
class ButtonEffector : public Component {
 public:
  virtual void Effect() = 0;
};

// Goes down while a grocery lies on it. Its effects last.
class InteractiveButtonHandler final : public Component {
 public:
  std::vector<Ref<ButtonEffector>> ButtonEffectors;
  // The part that moves, and where it is when it is pressed.
  Ref<Transform> Button;
  Vec3 EndPosition{0, 0, 0};
  float AnimationTime = 0.15f;

  void Fields(engine::Fields& f) override;
  void OnAwake() override { _startPosition = Button->LocalPosition(); }
  void OnEnable() override;

 private:
  void Press();

  Vec3 _startPosition{0, 0, 0};
};

class DisableEffector final : public ButtonEffector {
 public:
  std::vector<Ref<IInteractive>> Components;

  void Fields(engine::Fields& f) override;
  void Effect() override;
};

class MoveEffect final : public ButtonEffector {
 public:
  Ref<Transform> Target;
  Vec3 MoveDirection{0, 0, 0};
  float TimeToMove = 0.5f;

  void Fields(engine::Fields& f) override;
  void Effect() override;

 private:
  bool _isMoving = false;
};

class RotationEffector final : public ButtonEffector {
 public:
  Ref<Transform> Target;
  // About z, in degrees.
  float RotateValue = 90;
  float RotatonTime = 0.5f;

  void Fields(engine::Fields& f) override;
  void Effect() override;

 private:
  bool _isRotate = false;
};

}  // namespace minigames::flick
