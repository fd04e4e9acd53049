/*
 * Carries an edit from its start to its end. StartPurchase and StartMove meet in StartEditState,
 * which shows the panel, remembers the unit with its first place and enters the state that handles
 * the placing. Apply and CancelEditing both finish through EndEditState, which hands out the
 * remembered edit and clears it, so whichever comes second finds none.
 */
#include "game/town/map/decors/editing/DecorEditingEntity.h"

#include "game/town/map/analytics/MapExtensions.h"
#include "game/town/map/decors/units/DecorUnitEntity.h"
#include "game/town/map/purchasing/PurchaseConfig.h"

namespace town::map {

void DecorEditingEntity::StartPurchase(const DecorPurchaseEvent& purchase) {
  if (_currentEditing) return;
  auto item = New<data::ImmovableMapItem>();
  item->Id = TempItemId;
  item->Meta = purchase.Meta;
  StartEditState(_ctx.DecorsUnits->Create(item), DecorEditAction::Purchase, RoomFor(*purchase.Meta),
                 [progress = purchase.DecorDistrictProgress] { return progress; });
}

void DecorEditingEntity::StartMove(const DecorMoveEvent& move) {
  if (_currentEditing) return;
  StartEditState(_ctx.DecorsUnits->Get(move.MapItem->Id), DecorEditAction::Shuffle, MapEditState::None,
                 move.DecorDistrictProgress);
}

MapEditState DecorEditingEntity::RoomFor(const data::ImmovableMeta& meta) const {
  // Asked before the grids, which may have room even when no district has a completion.
  if (_ctx.Tools.DistrictCompletions->Count() == 0) return MapEditState::NoDistrict;
  return _ctx.Tools.Grids->HasPlaceForBuild(meta.Grid) ? MapEditState::None : MapEditState::NoPlace;
}

void DecorEditingEntity::StartEditState(const Ref<IDecorUnit>& unit, DecorEditAction action, MapEditState state,
                                        std::function<float()> progress) {
  auto item = unit->MapItem();
  auto confirm = action == DecorEditAction::Purchase ? _ctx.ConfirmPurchasing : _ctx.ConfirmMoving;
  _ctx.ShowEditingUi->Execute({
      .AssetKey = item->Meta->AssetKey,
      .State = state,
      .OnConfirm = [confirm] { confirm->Execute(); },
      .OnCancel = OnBehalfOf(this, [this] { CancelEditing(); }),
      .EditingTags = item->Meta->Tags,
      .DecorDistrictProgress = std::move(progress),
  });

  // The place is noted before the player can change it, since cancelling returns the unit there.
  // For a purchase it is empty.
  _currentEditing = {unit, unit->Place(), action};
  SendMapShuffleStarted(*_ctx.Analytics, *item, unit->Place());
  auto reportTap = [this, item, action] { SendMapItemPlaceChosen(*_ctx.Analytics, *item, action); };
  SetState(New<EditingStateLogic>({_ctx.Tools, unit, reportTap}));
  TryInvoke(_ctx.SetDecorEditMode, true);
}

void DecorEditingEntity::Apply(const Ref<data::ImmovableMapItem>& result, bool isPurchased) {
  // Has to come first: the temporary unit of a purchase holds the very cells that the approved
  // decor is about to take.
  auto edit = EndEditState();
  auto& units = *_ctx.DecorsUnits;
  auto place = PlaceOf(*result, *_ctx.Tools.Grids);
  auto unit = units.Contains(result->Id) ? units.Get(result->Id) : units.Create(result);

  DecorEditingCompleteEvent complete{.IsPurchased = isPurchased, .MapItem = result, .IsLate = !edit};
  // During an edit the unit may already stand in its new district, so the noted place tells the
  // old one. After a cancel the unit itself is back there. A move from district 1 to 2 gives {1}
  // here and 2 below.
  if (auto before = edit ? edit->InitialPlace : unit->Place()) complete.ChangedDistrictIds = {before->DistrictId};
  if (place) unit->SetPlace(*place);
  complete.DistrictId = unit->MapItem()->DistrictId.value_or(0);
  _ctx.EditingComplete->Execute(complete);

  if (edit) {
    SendMapItemPlaseChosenApproved(*_ctx.Analytics, *result, edit->Action);
    SendMapShuffleComplete(*_ctx.Analytics, *result, edit->InitialPlace, place);
  }
  _ctx.Tools.PlaySound->Execute(SoundType::TapButtonOk);
  TryInvoke(_ctx.Tools.PlayHaptic, host::NativeHapticType::SOFT);
}

void DecorEditingEntity::CancelEditing() {
  auto edit = EndEditState();
  // An approval that could not be applied has ended the edit, but not the mode.
  if (edit && edit->InitialPlace && _ctx.DecorsUnits->Contains(edit->Unit->MapItem()->Id)) {
    edit->Unit->SetPlace(*edit->InitialPlace);
  }
  TryInvoke(_ctx.SetDecorEditMode, false);
}

std::optional<DecorEditingEntity::DecorEditingData> DecorEditingEntity::EndEditState() {
  // The state works on the unit, so it is left before the unit is removed.
  SetState(nullptr);
  if (_ctx.DecorsUnits->Contains(TempItemId)) _ctx.DecorsUnits->Remove(TempItemId);
  return std::exchange(_currentEditing, std::nullopt);
}

}  // namespace town::map
