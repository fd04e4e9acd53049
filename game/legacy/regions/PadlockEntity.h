#pragma once

#include "engine/streams/Property.h"
#include "game/content/TemplatePool.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/core/input/BuildModeType.h"
#include "game/legacy/regions/PadlockView.h"
#include "game/legacy/regions/RegionsConstants.h"

namespace api {
struct MainScreenData;
}

namespace legacy {

// What the dialogue that follows a tap on a padlock is to show.
struct PadlockDialogue {
  bool Unlocked = false;
  int Level = 0;
  Ref<SceneObject> RegionSticker;
};
struct PadlockDialogueStatics final : Module, PadlockDialogue {};

// The padlocks of all regions that are still closed. A tap on one that the player has reached opens the region, and all
// before it; then, as after any other tap, a dialogue tells about it.
class PadlockEntity final : public BaseDisposable {
 public:
  struct Ctx {
    // Its children are where the padlocks go, and named after the regions.
    Ref<SceneObject> ViewPointsRoot;
    Ref<content::TemplatePool<PadlockView>> ViewPool;
    Ref<ReadOnlyProperty<RegionsConstants::RegionList>> OpenedRegions;
    Ref<ReadOnlyProperty<int>> UserLevel;
    Observable<Ref<Object>> TapPerform;
    // Regions that are only there with a toggle.
    std::map<std::string, Ref<ReadOnlyProperty<bool>>> FeaturedRegions;
    std::function<Ref<SceneObject>(const std::string& region)> RegionNameToRegionSticker;
    Ref<ReadOnlyProperty<core::BuildModeType>> BuildMode;
    // Keeps the player off the map and the menus.
    std::function<void(bool isLocked)> SetInputLocked;
    std::function<void()> OpenDialogue;
  };

  explicit PadlockEntity(Ctx ctx);

 private:
  void OnDispose() override;

  void CreatePadlocks(const api::MainScreenData& screen);
  void CreatePadlock(const std::string& region, int unlockLevel, Transform& point);
  void OnClicked(const Ref<PadlockView>& view, const std::string& region, int unlockLevel);
  void ShowDialogue(const std::string& region, int unlockLevel);

  Ctx _ctx;
};

}  // namespace legacy
