#pragma once

#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/core/entity/BaseFsm.h"
#include "game/host/requests/Payloads.h"
#include "game/town/camera/ICameraControl.h"
#include "game/town/input/Filters.h"
#include "game/town/input/SceneGestures.h"
#include "game/town/map/completion/DistrictConstructionCompletion.h"
#include "game/town/map/decorgrids/IDecorGrids.h"
#include "game/town/map/decors/editing/DecorEvents.h"
#include "game/town/map/decors/units/IDecorUnit.h"
#include "game/town/map/editing/DecorPlaceSelectedEvent.h"
#include "game/town/sounds/SoundType.h"

namespace engine {
class Camera;
}

namespace town::map {

// What placing a decor takes, whichever it is.
struct DecorEditingTools {
  Ref<ReadOnlyCompletions> DistrictCompletions;
  Ref<IReadOnlyDecorGrids> Grids;
  Ref<Command<bool, std::optional<int64_t>>> SetTilesVisible;
  Ref<engine::Camera> Camera;
  Ref<ICameraControl> CameraControl;
  SceneGestures Gestures;
  Ref<Command<DecorFootprintEvent>> ShowFootprint;
  Ref<Command<DecorPlaceSelectedEvent>> OnPlaceSelected;
  Ref<Command<SoundType>> PlaySound;
  std::function<void(host::NativeHapticType)> PlayHaptic;
};

// While the player looks for a decor's place: the ground is bare and shows its cells, a tap puts the decor there, and a
// finger that comes down on the decor carries it along. Nothing else on the map takes a tap.
class EditingStateLogic final : public BaseDisposable, public IFsmState {
 public:
  struct Ctx {
    DecorEditingTools Tools;
    Ref<IDecorUnit> Unit;
    std::function<void()> SendClickAnalytics;
  };

  explicit EditingStateLogic(Ctx ctx);

  void Start() override;

 private:
  void OnDispose() override;

  void ShowGrids(bool visible);
  void OnClick(const ClickInteraction& click);
  // The panel grows as soon as there is a place, and must not hide it.
  Task<> KeepAboveThePanel();
  void OnDrag(const DragInteraction& drag);
  void DragDecor(const DragInteraction& drag);
  void EndDrag();

  Vec3 RaycastGrid(const DecorGridSurfaceView& surface, Vec2 screenPos) const;
  // The place at which the decor has its middle on a point.
  DecorPlace PlaceAround(const IDecorGrid& grid, Vec3 point) const;
  // There or near it. Otherwise it stays where it is.
  bool TryPlace(DecorPlace desired);
  void HandlePlaceSelected(int64_t districtId);

  DecorEditingTools _tools;
  Ref<IDecorUnit> _unit;
  std::function<void()> _sendClickAnalytics;
  std::optional<int64_t> _initialDistrictId;
  Ref<IFilter> _surfaceOnlyFilter = New<DecorGridSurfaceFilter>();
  bool _dragging = false;
  // Where the finger wanted it last, which needn't be where it is.
  std::optional<DecorPlace> _draggedTo;
};

}  // namespace town::map
