/*
 * Wears stones down from matches made beside them: the channel of combinations leads to an erase
 * in the neighbour cells. The base class handles the layers, and the two overrides add the effect,
 * the sound and the joined side pieces.
 */
#include "game/minigames/match3/obstacles/StoneSystem.h"

#include "game/minigames/match3/config/BonusUtils.h"
#include "game/minigames/match3/config/Directions.h"

namespace match3 {

StoneSystem::StoneSystem(const LevelCtx& level)
    : BlockingSystem(level, level.Game->StoneConfig, {LockCode::Stone1, LockCode::Stone2, LockCode::Stone3}),
      _sides(_grid.Size(), level.Effects,
             {.Above = {level.Game->StoneConfig.SideTemplate}, .Beside = {level.Game->StoneConfig.SideTemplate, 90}}) {
  AddTo(this, _channels.CombinationCreated->Subscribe(
                  [this](const std::vector<IntVec2>& coords, float) { EraseInNeighbourCells(coords); }));
}

void StoneSystem::EraseInNeighbourCells(const std::vector<IntVec2>& coords) {
  for (IntVec2 coord : coords) {
    // A cell beside two of the coords is asked twice: with (0,0), (1,0) and (1,1) matched, (0,1)
    // touches both (0,0) and (1,1).
    for (IntVec2 side : Directions::Sides) EraseInCell(coord + side);
  }
}

void StoneSystem::ShowHit(IntVec2 coord, int) {
  _level.Effects->Show(_level.Game->StoneConfig.StoneFx, Vec3(coord, 0), DirectionToFloat(_gravity));
  _level.Audio->Obstacle(ObstacleSound::Stone);
}

void StoneSystem::OnLayersChanged(const Cell& cell, int layers) {
  BlockingSystem::OnLayersChanged(cell, layers);
  _sides.SetCovered(cell.Position, layers > 0);
  // The base class and the sides learn that the cell is bare before the egg in it is hit.
  if (layers == 0 && BonusUtils::IsExtraEgg(_board.TypeIdOf(cell.ChipEntity)))
    _level.Hits->TryHit(cell.ChipEntity, cell.Position, std::nullopt, false);
}

}  // namespace match3
