/*
 * Shows and hides views by switching their whole object on and off, and lets a view give up its
 * asset.
 */
#include "game/core/legacy-ui/BaseView.h"

#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

namespace core {

COMPONENT(BaseView)
COMPONENT(ViewWithAsset)

void BaseView::Show() { Owner().SetActive(true); }

void BaseView::Hide() { Owner().SetActive(false); }

void ViewWithAsset::UnbindAsset() {
  // Asset is emptied first, so a second call finds nothing to destroy.
  auto asset = std::exchange(Asset, {});
  if (asset && asset->GetTransform().Parent() == &GetTransform()) asset->Destroy();
}

}  // namespace core
