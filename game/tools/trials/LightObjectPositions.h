#pragma once

#include "engine/scene/Component.h"

namespace tools {

// Objects that are brought together where their light is to be baked.
struct BakeGroup {
  void Fields(engine::Fields& f);

  std::vector<Ref<SceneObject>> MapObjects;
  Vec3 BakePosition{0, 0, 0};
  // Where they were before, in the same order.
  std::vector<Vec3> RestPositions;
};

// Moves groups of objects to be baked, and puts them back. What is on its way already isn't moved again.
class LightObjectPositions final : public Component {
 public:
  void Fields(engine::Fields& f) override;

  void MoveObjectsToBakePositions();
  // A group that has got another object meanwhile stays where it is.
  void MoveObjectsToRestPositions();

  std::vector<BakeGroup> BakeGroups;

 private:
  bool _bakePositions = false;
};

}  // namespace tools
