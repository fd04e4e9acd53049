#include "game/legacy/shuffle/ShuffleHistory.h"

#include "engine/streams/MessageBroker.h"
#include "engine/tasks/Waits.h"
#include "game/legacy/products/BuildingControllerDelegate.h"
#include "game/legacy/regions/SpotsController.h"

namespace legacy {

namespace {

std::string PlaceOf(const BuildingView& building) { return building.Spot() ? building.Spot()->Name() : ""; }

}  // namespace

void ShuffleHistory::AddOriginalState(const BuildingView& building) {
  _originals.try_emplace(building.ProductId, PlaceOf(building));
}

// One that was sold meanwhile is gone.
Ref<BuildingView> ShuffleHistory::Find(int64_t productId) const {
  return _ctx.Buildings->GetProductView(productId).As<BuildingView>();
}

// The others only have to be set down.
ShuffleHistory::Places ShuffleHistory::TakeMoved() {
  auto places = std::exchange(_originals, {});
  std::erase_if(places, [this](auto& entry) {
    auto building = Find(entry.first);
    bool isHome = building && PlaceOf(*building) == entry.second;
    if (isHome) building->PlayFallAnimation();
    return isHome || !building;
  });
  return places;
}

// First all leave, as one may stand where another belongs.
Task<> ShuffleHistory::BringBack(Places places) {
  if (places.empty()) co_return;
  for (auto& [id, place] : places) {
    if (auto building = Find(id); building && building->IsPlaced()) building->PlayRemoveAnimation({}, {});
  }
  co_await Delay(BuildingView::LiftTime);
  if (IsDisposed()) co_return;
  for (auto& [id, place] : places) {
    auto building = Find(id);
    if (!building) continue;
    _ctx.Buildings->ChangePlace(building, place);
    building->PlayPlacedAnimation(true, {}, {});
    // What floats above it comes along.
    The<MessageBroker>().Publish(ProductViewSpawnCallback{building});
  }
  // The spots that they have left would offer themselves.
  _ctx.Spots->HideSpots();
}

}  // namespace legacy
