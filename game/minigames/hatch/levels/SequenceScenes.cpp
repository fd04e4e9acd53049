/*
 * Reads the hatch game's levels from the config and hands them out one at a time. The names of a
 * level are kept as one string and split at blanks anew on each call. A level is checked when it
 * is asked for, not when it is loaded.
 */
#include "game/minigames/hatch/levels/SequenceScenes.h"

#include "engine/assets/Assets.h"
#include "engine/scene/Register.h"

namespace minigames::hatch {

RECORD(SequenceScenes)

namespace {

std::vector<std::string> WordsOf(const std::string& text) {
  std::istringstream words(text);
  return {std::istream_iterator<std::string>(words), {}};
}

}  // namespace

void LevelStaticData::Fields(engine::Fields& f) {
  f("Goals", ItemsToOpen);
  f("Others", GarbageItems);
  f("Seconds", TimeInSeconds);
}

std::vector<std::string> LevelStaticData::Goals() const { return WordsOf(ItemsToOpen); }
std::vector<std::string> LevelStaticData::Things() const { return WordsOf(ItemsToOpen + " " + GarbageItems); }

void SequenceScenes::Fields(engine::Fields& f) { f("Levels", LevelDatas); }

Ref<SequenceScenes> SequenceScenes::Load() {
  return The<Assets>().Load<SequenceScenes>("config/minigames/hatch/Levels");
}

const LevelStaticData& SequenceScenes::At(int number) const {
  // Level 1 is index 0. A 0 turns into a huge index, so `at` throws std::out_of_range for it, as
  // for a number past the end.
  auto& level = LevelDatas.at(size_t(number - 1));
  auto things = level.Things();
  // A set drops repeats: "a b a" leaves 2 names against 3, and the level is refused.
  std::set<std::string> different(things.begin(), things.end());
  if (level.Goals().empty() || different.size() != things.size())
    throw BadData(fmt::format("Level {} needs goals, and each thing only once", number));
  return level;
}

}  // namespace minigames::hatch
