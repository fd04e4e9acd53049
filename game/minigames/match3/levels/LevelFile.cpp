#include "game/minigames/match3/levels/LevelFile.h"

#include "engine/data/Records.h"
#include "engine/math/Vector.h"
#include "game/minigames/match3/levels/LevelReader.h"
#include "game/minigames/match3/levels/LevelTokens.h"

namespace match3 {

namespace {

std::string TokenAt(const LevelConfig& level, IntVec2 coord) {
  if (!level.HasCell(coord)) return {LevelTokens::Hole};
  std::string token{LevelTokens::Pieces.at(size_t(level.PieceTypes.At(coord)))};
  for (auto& [mark, lock] : LevelTokens::Locks) {
    if (lock == level.LockCellMap.At(coord)) token += mark;
  }
  char name = 'a';
  for (auto& portal : level.Teleports) {
    if (portal.InPoint == coord) token += {LevelTokens::PortalIn, name};
    if (portal.OutPoint == coord) token += {LevelTokens::PortalOut, name};
    ++name;
  }
  if (level.HasSpawner(coord)) token += LevelTokens::Spawner;
  return token;
}

}  // namespace

void LevelFile::Fields(engine::Fields& f) {
  f("Moves", Moves);
  f("Goals", Goals);
  f("Bag", Bag);
  f("Gravity", Gravity);
  f("Board", Rows);
}

Ref<LevelConfig> LevelFile::Read(const DataFile& file) {
  return ReadLevel(file, [](const Json& data) { return LevelReader(FromJson<LevelFile>(data)).Level(); });
}

LevelFile LevelFile::Of(const LevelConfig& level) {
  auto tokenAt = [&](IntVec2 coord) { return TokenAt(level, coord); };
  LevelFile file{.Moves = level.TaskConfig.MaximumNumberSteps,
                 .Goals = level.TaskConfig.Tasks,
                 .Gravity = std::string(LevelTokens::NameOfGravity(level.Gravity)),
                 .Rows = LevelTokens::SpellRows(level.PieceTypes.Size(), tokenAt)};
  for (size_t code = 1; code < level.DropChance.size(); ++code) {
    int weight = level.DropChance[code];
    if (weight == 0) continue;
    if (!file.Bag.empty()) file.Bag += ' ';
    file.Bag += LevelTokens::Pieces.at(code);
    if (weight != 1) file.Bag += std::to_string(weight);
  }
  return file;
}

}  // namespace match3
