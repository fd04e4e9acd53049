/*
 * Reads a level's file by its key names into plain fields, then has `LevelReader` check them and
 * make the level.
 */
#include "game/minigames/match3/levels/LevelFile.h"

#include "engine/data/Records.h"
#include "game/minigames/match3/levels/LevelReader.h"

namespace match3 {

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

}  // namespace match3
