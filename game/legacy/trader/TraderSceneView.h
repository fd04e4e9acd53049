#pragma once

#include "engine/scene/SceneObject.h"
#include "game/core/input/IInteractable.h"

namespace legacy {

// Where the trader's ship moors, and what is there with it and without it.
class TraderSceneView final : public Component {
 public:
  void Fields(engine::Fields& f) override;

  const std::vector<Ref<SceneObject>>& MountPoints() const { return _mountPoints; }
  void Show() const { SetShown(true); }
  void Hide() const { SetShown(false); }

 private:
  void SetShown(bool isShown) const;

  std::vector<Ref<SceneObject>> _mountPoints;
  std::vector<Ref<SceneObject>> _showObjects, _hideObjects;
};

// Makes the ship something to tap.
class TraderHouseView final : public Component, public IInteractable {
 public:
  Ref<Object> InteractData() const override { return const_cast<TraderHouseView*>(this); }
};

}  // namespace legacy
