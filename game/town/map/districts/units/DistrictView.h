#pragma once

#include "engine/scene/Transform.h"

namespace engine {
class Collider;
class Renderer;
class Texture;
}  // namespace engine

namespace town::attractions {
class MiningIndicatorView;
}

namespace town::population {
class NavSurfaceView;
class SpawnPointView;
class SplinePathView;
}  // namespace town::population

namespace town::map {

class DecorGridView;
class DistrictBridgesView;
class ObjectsStateSwitch;
class PlatformView;

// The root of a district's model, and all in it that the town works with.
class DistrictView final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;

  Ref<DecorGridView> GridView;
  Ref<DistrictBridgesView> BridgesView;
  // Where vehicles drive and appear, and where people walk.
  std::vector<Ref<population::SplinePathView>> Paths;
  std::vector<Ref<population::SpawnPointView>> SpawnPoints;
  std::vector<Ref<population::NavSurfaceView>> NavSurfaces;
  // Bubbles are hidden inside these.
  std::vector<Ref<Collider>> BubbleVisibilityBounds;
  Ref<attractions::MiningIndicatorView> MiningIndicator;
  // Their materials show the cells while a decor is placed.
  std::vector<Ref<Renderer>> GridMeshes;
  Ref<map::PlatformView> PlatformView;
  // Absent in a district without water.
  Ref<ObjectsStateSwitch> WaterSwitch;
  Ref<Texture> Lightmap;
};

// What stands on a spot and holds a district's model.
class DistrictContainerView final : public Component {
 public:
  void Fields(engine::Fields& f) override;

  Ref<Transform> AssetRoot;
  Vec3 AssetOffset{0, 0, 0};
  // For as long as it holds a model.
  Ref<map::DistrictView> DistrictView;
};

}  // namespace town::map
