#pragma once

#include "engine/scene/SceneObject.h"

namespace town::scenery {

// Puts woods, fields or boats on the spots around the town, and takes them away wherever there is a `Clearing`.
class Wilderness final : public Component {
 public:
  // Each spot has one of them, always the same.
  std::vector<Ref<SceneObject>> Templates;
  // The first and the last spot, counted along the world's x and z.
  IntVec2 From{}, To{};
  float Pitch = 36;

  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnLateUpdate() override;

 private:
  struct Spot {
    Ref<SceneObject> Scenery;
    bool IsCleared = false;
  };

  // Row by row.
  std::vector<Spot> _spots;
};

}  // namespace town::scenery
