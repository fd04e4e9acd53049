#pragma once

#include "game/legacy/characters/behavior/BehaviorContext.h"
#include "game/legacy/characters/behavior/CharacterBehaviorEntity.h"
#include "game/legacy/characters/units/MovementProvider.h"
#include "game/town/population/walkers/CharacterAnimationsLogic.h"

namespace engine {
class NavMeshSurface;
}

namespace legacy {

// What the people of the region map are like.
struct CharactersProvider final : Object {
  // What they walk on is baked into this.
  Ref<NavMeshSurface> NavMesh;
  Ref<CharacterView> CharacterViewTemplate;
  legacy::MovementProvider MovementProvider;
  legacy::ParametersProvider ParametersProvider;
  legacy::BehaviorProvider BehaviorProvider;
  town::population::AnimationParams AnimationParamsProvider;
  // Is heard when the camera has gone to one of them.
  std::string PlaceSoundEvent;

  void Fields(engine::Fields& f);
};

}  // namespace legacy
