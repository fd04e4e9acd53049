#pragma once

#include "engine/scene/Transform.h"
#include "engine/tasks/Task.h"

namespace engine {
class Animator;
class Collider;
class NavAgent;
}  // namespace engine

namespace legacy {

// What carries a character's model over the region map.
class CharacterView final : public Component {
 public:
  Ref<engine::NavAgent> NavAgent;
  // The sensors of crossings notice it by this.
  Ref<Collider> CrossCollider;
  // That of its model, if that has one.
  Ref<engine::Animator> Animator;

  void Fields(engine::Fields& f) override;

  // Puts a model into it, whose name it takes.
  void AssignAssetView(const Ref<SceneObject>& model);

 private:
  Ref<Transform> _assetRoot;
};

// Where views with their models come from.
template <class View>
class IViewBuilder {
 public:
  virtual ~IViewBuilder() = default;

  virtual Task<Ref<View>> SpawnAsync(std::string assetKey) = 0;
  virtual void Release(const Ref<View>& view) = 0;
};

}  // namespace legacy
