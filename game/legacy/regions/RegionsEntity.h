#pragma once

#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/legacy/regions/IRegionFocus.h"
#include "game/legacy/regions/RegionsConstants.h"

namespace engine {
class SceneObject;
}

namespace legacy {

class MapRegionsView;
class RegionChooserLogic;
class RegionConfigPack;
class RegionsVisibility;
class RegionTapesView;
class SpotView;

// The regions of the map: which are open and to be seen, which one the player looks at, and what tells that.
class RegionsEntity final : public BaseDisposable, public IRegionFocus {
 public:
  struct Ctx {
    Ref<RegionConfigPack> Configs;
    Ref<MapRegionsView> Map;
    std::vector<Ref<RegionTapesView>> Tapes;
    std::vector<Ref<SpotView>> Spots;
    // Empty until the player is known. These are written here.
    Ref<Property<RegionsConstants::RegionList>> OpenedRegions;
    Ref<Property<std::string>> ChosenRegion;
    Ref<Property<Ref<SceneObject>>> ChosenStickerTemplate;
    Ref<Property<bool>> AllowStickers;
    // The player has moved the camera.
    Observable<> CameraMoved;
    Ref<ReadOnlyProperty<bool>> IsSpotsVisible;
  };

  explicit RegionsEntity(Ctx ctx);

  // Has all there are in the scene follow the opened regions. To be called once, before the player is known.
  void GrabAllRegionViews();

  bool IsRegionOpen(const std::string& region) const;
  // Nothing during the tutorial.
  Ref<SceneObject> RegionNameToStickerTemplate(const std::string& region) const;
  // The region at a point of the world; empty beside all of them.
  std::string DetectByWorld(Vec3 position) const;

  const std::string& FocusedRegion() const override;
  void FocusRegion(const std::string& region) override;
  void UnfocusRegion() override;

 private:
  void FollowUser();
  void FollowCamera();
  void ShowChosenRegion();
  std::string RegionOf(std::optional<int> colliderId) const;

  Ctx _ctx;
  Ref<Property<std::string>> _cameraRegion = AddTo(this, New<Property<std::string>>());
  Ref<RegionsVisibility> _visibility;
  Ref<RegionChooserLogic> _chooser;
  std::map<int, std::string> _regionsByCollider;
};

}  // namespace legacy
