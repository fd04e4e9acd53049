/*
 * Chooses between bonus, stinky and normal blocks by comparing the tower's size with a due size
 * drawn for each extra type. When the game turns idle these are forgotten, and the next tower
 * draws its own.
 */
#include "game/minigames/stack/blocks/BlocksSpawn.h"

#include "engine/random/Random.h"

namespace minigames::stack {

BlocksSpawn::BlocksSpawn(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.GameState->Subscribe([this](frame::GameState state) {
    if (state == frame::GameState::Idle) _dueSizes.clear();
  }));
}

BlockType BlocksSpawn::GetNextBlockType() {
  // If both are due, the bonus comes first and the stinky one stays due for the next call.
  for (auto type : {BlockType::Bonus, BlockType::Stinky}) {
    if (ShouldSpawn(type)) return type;
  }
  return BlockType::Normal;
}

bool BlocksSpawn::ShouldSpawn(BlockType type) {
  auto& extras = _ctx.Level->Value().ExtraBlocks;
  auto extra = extras.find(type);
  if (extra == extras.end()) return false;
  const StackLevel::ExtraBlock& rule = extra->second;
  int size = _ctx.StackSize->Value();
  auto due = _dueSizes.find(type);
  // The first call for a type only draws when it is due: at size 0 with a draw of 5, it comes once
  // five blocks have landed.
  if (due == _dueSizes.end()) {
    _dueSizes[type] = size + The<Random>().Int(rule.FirstSpawnMin, rule.FirstSpawnMax);
    return false;
  }
  if (size < due->second) return false;
  due->second = size + The<Random>().Int(rule.SpawnFrequencyMin, rule.SpawnFrequencyMax);
  return true;
}

}  // namespace minigames::stack
