/*
 * Ties level assets to their files and finds a listed level by its number; a key without a file
 * gives nothing.
 */
#include "game/minigames/match3/levels/LevelConfig.h"

#include "engine/assets/Assets.h"
#include "engine/assets/DataFile.h"
#include "engine/scene/Register.h"
#include "game/minigames/match3/levels/LevelFile.h"

namespace match3 {

namespace {

Ref<LevelConfig> LoadLevel(std::string_view key) {
  auto file = DataFile::Find(key);
  return file ? LevelFile::Read(*file) : nullptr;
}

}  // namespace

ASSET(LevelConfig, LoadLevel)
RECORD(LevelsListConfig)

void ElementTypes::Fields(engine::Fields& f) {
  f("TaskType", TaskType, FieldOption::EnumByName);
  f("Count", Count);
}

void LevelsListConfig::Fields(engine::Fields& f) { f("Levels", Levels); }

Ref<LevelConfig> LevelsListConfig::Find(int number) const {
  // Numbers such as 0 and -5 become index 0, just as 1 does, so nothing negative turns into a huge
  // unsigned index. An empty key gives nothing without asking the assets.
  size_t index = std::max(number, 1) - 1;
  return index < Levels.size() && !Levels[index].empty() ? The<Assets>().Find<LevelConfig>(Levels[index]) : nullptr;
}

}  // namespace match3
