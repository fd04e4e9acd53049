/*
 * Lists the names under which the settings of the characters are stored, with the nested configs
 * listing their own.
 */
#include "game/town/population/characters/CharactersConfig.h"

#include "engine/scene/Register.h"
#include "game/town/population/characters/CharacterContainerView.h"

namespace town::population {

// The focus and animator configs aren't registered here, as they are plain values inside this one.
RECORD(CharactersConfig)

void CharactersFocusConfig::Fields(engine::Fields& f) {
  f("Distance", Distance);
  f("TweenDuration", TweenDuration);
  f("PositionOffset", PositionOffset);
}

void CharacterAnimatorConfig::Fields(engine::Fields& f) { f("SpeedMultiplier", SpeedMultiplier); }

// A field left out here is not handed to the visitor, so it would stay at its default.
void CharactersConfig::Fields(engine::Fields& f) {
  f("CharacterContainerTemplate", CharacterContainerTemplate);
  f("NavMeshSurfaceTemplate", NavMeshSurfaceTemplate);
  f("MovementConfig", MovementConfig);
  f("AnimationParams", AnimationParams);
  f("NavMeshesConfig", NavMeshesConfig);
  f("BehaviorConfig", BehaviorConfig);
  f("FocusConfig", FocusConfig);
  f("AnimatorConfig", AnimatorConfig);
}

}  // namespace town::population
