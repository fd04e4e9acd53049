#pragma once

#include "game/town/population/library/behavior/BehaviorContext.h"
#include "game/town/population/library/behavior/CharacterBehaviorEntity.h"
#include "game/town/population/library/units/MovementProvider.h"
#include "game/town/population/walkers/CharacterAnimationsLogic.h"

namespace engine {
class NavMeshSurface;
}

namespace legacy {

// What the people of the region map are like.
struct CharactersProvider final : Object {
  // What they walk on is baked into this.
  Ref<NavMeshSurface> NavMesh;
  Ref<town::population::library::CharacterView> CharacterViewTemplate;
  town::population::library::MovementProvider MovementProvider;
  town::population::library::ParametersProvider ParametersProvider;
  town::population::library::BehaviorProvider BehaviorProvider;
  town::population::AnimationParams AnimationParamsProvider;
  // Is heard when the camera has gone to one of them.
  std::string PlaceSoundEvent;

  void Fields(engine::Fields& f);
};

}  // namespace legacy
