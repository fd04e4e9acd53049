#pragma once

#include "engine/base/WeakRef.h"
#include "engine/scene/Transform.h"

namespace minigames::runner {

class HeroTag;

// Lets traps knock a box off the tower, with all that stands on it.
class DetachBox final : public Component {
 public:
  // Tells whose tower it is on.
  void Init(const Ref<HeroTag>& hero) { _hero = hero; }

  // Unless the robot has a shield against this trap.
  void HitBy(const Transform& trap);
  void Detach();

 private:
  WeakRef<HeroTag> _hero;
};

}  // namespace minigames::runner
