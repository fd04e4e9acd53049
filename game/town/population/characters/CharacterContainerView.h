#pragma once

#include "engine/scene/Transform.h"
#include "game/core/input/IInteractable.h"
#include "game/core/input/IOrdered.h"

namespace engine {
class Animator;
class NavAgent;
}  // namespace engine

namespace town::population {

// What carries a character's model through the town. A finger finds it before anything that it stands among.
class CharacterContainerView final : public Component, public IInteractable, public IOrdered {
 public:
  Ref<Transform> AssetRoot;
  float AssetScale = 1;
  Ref<engine::NavAgent> NavAgent;
  // That of the model which it holds, if that has one.
  Ref<engine::Animator> Animator;

  void Fields(engine::Fields& f) override;

  Ref<Object> InteractData() const override { return const_cast<CharacterContainerView*>(this); }
  int Order() const override { return -1; }
};

}  // namespace town::population
