/*
 * Registers the view's fields and hangs a model under the asset root, taking over its name and
 * animator.
 */
#include "game/legacy/characters/units/CharacterView.h"

#include "engine/animation/Animator.h"
#include "engine/collide/Collider.h"
#include "engine/navigation/NavAgent.h"
#include "engine/scene/Register.h"
#include "game/core/ext/TransformExtensions.h"

namespace legacy {

COMPONENT(CharacterView)

void CharacterView::Fields(engine::Fields& f) {
  f("AssetRoot", _assetRoot);
  f("NavAgent", NavAgent);
  f("CrossCollider", CrossCollider);
}

void CharacterView::AssignAssetView(const Ref<SceneObject>& model) {
  model->GetTransform().SetParent(_assetRoot.Get(), Transform::Keep::LocalPlace);
  ResetToZero(model->GetTransform());
  Owner().SetName(model->Name());
  // The unit reads this when it is built, so a model has to be assigned before that.
  Animator = model->GetComponent<engine::Animator>();
}

}  // namespace legacy
