/*
 * Brings the hits of bombs, airplanes, cubes, rockets and erasers down to one handler that takes a
 * coordinate, and keeps the mark by which a cell counts for a goal.
 */
#include "game/minigames/match3/obstacles/ObstacleSystem.h"

#include "game/minigames/match3/board/CellComps.h"

namespace match3 {

void ObstacleSystem::OnEveryHit(const CellHandler& hit) {
  for (auto& bonus : {_channels.BombAffectedCell, _channels.AirplaneAffectedCell, _channels.CubeAffectedCell}) {
    // The handler is captured by copy, because it is called long after the caller's own may be
    // gone.
    AddTo(this, bonus->Subscribe([hit](IntVec2, IntVec2 coord) { hit(coord); }));
  }
  AddTo(this, _channels.RocketAffected->Subscribe([hit](const Ref<RocketAffectProcess>& sweep) { hit(sweep->Coord); }));
  AddTo(this, _channels.EraserAffectedCell->Subscribe([hit](IntVec2 coord) { hit(coord); }));
}

void ObstacleSystem::CountForGoal(const Cell& cell, TaskType type, bool counts) {
  counts ? _world.AddComp(cell.Entity, OnBoardLevelTaskMark{type}) : _world.DelComp<OnBoardLevelTaskMark>(cell.Entity);
}

}  // namespace match3
