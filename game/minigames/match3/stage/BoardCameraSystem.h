#pragma once

#include "engine/draw/Camera.h"
#include "engine/math/Rect.h"
#include "engine/math/Vector.h"
#include "game/minigames/match3/board/BoardSystem.h"

namespace match3 {

// Keeps the whole board in view, whatever the window is like, and knows where it is on the screen.
class BoardCameraSystem final : public BoardSystem {
 public:
  BoardCameraSystem(const LevelCtx& level, Ref<Camera> camera, float cameraOffsetY);

  void Run() override;

  // Around the outer cells, in pixels. A shaking camera doesn't move it.
  const Rect& Bounds() const { return _bounds; }
  Vec2 CellPixels() const { return _bounds.Size / Vec2(_grid.Size()); }
  // Nothing beside the board; a hole has a coordinate.
  std::optional<IntVec2> ScreenPosToCellCoord(Vec2 position) const;
  Vec2 CellCoordToScreenPos(IntVec2 coord) const { return _bounds.Min + (Vec2(coord) + 0.5f) * CellPixels(); }

 private:
  void Fit();

  Ref<Camera> _camera;
  Vec2 _center;
  // It never comes closer than the scene has it.
  float _leastHalfHeight;
  IntVec2 _fittedTo{0, 0};
  Rect _bounds;
};

}  // namespace match3
