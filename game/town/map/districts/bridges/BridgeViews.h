#pragma once

#include "engine/scene/Transform.h"

namespace town::population {
class NavSurfaceView;
class SplinePathView;
}  // namespace town::population

namespace town::map {

// A bridge to the next district, or the dead end that is there instead.
class BridgeView final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;

  // Tells its template from the others of a district.
  std::string Key;
  std::vector<Ref<population::SplinePathView>> Paths;
  std::vector<Ref<population::NavSurfaceView>> NavSurfaces;
};

// One side of a district.
class BridgeSlotView final : public Component {
 public:
  void Fields(engine::Fields& f) override;

  Ref<Transform> Origin;
  // The step to the spot that it faces.
  IntVec2 WorldDirection{};
  // Of two neighbours only one shows the bridge: the one whose side faces (1, 0) or (0, -1).
  Ref<BridgeView> BridgeTemplate;
  Ref<BridgeView> DeadEndTemplate;
};

class DistrictBridgesView final : public Component {
 public:
  void Fields(engine::Fields& f) override;

  Ref<Transform> BridgeRoot;
  std::vector<Ref<BridgeSlotView>> Slots;
};

}  // namespace town::map
