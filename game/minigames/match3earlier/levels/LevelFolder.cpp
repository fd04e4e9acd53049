/*
 * Keeps level files and their lists on disk in a form that people can edit. Levels pass through
 * `LevelFile`, lists through their own JSON, and both are written by `WriteData`, which puts the
 * comment from the old file above the newly spelled data. `CreateLevel` and `DeleteLevel` change a
 * level's file and its list together, in an order that keeps the list from naming a file that
 * isn't there. After a change, `Assets` is told to forget the key.
 */
#include "game/minigames/match3earlier/levels/LevelFolder.h"

#include "engine/assets/Assets.h"
#include "engine/assets/DataFile.h"
#include "engine/data/Records.h"
#include "engine/files/File.h"
#include "engine/files/GameFolder.h"
#include "game/minigames/match3earlier/levels/LevelFile.h"

namespace minigames::match3earlier {

namespace {

// All that stands above the data.
std::string_view CommentOn(std::string_view text) {
  for (size_t at = 0; at < text.size(); ++at) {
    auto rest = text.substr(at);
    if (rest.starts_with('{')) return text.substr(0, at);
    if (rest.starts_with("//")) at = text.find('\n', at);
    if (rest.starts_with("/*")) at = text.find("*/", at);
    // Needed for a comment without an end: `++at` would turn `npos` into 0 and the search would
    // begin again.
    if (at == std::string_view::npos) break;
  }
  return {};
}

// In one line, as people write it.
std::string SpellInLine(const Json& value) {
  if (!value.is_structured()) return ToText(value);
  // They write places as pairs.
  bool isPlace = value.size() == 2 && value.contains("x") && value.contains("y");
  bool isObject = value.is_object() && !isPlace;
  std::vector<std::string> parts;
  // For an array the keys are mere indices, so they are dropped, and a place such as {"x": 0, "y":
  // 1} becomes [0, 1] in the same way.
  for (auto& [key, part] : value.items()) {
    parts.push_back(isObject ? fmt::format("{}: {}", ToText(key), SpellInLine(part)) : SpellInLine(part));
  }
  return fmt::format("{}{}{}", isObject ? '{' : '[', fmt::join(parts, ", "), isObject ? '}' : ']');
}

// Each field has its line, and so has each row of a board, or whatever else would make a line too long.
std::string Spell(const Json& data) {
  constexpr size_t LongestLine = 110;
  std::vector<std::string> lines;
  for (auto& [key, value] : data.items()) {
    std::string spelled = SpellInLine(value);
    // Lists of strings are always broken up, so that the rows of a board stand one above the
    // other. Other lists are only when they pass the limit, which counts neither the name nor the
    // indent. Emptiness is checked before `front()`, which needs an element.
    bool isLong = value.is_array() && !value.empty() && (value.front().is_string() || spelled.size() > LongestLine);
    if (isLong) {
      std::vector<std::string> parts;
      for (auto& part : value) parts.push_back("    " + SpellInLine(part));
      spelled = fmt::format("[\n{}\n  ]", fmt::join(parts, ",\n"));
    }
    lines.push_back(fmt::format("  {}: {}", ToText(key), spelled));
  }
  return fmt::format("{{\n{}\n}}\n", fmt::join(lines, ",\n"));
}

}  // namespace

LevelFolder::LevelFolder() {
  // The key has two folders before the name, so three steps up from
  // "assets/config/match3-earlier/Levels.json" lead to "assets".
  auto list = The<Assets>().FindFile(fmt::format("{}.json", Levels));
  // Keys begin at the folder that the list's own key begins at.
  _assets = list ? list->parent_path().parent_path().parent_path() : GameFolder() / "assets";
}

Ref<BoardSettingsStaticData> LevelFolder::Read(const std::string& key) const {
  return LevelFile::Read(DataFile::Read(PathOf(key)));
}

void LevelFolder::Write(const std::string& key, const BoardSettingsStaticData& level) const {
  // Comes before the file is touched, so a level that can't be spelled throws and leaves the old
  // text as it was.
  auto data = ToJson(LevelFile::Of(level));
  // It goes without saying.
  if (level.Gravity == Directions::Down) data.erase("Gravity");
  WriteData(key, data);
}

Ref<LevelsBoardStaticData> LevelFolder::ReadList(const std::string& list) const {
  return FromJson<Ref<LevelsBoardStaticData>>(DataFile::Read(PathOf(list)).Data);
}

void LevelFolder::WriteList(const std::string& list, const Ref<LevelsBoardStaticData>& levels) const {
  WriteData(list, ToJson(levels));
}

void LevelFolder::WriteData(const std::string& key, const Json& data) const {
  // The old text has to be read before it is written over, as its comment is kept. A new file
  // starts without one.
  std::string before = WrittenAt(key) ? ReadFile(PathOf(key)) : "";
  WriteFile(PathOf(key), fmt::format("{}{}", CommentOn(before), Spell(data)));
  The<Assets>().Forget(key);
}

std::string LevelFolder::CreateLevel(const std::string& list) const {
  constexpr int Moves = 100;
  const IntVec2 size(8, 12);
  auto level = New<BoardSettingsStaticData>();
  level->ListTask.MaximumNumberSteps = Moves;
  // None, but boosters are introduced there as everywhere.
  level->OnboardingData.emplace();
  level->ListPieceTypes = CellMap<PieceType>(size);
  level->StartingLockCellMap = CellMap<match3::LockCode>(size);
  // Puts every ordinary piece in the bag with the default chance. There is still no goal, so
  // `FaultsOf` has something to say about a new level.
  for (auto type = PieceType::TennisBall_1; IsOrdinary(type); type = PieceType(int(type) + 1)) {
    level->ListUsePieces.push_back({type});
  }

  auto levels = ReadList(list);
  std::string key;
  // Starts from the length of the list and goes on past keys that are listed or have a file. With
  // one level listed and a file 02 that isn't, the new one is 03.
  int number = levels->Length();
  do {
    ++number;
    key = list == TestLevels ? fmt::format("levels/match3-earlier/test/{}", number)
                             : fmt::format("levels/match3-earlier/{:02}", number);
  } while (WrittenAt(key) || std::ranges::count(levels->Levels, key) > 0);
  // The file comes before the list, so that a failure between the two leaves a file that isn't
  // listed, and not a key without a file.
  Write(key, *level);
  levels->Levels.push_back(key);
  WriteList(list, levels);
  return key;
}

void LevelFolder::DeleteLevel(const std::string& list, const std::string& key) const {
  auto levels = ReadList(list);
  // The reverse of creating: the key leaves the list before the file goes. `remove` doesn't mind a
  // file that is already missing.
  std::erase(levels->Levels, key);
  WriteList(list, levels);
  std::filesystem::remove(PathOf(key));
  The<Assets>().Forget(key);
}

LevelFolder::Time LevelFolder::WrittenAt(const std::string& key) const {
  std::error_code isMissing;
  // With an error code this doesn't throw. Any failure to get the time counts as no file, and
  // `CreateLevel` and `WriteData` use that to see whether one exists.
  auto time = std::filesystem::last_write_time(PathOf(key), isMissing);
  return isMissing ? std::nullopt : Time(time);
}

}  // namespace minigames::match3earlier
