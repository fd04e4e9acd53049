#pragma once

#include "engine/streams/Property.h"
#include "game/api/items/MetaData.h"
#include "game/core/input/BuildModeType.h"
#include "game/core/input/SceneHoldLogic.h"
#include "game/legacy/shuffle/ShuffleHistory.h"

namespace town::map {
class DecorMoveUiView;
}

namespace legacy {

class IRegionFocus;
class ShufflePlace;
class SpotView;

// Lets the player hold a building until it comes loose, and try how the town would look with it elsewhere. The tick
// over a building keeps the new order, and leaving the screen brings back the old one.
class ShuffleEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<ReadOnlyProperty<bool>> ShuffleModeFeatureEnabled;
    Observable<HoldEvent> HoldPerform;
    Observable<Ref<Object>> TapPerform;
    Ref<BuildingControllerDelegate> Buildings;
    Ref<SpotsController> Spots;
    Ref<IRegionFocus> RegionFocus;
    Ref<Property<core::BuildModeType>> BuildMode;
    Ref<ReadOnlyProperty<bool>> IsMainScreenIdle;
    // While the menus are in the state "shuffle_idle".
    Ref<ReadOnlyProperty<bool>> IsScreenShown;
    // The player is done, as by the tick above a building.
    Observable<> TickClicked;
    // Fills over a building that is held.
    Ref<town::map::DecorMoveUiView> HoldButton;

    // For the screen.
    Ref<Property<std::optional<api::MetaData>>> ActiveBuildingMeta;
    Ref<Command<Ref<SpotView>>> SpotClicked;
  };

  explicit ShuffleEntity(Ctx ctx);

  static bool IsBuildingCanBeShuffled(const BuildingView& building);

 private:
  void OnHold(const HoldEvent& hold);
  void OnTap(const Ref<Object>& tapped);
  bool CanStart() const;
  bool IsInShuffleMode() const;
  void ShowHoldButton(const BuildingView& building);

  void EnterShuffleMode(const Ref<BuildingView>& building);
  void ApplyAndLeave();
  void ExitShuffleMode();

  Ctx _ctx;
  Ref<ShuffleHistory> _history;
  Ref<ShufflePlace> _place;
  bool _isApplied = false;
};

}  // namespace legacy
