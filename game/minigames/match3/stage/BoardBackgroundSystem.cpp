/*
 * Builds the backdrop of a board once, at construction: a piece under each active cell's
 * transform, and a layer of tiles over the grid and a margin around it. From then on it reacts to
 * calls: highlighting changes a count per cell and fades its piece, while the debug channel
 * creates and destroys the labels that `SetDebugText` writes on. The state behind this lives in
 * `_grounds`, indexed by cell position.
 */
#include "game/minigames/match3/stage/BoardBackgroundSystem.h"

#include "engine/scene/Instantiate.h"
#include "engine/text/Text.h"
#include "game/minigames/match3/board/CellGrid.h"
#include "game/minigames/match3/board/NewPlace.h"
#include "game/minigames/match3/views/BackgroundTile.h"

namespace match3 {

BoardBackgroundSystem::BoardBackgroundSystem(const LevelCtx& level, Transform& boardParent) : BoardSystem(level) {
  for (Cell* cell : _grid.GetActiveCells()) {
    _grounds.At(cell->Position).Piece = Instantiate(_view.BackgroundPiece, cell->Transform.Get());
  }
  LayTiles(NewPlace("Background Tiles Root", boardParent));
  AddTo(this, _channels.DebugAirplaneTargetWeights->Changes().Subscribe([this](bool isOn) { ShowDebugChanged(isOn); }));
}

void BoardBackgroundSystem::LayTiles(Transform& root) {
  // Goes one step past the grid on each side, as the empty neighbours of the outer cells draw the
  // rim: a 9x9 grid gets 11x11 tiles.
  for (int x = -1; x <= _grid.Size().x; ++x) {
    for (int y = -1; y <= _grid.Size().y; ++y) {
      auto corners =
          BackgroundTile::CornersAt({x, y}, [this](IntVec2 coord) { return _grid.GetCell(coord) != nullptr; });
      auto tile = Instantiate(_view.BackgroundTile, &root);
      tile->GetTransform().SetPosition(Vec3(x, y, 0));
      tile->Show(corners);
    }
  }
}

void BoardBackgroundSystem::SetHighLightStatus(IntVec2 coord, bool isLit) {
  constexpr float Dimmed = 0.35f, FadeDuration = 0.75f;
  if (!_grid.GetCell(coord)) return;
  auto& ground = _grounds.At(coord);
  // Without the floor at zero, a surplus call to darken would swallow the next call to light.
  ground.Highlights = std::max(0, ground.Highlights + (isLit ? 1 : -1));
  if (ground.Piece) ground.Piece->FadeTo(ground.Highlights > 0 ? 1 : Dimmed, FadeDuration);
}

void BoardBackgroundSystem::ShowDebugChanged(bool isOn) {
  for (Cell* cell : _grid.GetActiveCells()) {
    auto& label = _grounds.At(cell->Position).Label;
    // The old label goes first, so that being told "on" twice doesn't leave two on a cell.
    if (label) label->Destroy();
    label = isOn ? Instantiate(_level.Game->UIConfig.CellDebugText, cell->Transform.Get()) : nullptr;
  }
}

void BoardBackgroundSystem::SetDebugText(IntVec2 coord, int number) {
  if (auto& label = _grounds.At(coord).Label) label->GetComponent<Text>()->SetText(std::to_string(number));
}

}  // namespace match3
