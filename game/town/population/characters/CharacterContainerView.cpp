/*
 * Lists three of the container's fields by name; `Animator` isn't among them, as it comes with the
 * model at run time.
 */
#include "game/town/population/characters/CharacterContainerView.h"

#include "engine/animation/Animator.h"
#include "engine/navigation/NavAgent.h"
#include "engine/scene/Register.h"

namespace town::population {

COMPONENT(CharacterContainerView)

void CharacterContainerView::Fields(engine::Fields& f) {
  f("AssetRoot", AssetRoot);
  f("AssetScale", AssetScale);
  f("NavAgent", NavAgent);
}

}  // namespace town::population
