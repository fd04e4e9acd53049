/*
 * Binds the settings for the region map's people to named fields and registers the component that
 * makes a character touchable.
 */
#include "game/legacy/characters/CharactersProvider.h"

#include "engine/navigation/NavMeshSurface.h"
#include "game/core/input/InteractableView.h"

namespace legacy {

// Lets a finger find the character that its object carries.
class CharacterInteractView final : public InteractableView<CharacterView> {};

RECORD(CharactersProvider)
COMPONENT(CharacterInteractView)

void CharactersProvider::Fields(engine::Fields& f) {
  // The keys are plain strings, so renaming a member leaves its key as it was.
  f("NavMesh", NavMesh);
  f("CharacterViewTemplate", CharacterViewTemplate);
  f("MovementProvider", MovementProvider);
  f("ParametersProvider", ParametersProvider);
  f("BehaviorProvider", BehaviorProvider);
  f("AnimationParamsProvider", AnimationParamsProvider);
  f("PlaceSoundEvent", PlaceSoundEvent);
}

}  // namespace legacy
