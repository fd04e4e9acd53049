/*
 * Gives taped cells their falling strips and sound, and keeps the ribbon goal told of which cells
 * are still tied.
 */
#include "game/minigames/match3/obstacles/TapeSystem.h"

#include "engine/random/Random.h"
#include "game/minigames/match3/obstacles/TapeFxView.h"

namespace match3 {

TapeSystem::TapeSystem(const LevelCtx& level)
    : BlockingSystem(level, level.Game->TapeConfig, {LockCode::Tape1, LockCode::Tape2}) {
  // Drawn once for each cell, so both of its strips turn by the same extra angle.
  for (IntVec2 coord : _grid.GetCoords()) _rotateOffsets.At(coord) = The<Random>().Float(0, 180);
}

void TapeSystem::ShowHit(IntVec2 coord, int layersLeft) {
  ShowEffect(_view.TapeFx, coord)->AnimateTape(layersLeft, _rotateOffsets.At(coord), _gravity);
  _level.Audio->Obstacle(ObstacleSound::Tape);
}

void TapeSystem::OnLayersChanged(const Cell& cell, int layers) {
  BlockingSystem::OnLayersChanged(cell, layers);
  // The value stays true from two layers to one, and turns false with the last.
  CountForGoal(cell, TaskType::Ribbon, layers > 0);
}

}  // namespace match3
