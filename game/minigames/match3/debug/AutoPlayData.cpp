/*
 * Turns a recorded game into JSON and back, with one file for each level number: level 7 has
 * Editor/Match3Tests/7.json in the persistent data.
 */
#include "game/minigames/match3/debug/AutoPlayData.h"

#include "engine/data/Records.h"
#include "engine/files/File.h"
#include "engine/files/PersistentData.h"

namespace match3 {

namespace {

std::filesystem::path CreatePath(int levelNumber) {
  return The<PersistentData>().PathOf(fmt::format("Editor/Match3Tests/{}.json", levelNumber));
}

}  // namespace

void RecordInputData::Fields(engine::Fields& f) {
  f("Action", Action);
  f("Interval", Interval);
  f("X", X);
  f("Y", Y);
}

void AutoPlayData::Fields(engine::Fields& f) {
  f("Seed", Seed);
  f("RecordData", RecordData);
}

std::optional<AutoPlayData> AutoPlayData::Read(int levelNumber) {
  try {
    return FromJsonText<AutoPlayData>(ReadFile(CreatePath(levelNumber)));
  } catch (const FileFailure&) {
    // Only a file failure becomes an empty result; text that can't be parsed leaves Read as an
    // exception.
    return std::nullopt;
  }
}

void AutoPlayData::Save(int levelNumber) const { WriteFile(CreatePath(levelNumber), ToJsonText(*this)); }

}  // namespace match3
