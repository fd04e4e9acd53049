/*
 * Moves the building in hand to a spot or swaps it with another, and keeps track of which one is
 * in hand. PutOn and SwapWith both ask IsFitting and then use PlaceBuilding, which lifts a
 * building that is on the map, and Land, which gives it the new spot. _isAnimating goes up when a
 * move starts and down when a landing ends, and taps in between are refused. PickUp has to come
 * first, as it sets the size that the rest is compared with.
 */
#include "game/legacy/shuffle/ShufflePlace.h"

#include "game/analytics/named/Extensions.h"
#include "game/analytics/older/AnalyticsApi.h"
#include "game/content/AssetKeyInfo.h"
#include "game/legacy/camera/FocusControl.h"
#include "game/legacy/products/BuildingControllerDelegate.h"
#include "game/legacy/products/BuildingPlaceView.h"
#include "game/legacy/regions/IRegionFocus.h"
#include "game/legacy/regions/SpotView.h"
#include "game/legacy/shuffle/ShuffleHistory.h"

namespace legacy {

void ShufflePlace::PickUp(const Ref<BuildingView>& building) {
  // Stays valid for the whole mode, as only buildings of equal size are swapped into the hand.
  _size = building->MetaData.Size;
  // The mode may have been left during a move, with the flag still up.
  _isAnimating = false;
  // The building must still be on its spot here: the history reads the place from it, and its
  // region is focused below.
  _ctx.History->AddOriginalState(*building);
  SetActive(building);
  building->PlayFloatAnimation();
  _ctx.RegionFocus->FocusRegion(building->Spot()->Region());
}

void ShufflePlace::LetGo() {
  _active = nullptr;
  _ctx.ActiveBuildingMeta->Set({});
  _ctx.RegionFocus->UnfocusRegion();
}

void ShufflePlace::SetActive(const Ref<BuildingView>& building) {
  _active = building;
  // Of two of the same kind, the other one is in hand now.
  _ctx.ActiveBuildingMeta->SetAndNotify(building->MetaData);
}

bool ShufflePlace::IsFitting(int size) const {
  // A present may have taken its spot meanwhile.
  bool isThere = _active && _ctx.Buildings->GetProductView(_active->ProductId);
  return isThere && !_isAnimating && size == _size;
}

void ShufflePlace::PutOn(const Ref<SpotView>& spot) {
  if (!IsFitting(spot->Size())) return;
  _ctx.SpotClicked->Execute(spot);
  PlaceBuilding(_active, spot);
}

void ShufflePlace::SwapWith(const Ref<BuildingView>& occupant) {
  if (!IsFitting(occupant->MetaData.Size) || !occupant->IsPlaced()) return;
  auto spot = occupant->Spot();
  // Who taps the building in hand wants it where it is.
  if (occupant == _active) return PutOn(spot);

  // Raised here already, because in the sequential case PlaceBuilding runs only after the occupant
  // has lifted.
  _isAnimating = true;
  _ctx.History->AddOriginalState(*occupant);
  // Kept before SetActive replaces it.
  auto former = _active;
  SetActive(occupant);
  // One that is on the map leaves its own spot at the same time. One that isn't waits until there is room.
  bool isSequential = !former->IsPlaced();
  // With 1 in hand on A, a tap on 2 on B lifts both at once; 2 ends up in hand without a spot. A
  // tap on 1 then takes the other path: 1 lifts and frees B, and only then does 2 land there.
  auto takeOff = [=, this] {
    _ctx.Buildings->ChangePlace(occupant, "");
    if (isSequential) PlaceBuilding(former, spot);
  };
  occupant->PlayRemoveAnimation(OnBehalfOf(this, takeOff), {});
  if (!isSequential) PlaceBuilding(former, spot);
}

void ShufflePlace::PlaceBuilding(const Ref<BuildingView>& building, const Ref<SpotView>& spot) {
  // The camera gets twice as long for a building that must lift first as for one that lands
  // straight from the hand.
  constexpr float Distance = 500, TimeFromSpot = 1, TimeFromHand = 0.5f;
  _isAnimating = true;
  _ctx.RegionFocus->FocusRegion(spot->Region());
  bool isOnSpot = building->IsPlaced();
  The<FocusControl>().FocusOnSpot(spot, Distance, isOnSpot ? TimeFromSpot : TimeFromHand);
  if (!isOnSpot) return Land(building, *spot);
  building->PlayRemoveAnimation(OnBehalfOf(this, [=, this] { Land(building, *spot); }), {});
}

void ShufflePlace::Land(const Ref<BuildingView>& building, const SpotView& spot) {
  _ctx.Buildings->ChangePlace(building, spot.Name());
  // After a swap the former building lands here when it is no longer the active one, so it gets no
  // action for approval.
  bool isActive = building == _active;
  if (isActive) building->PlaceView()->SetApplyClickedAction(OnBehalfOf(this, _ctx.ApplyClicked));
  building->PlayPlacedAnimation(!isActive, {}, OnBehalfOf(this, [this] { _isAnimating = false; }));
  SendBuildingTransferEvent(The<analytics::AnalyticsApi>(), content::AssetKeyInfo(building->AssetKey).Basename(),
                            spot.Name());
}

}  // namespace legacy
