#pragma once

#include "engine/scene/ScenePath.h"

namespace minigames::flick {

class PhysicsHandler;

// Carries what comes into its trigger along a path, until that ends or the thing is flicked away.
class Conveyor final : public Component {
 public:
  Ref<ScenePath> Path;
  float Speed = 3;

  void Fields(engine::Fields& f) override;
  void OnEnable() override;

 private:
  void Carry(const Ref<PhysicsHandler>& thing);
};

// The point of the path to which a thing is fixed.
class ConveyorPointMover final : public Component {
 public:
  void Init(Ref<ScenePath> path, float speed, const Ref<PhysicsHandler>& thing);
  void OnUpdate() override;

 private:
  void LetGo();

  Ref<ScenePath> _path;
  float _speed = 0, _value = 0;
};

}  // namespace minigames::flick
