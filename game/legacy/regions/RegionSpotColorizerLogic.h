#pragma once

#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"

namespace engine {
class Material;
class Tween;
}  // namespace engine

namespace legacy {

class SpotView;

// Dims the markers of all spots that aren't in the chosen region.
class RegionSpotColorizerLogic final : public BaseDisposable {
 public:
  static constexpr float MinOpacity = 0.5f, MaxOpacity = 1;
  static constexpr float OpacityDuration = 0.35f;

  struct Ctx {
    std::vector<Ref<SpotView>> Spots;
    Ref<ReadOnlyProperty<std::string>> Region;
    Ref<ReadOnlyProperty<bool>> Allow;
    // Until then none is dimmed.
    Ref<ReadOnlyProperty<bool>> TutorialDone;
  };

  explicit RegionSpotColorizerLogic(Ctx ctx);

 private:
  void CopyMaterials();
  void Refresh();
  void SetColors(const std::string& region);
  void Approach(float share);

  Ctx _ctx;
  // One for each region, which all its markers have.
  std::map<std::string, Ref<Material>> _materials;
  std::string _currentRegion;
  Ref<Tween> _fade;
  bool _isFadeDue = false;
};

}  // namespace legacy
