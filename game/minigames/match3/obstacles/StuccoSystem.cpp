/*
 * Scrapes stucco when something happens to what lies on it. Hits, burst chips and new bonuses come
 * through callbacks, while `Run` picks up destroy events from the world. The filters in each path
 * keep one happening from being counted twice.
 */
#include "game/minigames/match3/obstacles/StuccoSystem.h"

#include "game/minigames/match3/config/BonusUtils.h"
#include "game/minigames/match3/obstacles/StuccoFxView.h"

namespace match3 {

StuccoSystem::StuccoSystem(const LevelCtx& level)
    : LayeredSystem(level, level.Game->StuccoConfig, {LockCode::Stucco1, LockCode::Stucco2}) {
  OnEveryHit([this](IntVec2 coord) { OnHit(coord); });
  AddTo(this, _channels.ChipDestroyed->Subscribe([this](IntVec2 coord, const std::string& id) {
    // A canister scrapes when it is hit, in `OnHit`, so its destruction doesn't count again.
    if (!BonusUtils::IsCanister(id)) Erase(coord);
  }));
  AddTo(this, _channels.SpawnedBonus->Subscribe([this](IntVec2 coord) {
    if (!_board.IsCellBlocked(coord)) Erase(coord);
  }));
}

void StuccoSystem::Run() {
  for (auto event : _gone) {
    // An event may carry no coord, and then there is no cell to scrape.
    if (auto coord = _world.GetComp<ChipDestroyedGameEvent>(event).Coord) Erase(*coord);
  }
}

// Any other chip takes the hit, and scrapes when it bursts.
void StuccoSystem::OnHit(IntVec2 coord) {
  auto chip = _grid.ChipAt(coord);
  if (!_board.IsCellBlocked(coord) && (!chip || BonusUtils::IsCanister(_board.TypeIdOf(chip)))) Erase(coord);
}

void StuccoSystem::ShowHit(IntVec2 coord, int layersLeft) {
  ShowEffect(_view.StuccoFx, coord)->AnimateStucco(layersLeft, _gravity);
  _level.Audio->Obstacle(ObstacleSound::Stucco);
}

}  // namespace match3
