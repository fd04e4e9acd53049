/*
 * Turns taps and drags on the district grids into places for one decor. Both gestures go from a
 * screen point through RaycastGrid to the ground, through PlaceAround to a cell and through
 * TryPlace to the unit, which may take a free place nearby instead. Start and OnDispose are a
 * pair: what one changes in grids, tiles, filters and gestures, the other puts back. While
 * _dragging is set, the camera is withheld from the player.
 */
#include "game/town/map/decors/editing/EditingStateLogic.h"

#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/tasks/Waits.h"
#include "game/core/input/InputUtils.h"
#include "game/town/camera/CameraExtensions.h"

namespace town::map {

// The first district is kept because placing the decor overwrites the item's own. It is read from
// _unit, as ctx.Unit has been moved from by then, so _unit must stay declared before it.
EditingStateLogic::EditingStateLogic(Ctx ctx)
    : _tools(std::move(ctx.Tools)),
      _unit(std::move(ctx.Unit)),
      _sendClickAnalytics(std::move(ctx.SendClickAnalytics)),
      _initialDistrictId(_unit->MapItem()->DistrictId) {
  AddTo(this, _tools.Gestures.SceneClick.Subscribe([this](const ClickInteraction& click) { OnClick(click); }));
  AddTo(this, _tools.Gestures.SceneDrag.Subscribe([this](const DragInteraction& drag) { OnDrag(drag); }));
}

void EditingStateLogic::Start() {
  ShowGrids(true);
  _tools.Gestures.ClickFilters->AddFilter(_surfaceOnlyFilter);
  _tools.SetTilesVisible->Execute(false, std::nullopt);
  _tools.Gestures.SceneDragEnabled->Set(true);
  if (_unit->Place()) _unit->View()->Settle();
}

void EditingStateLogic::OnDispose() {
  _tools.SetTilesVisible->Execute(true, std::nullopt);
  ShowGrids(false);
  _tools.Gestures.ClickFilters->RemoveFilter(_surfaceOnlyFilter);
  _tools.Gestures.SceneDragEnabled->Set(false);
  // Gives the camera back if the state ends while a finger still carries the decor.
  EndDrag();
}

void EditingStateLogic::ShowGrids(bool visible) {
  for (int64_t id : _tools.Grids->GetDistrictIds()) {
    if (auto view = _tools.Grids->GetGrid(id)->View()) view->VisibleObject->SetActive(visible);
  }
}

void EditingStateLogic::OnClick(const ClickInteraction& click) {
  auto surface = click.Data.As<DecorGridSurfaceView>();
  if (!surface) return;
  auto grid = _tools.Grids->GetGrid(surface);
  Vec3 point = RaycastGrid(*surface, click.ScreenPos);
  if (TryPlace(PlaceAround(*grid, point))) {
    _unit->View()->Settle();
    KeepAboveThePanel();
  } else {
    _tools.ShowFootprint->Execute({grid->CoordToWorld(grid->WorldToCoord(point), true), _unit->Size()});
  }
  TryInvoke(_sendClickAnalytics);
  _tools.PlaySound->Execute(SoundType::PlaceBuilding);
  TryInvoke(_tools.PlayHaptic, host::NativeHapticType::SOFT);
}

Task<> EditingStateLogic::KeepAboveThePanel() {
  constexpr float UntilItHasGrown = 0.4f, Duration = 0.35f, Margin = 0.02f;
  double grown = The<Clock>().Time() + UntilItHasGrown;
  // Disposal ends the wait early. The check below then leaves the camera alone, as it does when a
  // drag has begun or the place was lost meanwhile.
  co_await WaitUntil([this, grown] { return IsDisposed() || The<Clock>().Time() >= grown; });
  if (IsDisposed() || _dragging || !_unit->Place()) co_return;

  auto& view = *_unit->View();
  Vec2 ground = view.GroundSize() / 2.0f, screen(The<Screen>().Size());
  auto corner = [&](float x, float z) {
    return Vec2(_tools.Camera->WorldToScreen(view.GetTransform().Position() + Vec3(x * ground.x, 0, z * ground.y)));
  };
  // Where it is nearest to the middle, as there may be room beside the panel.
  auto [left, right] = std::minmax({corner(1, -1).x, corner(-1, 1).x});
  float column = std::clamp(screen.x / 2, left, right), foot = corner(1, 1).y;
  // Climbs from the decor's foot in steps of 2% of the screen until no UI is in the way. On a
  // screen 1000 high, with the foot at 100 and a panel up to 250, it stops at 260. A foot below
  // the screen starts at 0, and is raised even if nothing covers it.
  float free = std::max(foot, 0.0f);
  while (free < screen.y && InputUtils::IsPointerOverUi({column, free})) free += screen.y * Margin;
  // While a confirmation is awaited, all is covered.
  if (free == foot || free >= screen.y) co_return;

  auto groundAt = [&](float x, float y) { return CameraExtensions::GroundAt(*_tools.Camera, {x, y}); };
  // Moving the camera by the ground between two screen points brings what is seen at the first to
  // the second. In the example the foot goes from 100 to 280, margin included.
  Vec3 target =
      groundAt(screen.x / 2, screen.y / 2) + groundAt(column, foot) - groundAt(column, free + screen.y * Margin);
  _tools.CameraControl->SetTweenControl(
      {.PositionTween = {{target, Ease::InOutQuad, Duration}},
       .CompleteByTouch = true,
       .OnComplete = [camera = _tools.CameraControl] { camera->SetNavigationControl(); }});
}

void EditingStateLogic::OnDrag(const DragInteraction& drag) {
  if (drag.State == DragState::Canceled) {
    // Must be read before EndDrag clears _dragging.
    bool wasDropped = _dragging && !IsDisposed();
    EndDrag();
    if (wasDropped && _unit->Place()) _unit->View()->Settle();
  } else if (drag.State == DragState::Performed) {
    if (_dragging) DragDecor(drag);
  } else if (drag.Data.As<DecorContainerView>() == _unit->View()) {
    _dragging = true;
    _draggedTo.reset();
    _tools.CameraControl->SetNoControl();
  }
}

void EditingStateLogic::DragDecor(const DragInteraction& drag) {
  for (auto& touched : drag.RawData) {
    auto surface = touched.As<DecorGridSurfaceView>();
    if (!surface) continue;
    DecorPlace desired = PlaceAround(*_tools.Grids->GetGrid(surface), RaycastGrid(*surface, drag.ScreenPos));
    // A finger that moves within one cell wants the same place again, so a refused place isn't
    // retried until another has been wanted.
    if (std::exchange(_draggedTo, desired) != desired && _unit->Place() != desired) TryPlace(desired);
    return;
  }
}

void EditingStateLogic::EndDrag() {
  if (std::exchange(_dragging, false)) _tools.CameraControl->SetNavigationControl();
}

Vec3 EditingStateLogic::RaycastGrid(const DecorGridSurfaceView& surface, Vec2 screenPos) const {
  Ray ray = _tools.Camera->ScreenToRay(screenPos);
  float drop = surface.GetTransform().Position().y - ray.Origin.y;
  // Both must have the same sign for the ground to lie ahead. From a height of 10 with a direction
  // of -0.5, a surface at 0 is met at -10 / -0.5 = 20. A level ray gives 0 and throws.
  if (!(drop * ray.Direction.y > 0)) throw InvalidOperation("Something wrong");
  return ray.At(drop / ray.Direction.y);
}

DecorPlace EditingStateLogic::PlaceAround(const IDecorGrid& grid, Vec3 point) const {
  // Centring would send half of all taps to the cell before, which at the edge of a plot is none.
  if (_unit->Size() == IntVec2(1)) return {grid.Id(), grid.WorldToCoord(point)};
  // Takes off the offset that the unit adds to its cell's corner, so that its middle comes to lie
  // near the point.
  return {grid.Id(), grid.WorldToCoord(point - IDecorGrid::GetCenteredItemOffset(_unit->Size()))};
}

bool EditingStateLogic::TryPlace(DecorPlace desired) {
  auto before = _unit->Place();
  // It is not to be in its own way.
  _unit->UnsetPlace();
  if (_unit->SetApproximatePlace(desired)) {
    HandlePlaceSelected(desired.DistrictId);
    return true;
  }
  // UnsetPlace has hidden the decor and freed its cells, so it can go back there. If it had no
  // place, it stays hidden.
  if (before) _unit->SetPlace(*before);
  return false;
}

void EditingStateLogic::HandlePlaceSelected(int64_t districtId) {
  DecorPlaceSelectedEvent selection{.PreviousDistrictId = _initialDistrictId, .DistrictId = districtId};
  if (_tools.DistrictCompletions->Contains(districtId)) {
    auto& completion = _tools.DistrictCompletions->At(districtId);
    selection.DistrictMaxLevel = completion.DistrictProgress.RelativeProgress() >= 1;
    selection.DistrictTags = completion.Tags;
  }
  _tools.OnPlaceSelected->Execute(selection);
}

}  // namespace town::map
