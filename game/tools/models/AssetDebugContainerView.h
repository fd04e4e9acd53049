#pragma once

#include "engine/scene/Component.h"
#include "game/core/input/IInteractable.h"

namespace engine {
class BoxCollider;
}

namespace tools {

// Holds a model that stands in a town to be looked at, and can be tapped wherever that is.
class AssetDebugContainerView final : public Component, public IInteractable {
 public:
  void Fields(engine::Fields& f) override;
  Ref<Object> InteractData() const override { return const_cast<AssetDebugContainerView*>(this); }

  void Hold(std::string assetKey, const SceneObject& model);

  std::string AssetKey;

 private:
  Ref<BoxCollider> _hitBox;
};

}  // namespace tools
