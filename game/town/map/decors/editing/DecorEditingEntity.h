#pragma once

#include "game/town/map/decors/editing/EditingStateLogic.h"
#include "game/town/map/editing/MapEditUiConfig.h"

namespace analytics {
class IReportAnalytics;
}

namespace town::map {

// One edit at a time, from its start until the backend approves it or the player takes it back.
class DecorEditingEntity final : public BaseFsm {
 public:
  struct Ctx {
    DecorEditingTools Tools;
    Ref<IDecorUnits> DecorsUnits;
    // An approved edit leaves it on, for what follows the approval.
    std::function<void(bool)> SetDecorEditMode;
    Ref<Command<MapEditUiConfig>> ShowEditingUi;
    Ref<Command<>> ConfirmPurchasing;
    Ref<Command<>> ConfirmMoving;
    Ref<Command<DecorEditingCompleteEvent>> EditingComplete;
    Ref<analytics::IReportAnalytics> Analytics;
  };

  explicit DecorEditingEntity(Ctx ctx) : _ctx(std::move(ctx)) {}

  // Nothing between edits.
  Ref<IDecorUnit> EditingUnit() const { return _currentEditing ? _currentEditing->Unit : nullptr; }

  // These are ignored during an edit. A new decor has no place until the player taps one.
  void StartPurchase(const DecorPurchaseEvent& purchase);
  void StartMove(const DecorMoveEvent& move);

  // The backend's word counts, even if the edit was taken back while it was asked.
  void Apply(const Ref<data::ImmovableMapItem>& result, bool isPurchased);
  void CancelEditing();

 private:
  struct DecorEditingData {
    Ref<IDecorUnit> Unit;
    std::optional<DecorPlace> InitialPlace;
    DecorEditAction Action = DecorEditAction::None;
  };

  void StartEditState(const Ref<IDecorUnit>& unit, DecorEditAction action, MapEditState state,
                      std::function<float()> progress);
  MapEditState RoomFor(const data::ImmovableMeta& meta) const;
  // Leaves the editing state, and tells of the edit that ran.
  std::optional<DecorEditingData> EndEditState();

  Ctx _ctx;
  std::optional<DecorEditingData> _currentEditing;
};

}  // namespace town::map
