/*
 * Fits a model into its container and hands over its animator, which must happen before a
 * character is built on the view.
 */
#include "game/town/population/characters/CharacterViewFactory.h"

#include "engine/animation/Animator.h"
#include "game/core/ext/TransformExtensions.h"

namespace town::population {

void CharacterViewFactory::SetUp(const Ref<CharacterContainerView>& container, const Ref<SceneObject>& model,
                                 const std::string&) {
  container->Owner().SetName(model->Name());
  ResetToZero(model->GetTransform());
  model->GetTransform().SetLocalScale(Vec3(container->AssetScale));
  container->Animator = model->GetComponent<Animator>();
}

// A container that is used again must not keep the animator of its last model.
void CharacterViewFactory::TearDown(const Ref<CharacterContainerView>& container) { container->Animator = nullptr; }

}  // namespace town::population
