/*
 * Loads levels by their keys and answers what the board needs to know of them: where pieces enter,
 * where portals begin and which level comes next.
 */
#include "game/minigames/match3earlier/levels/BoardSettingsStaticData.h"

#include "engine/assets/Assets.h"
#include "engine/assets/DataFile.h"
#include "engine/scene/Register.h"
#include "game/minigames/match3earlier/levels/LevelFile.h"

namespace minigames::match3earlier {

namespace {

Ref<BoardSettingsStaticData> LoadSettings(std::string_view key) {
  // A key without a file gives null instead of an error.
  auto file = DataFile::Find(key);
  return file ? LevelFile::Read(*file) : nullptr;
}

}  // namespace

ASSET(BoardSettingsStaticData, LoadSettings)
RECORD(LevelsBoardStaticData)

void OnboardingData::Fields(engine::Fields& f) {
  f("TypeOnboarding", TypeOnboarding, FieldOption::EnumByName);
  f("FirstPiece", FirstPiece, FieldOption::OmitAbsent);
  f("SecondPiece", SecondPiece, FieldOption::OmitAbsent);
}

std::vector<IntVec2> BoardSettingsStaticData::Entrances() const {
  if (!SpawnPoints.empty()) return SpawnPoints;
  // Holes in the top row are left out, so a column that has one there gets no entrance.
  std::vector<IntVec2> top;
  for (int x = 0; x < Width(); ++x) {
    if (IntVec2 cell(x, Height() - 1); HasCell(cell)) top.push_back(cell);
  }
  return top;
}

std::vector<IntVec2> BoardSettingsStaticData::PortalEntries() const {
  std::vector<IntVec2> entries;
  for (auto& portal : Teleports) {
    // Portals that share an entry name it once, in the order of their first mention.
    if (std::ranges::count(entries, portal.InPoint) == 0) entries.push_back(portal.InPoint);
  }
  return entries;
}

void LevelsBoardStaticData::Fields(engine::Fields& f) { f("Levels", Levels); }

Ref<BoardSettingsStaticData> LevelsBoardStaticData::At(int index) const {
  // A negative index counts as 0. With 5 levels, index 7 gives 7 % 5 = 2. An empty list avoids the
  // division by 0 and throws from at() instead.
  return The<Assets>().Load<BoardSettingsStaticData>(Levels.at(std::max(index, 0) % std::max(Length(), 1)));
}

void LevelsBoardStaticData::MoveAfter(int from, int to) {
  auto moved = Levels.at(from);
  Levels.erase(Levels.begin() + from);
  // The list is one shorter by now, so `to` is the final index: moving 0 to 2 in A B C D gives B C
  // A D. A larger one means the end.
  Levels.insert(Levels.begin() + std::min(to, Length()), moved);
}

}  // namespace minigames::match3earlier
