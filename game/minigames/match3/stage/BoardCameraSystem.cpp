/*
 * Centres the camera on the board and picks a half height at which the board and its padding fit.
 * `Run` fits again whenever the camera's pixel size has changed. Each fit also renews `_bounds`,
 * on which the conversions between screen and cells rest.
 */
#include "game/minigames/match3/stage/BoardCameraSystem.h"

#include "engine/draw/Screen.h"
#include "game/ui/town-common/WideScreenView.h"

namespace match3 {

BoardCameraSystem::BoardCameraSystem(const LevelCtx& level, Ref<Camera> camera, float cameraOffsetY)
    : BoardSystem(level),
      _camera(std::move(camera)),
      _center(Vec2(_grid.Size() - 1) / 2.0f + Vec2(0, cameraOffsetY)),
      _leastHalfHeight(_camera->HalfHeight) {
  _camera->GetTransform().SetPosition(Vec3(_center, -10));
  Fit();
}

void BoardCameraSystem::Run() {
  if (_camera->PixelSize() != _fittedTo) Fit();
}

void BoardCameraSystem::Fit() {
  _fittedTo = _camera->PixelSize();
  Vec2 needed = _view.CellSize * Vec2(_grid.Size()) + _view.BoardPadding;
  using ui::town::WideScreenView;
  bool isWide = WideScreenView::IsScreenWide(WideScreenView::SlimAspect);
  float share = isWide ? _view.WideBoardHeightShare : _view.BoardHeightShare;
  // A notch and a bar push the panels inwards.
  float heightShare = share - (1 - The<Screen>().SafeArea().Size.y);
  // The largest demand wins: the scene's own, the width's or the height's. A needed width of 9 at
  // an aspect of 0.5 asks for 9 / 0.5 / 2 = 9.
  _camera->HalfHeight = std::max({_leastHalfHeight, needed.x / _camera->Aspect() / 2, needed.y / heightShare / 2});
  float pixelsPerUnit = _fittedTo.y / (2 * _camera->HalfHeight);
  // Cells are centred on whole coordinates, so the board's lower left corner lies at -0.5, not at
  // 0.
  _bounds = {Vec2(_fittedTo) / 2.0f + (Vec2(-0.5f) - _center) * pixelsPerUnit, Vec2(_grid.Size()) * pixelsPerUnit};
}

std::optional<IntVec2> BoardCameraSystem::ScreenPosToCellCoord(Vec2 position) const {
  if (!_bounds.Contains(position)) return std::nullopt;
  // Offsets can't be negative after the check above, so cutting off the fraction rounds down.
  return IntVec2((position - _bounds.Min) / CellPixels());
}

}  // namespace match3
