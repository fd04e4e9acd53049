/*
 * Lets the player pick a spot for the preview. Start puts up the markers, the click filter and the
 * edit mode, and OnDispose takes them down again. In between, a tap on a marker moves the preview,
 * refreshes what depends on its spot, and reports that a place is selected.
 */
#include "game/town/map/districts/editing/DistrictEditingLogic.h"

#include "engine/sound/Sounds.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/town/input/Filters.h"

namespace town::map {

namespace {

constexpr int MaxPerimeter = 10;

// Checks the filled square, not just its rim: a radius of 1 means nine spots.
bool IsSquareFull(const DistrictGridLogic& grid, int radius) {
  for (int x = -radius; x <= radius; ++x) {
    for (int y = -radius; y <= radius; ++y) {
      if (!grid.HasItemAt({x, y})) return false;
    }
  }
  return true;
}

}  // namespace

DistrictEditingLogic::DistrictEditingLogic(DistrictEditingTools tools, Ref<IDistrictUnit> preview)
    : _tools(std::move(tools)), _preview(std::move(preview)), _spotClickFilter(New<SpotFilter>()) {
  AddTo(this, _tools.SceneClick.Subscribe([this](const ClickInteraction& click) {
    auto marker = click.Data.As<SpotView>();
    // A tap on anything but a marker gives null here. While an answer is awaited, taps are
    // ignored, so the preview stays where it was confirmed.
    if (marker && !_tools.IsAwaitConfirm->Value()) PlaceAt(_tools.SpotsDisplay->GetCoord(marker));
  }));
}

void DistrictEditingLogic::Start() {
  _tools.ClickFilters->AddFilter(_spotClickFilter);
  _tools.SpotsDisplay->CreateViews(Perimeter());
  // Markers exist for the whole square, but only those next to a taken spot are seen.
  _tools.SpotsDisplay->SetVisibility([this](IntVec2 spot) { return _tools.Grid->HasItemBeside(spot); });
  _tools.IsDistrictEditMode->Set(true);
  _tools.Focus.FocusAtStartEdit();
}

void DistrictEditingLogic::OnDispose() {
  _tools.ClickFilters->RemoveFilter(_spotClickFilter);
  _tools.SpotsDisplay->RemoveViews();
  _tools.IsDistrictEditMode->Set(false);
}

// An empty grid gives 0, a lone district at (0, 0) gives 1, and a full three by three square gives
// 2. MaxPerimeter ends the search.
int DistrictEditingLogic::Perimeter() const {
  int radius = 0;
  while (radius < MaxPerimeter && IsSquareFull(*_tools.Grid, radius)) ++radius;
  return radius;
}

void DistrictEditingLogic::PlaceAt(IntVec2 spot) {
  The<Sounds>().Play("event:/Town/PlaceBuilding");
  _preview->SetCoord(spot);
  TryInvoke(_tools.RefreshBridges);
  TryInvoke(_tools.RefreshPlatforms);
  _tools.Focus.FocusAtPlace(_tools.SpotsDisplay->CoordToWorld(spot));
  _tools.OnPlaceSelected->Execute();
}

}  // namespace town::map
