/*
 * Runs the edit of a new district as a state, next to a preview unit kept under TempItemId.
 * Whether that unit exists tells whether an edit is running, so the state and the unit are made
 * and removed together.
 */
#include "game/town/map/districts/editing/DistrictEditingEntity.h"

#include "game/core/invoke/TryInvoke.h"
#include "game/town/map/purchasing/PurchaseConfig.h"

namespace town::map {

std::optional<IntVec2> DistrictEditingEntity::PreviewSpot() const {
  auto preview = _ctx.DistrictUnits->Get(TempItemId);
  return preview ? preview->Coord() : std::nullopt;
}

void DistrictEditingEntity::StartEditing(const Ref<data::DistrictMeta>& meta) {
  auto item = New<data::DistrictMapItem>();
  item->Id = TempItemId;
  item->Meta = meta;
  // The unit is created before SetState is called, so if that throws, the running edit keeps its
  // state.
  SetState(New<DistrictEditingLogic>(_ctx.Tools, _ctx.DistrictUnits->Create(item)));
}

void DistrictEditingEntity::ApplyEditing(const Ref<data::DistrictMapItem>& bought) {
  // Has to be read before RemovePreview, which removes the very unit it looks for.
  bool isLate = !_ctx.DistrictUnits->Contains(TempItemId);
  RemovePreview();
  if (auto spot = bought->PlacedCoord) {
    _ctx.DistrictUnits->Create(bought);
    if (!isLate) _ctx.Tools.Focus.FocusAtStopEdit(_ctx.Tools.SpotsDisplay->CoordToWorld(*spot));
  }
  // Comes last, so that listeners already find the bought unit by its id.
  _ctx.EditingComplete->Execute({bought, isLate});
}

void DistrictEditingEntity::CancelEditing() {
  if (!_ctx.DistrictUnits->Contains(TempItemId)) return;
  RemovePreview();
  TryInvoke(_ctx.Tools.RefreshBridges);
  _ctx.Tools.Focus.ResetCameraAtCancelEdit({0, 0, 0});
}

void DistrictEditingEntity::RemovePreview() {
  SetState(nullptr);
  if (_ctx.DistrictUnits->Contains(TempItemId)) _ctx.DistrictUnits->Remove(TempItemId);
}

}  // namespace town::map
