/*
 * Keeps a pooled marker for each spot of a square and switches it as districts come and go.
 * CreateViews doesn't look at the grid, so SetVisibility has to follow it to hide markers on taken
 * spots.
 */
#include "game/town/map/districts/spots/SpotsDisplayLogic.h"

namespace town::map {

SpotsDisplayLogic::SpotsDisplayLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.Grid->ItemInserted().Subscribe([this](IntVec2 spot, int64_t) { ShowMarkerAt(spot, false); }));
  AddTo(this, _ctx.Grid->ItemRemoved().Subscribe([this](IntVec2 spot, int64_t) { ShowMarkerAt(spot, true); }));
}

void SpotsDisplayLogic::CreateViews(int perimeter) {
  RemoveViews();
  // A perimeter of 2 gives 5 * 5 = 25 markers, and 0 just the middle one.
  for (int x = -perimeter; x <= perimeter; ++x) {
    for (int y = -perimeter; y <= perimeter; ++y) {
      auto view = _ctx.ViewPool->Get();
      view->Owner().SetName(fmt::format("Spot_{}_{}", x, y));
      view->GetTransform().SetPosition(CoordToWorld({x, y}));
      _spots[view] = {x, y};
    }
  }
}

void SpotsDisplayLogic::RemoveViews() {
  _spots.clear();
  // This takes back all views of the pool, so the pool must serve these markers alone.
  _ctx.ViewPool->ReleaseAll();
}

void SpotsDisplayLogic::SetVisibility(const std::function<bool(IntVec2)>& accepts) {
  for (auto& [view, spot] : _spots) view->Owner().SetActive(!_ctx.Grid->HasItemAt(spot) && accepts(spot));
}

void SpotsDisplayLogic::ShowMarkerAt(IntVec2 spot, bool visible) {
  for (auto& [view, viewSpot] : _spots) {
    if (viewSpot == spot) view->Owner().SetActive(visible);
  }
}

}  // namespace town::map
