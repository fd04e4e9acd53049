#pragma once

#include "game/town/population/characters/behavior/BehaviorConfig.h"
#include "game/town/population/navigation/NavMeshesLogic.h"
#include "game/town/population/walkers/CharacterAnimationsLogic.h"
#include "game/town/population/walkers/CharacterMovementLogic.h"

namespace town::population {

class CharacterContainerView;

// The camera's flight to a character that was just bought.
struct CharactersFocusConfig {
  float Distance = 0;
  float TweenDuration = 0;
  Vec3 PositionOffset{0, 0, 0};

  void Fields(engine::Fields& f);
};

struct CharacterAnimatorConfig {
  // From a character's speed to what its animator is told.
  float SpeedMultiplier = 1;

  void Fields(engine::Fields& f);
};

struct CharactersConfig final : Object {
  Ref<CharacterContainerView> CharacterContainerTemplate;
  Ref<NavMeshSurface> NavMeshSurfaceTemplate;
  CharacterMovementConfig MovementConfig;
  population::AnimationParams AnimationParams;
  population::NavMeshesConfig NavMeshesConfig;
  population::BehaviorConfig BehaviorConfig;
  CharactersFocusConfig FocusConfig;
  CharacterAnimatorConfig AnimatorConfig;

  void Fields(engine::Fields& f);
};

}  // namespace town::population
