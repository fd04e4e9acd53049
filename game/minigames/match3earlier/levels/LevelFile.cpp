/*
 * Turns the written form of a level into the one the game plays, and back. `Read` parses the
 * fields and `ToLevel` fills a level from them, handing the board to a `CellReader` cell by cell;
 * `Of` goes the other way through `TokenAt`. The two directions have to agree, or a level changes
 * by being saved. Text that can't be understood throws `BadData`, while a level that merely can't
 * be played yet is accepted.
 */
#include "game/minigames/match3earlier/levels/LevelFile.h"

#include <charconv>

#include "engine/data/Records.h"
#include "game/minigames/match3/levels/LevelFile.h"
#include "game/minigames/match3/levels/LevelTokens.h"
#include "game/minigames/match3earlier/levels/CellReader.h"

namespace minigames::match3earlier {

namespace LevelTokens = match3::LevelTokens;

namespace {

// The first character is the piece, the rest its chance: "e0.5" gives 0.5, and a lone "b" keeps
// the default. The number has to reach the end of the word, so "b2x" throws. The range is checked
// in the negative so that a NaN is turned away, too.
DropChance ReadChance(const std::string& word) {
  DropChance piece{PieceType(CellTokens::Pieces.find(word.front()))};
  const char* end = word.data() + word.size();
  bool isRead = word.size() == 1 || std::from_chars(word.data() + 1, end, piece.Chance).ptr == end;
  if (!isRead || !IsOrdinary(piece.Type) || !(piece.Chance >= 0 && piece.Chance <= DropChance::Highest))
    throw BadData(fmt::format("'{}' can't be in the bag", word));
  return piece;
}

// The reverse of `ReadChance`: chances of 1, 2 and 0.5 for b, c and e give "b c2 e0.5". The 1 is
// left out because a lone letter is read as that.
std::string SpellChances(const std::vector<DropChance>& pieces) {
  std::string bag;
  for (auto& [type, chance] : pieces) {
    if (!bag.empty()) bag += ' ';
    bag += CellTokens::Pieces.at(size_t(type));
    if (chance != 1) bag += fmt::format("{:.10g}", chance);
  }
  return bag;
}

// The first row sets the width that all others must have. Both maps get their size before the
// reader is made, as it fills the level cell by cell.
void ReadBoard(const std::vector<std::string>& rows, BoardSettingsStaticData& level) {
  IntVec2 size(rows.empty() ? 0 : LevelTokens::WordsOf(rows.front()).size(), rows.size());
  if (size.x == 0) throw BadData("there is no board");
  level.ListPieceTypes = CellMap<PieceType>(size);
  level.StartingLockCellMap = CellMap<match3::LockCode>(size);
  CellReader reader(level);
  for (int y = 0; y < size.y; ++y) {
    // Rows are written from the top, but y counts from the bottom: of three rows, y = 0 reads the
    // last, which messages call row 3.
    auto tokens = LevelTokens::WordsOf(rows[size.y - 1 - y]);
    if (int(tokens.size()) != size.x)
      throw BadData(fmt::format("row {} has {} cells in place of {}", size.y - y, tokens.size(), size.x));
    for (int x = 0; x < size.x; ++x) reader.Read({x, y}, tokens[x]);
  }
  // Has to wait until the whole board is read, as the two ends of a portal can stand in cells far
  // apart.
  reader.AddPortals();
}

// Files don't say what is as usual.
template <class T>
std::optional<T> Unless(T usual, T value) {
  return value == usual ? std::nullopt : std::optional(value);
}
template <class T>
void Take(T& value, const std::optional<T>& written) {
  // An absent field leaves the default of the new level in place, which is what `Unless` relies on
  // when it leaves a usual value out.
  if (written) value = *written;
}

}  // namespace

// Serves reading and writing alike. The first five fields are written even when they hold
// defaults, the others only when they are set.
void LevelFile::Fields(engine::Fields& f) {
  f("Moves", Moves);
  f("Goals", Goals);
  f("Bag", Bag);
  f("Gravity", Gravity);
  f("Board", Rows);
  f("OnboardingData", OnboardingData, FieldOption::OmitAbsent);
  f("OnboardingStartNumber", OnboardingStartNumber, FieldOption::OmitAbsent);
  f("ForceDisableOnboarding", ForceDisableOnboarding, FieldOption::OmitAbsent);
  f("IsFirstLevelList", IsFirstLevelList, FieldOption::OmitAbsent);
  f("CanEnableCloseButton", CanEnableCloseButton, FieldOption::OmitAbsent);
  f("AmountOfEnergyPerLevel", AmountOfEnergyPerLevel, FieldOption::OmitAbsent);
  f("IsHardLevel", IsHardLevel, FieldOption::OmitAbsent);
}

// The work is passed on as a function, so that what it throws can be given the name of the file.
Ref<BoardSettingsStaticData> LevelFile::Read(const DataFile& file) {
  return match3::ReadLevel(file, [](const Json& data) { return FromJson<LevelFile>(data).ToLevel(); });
}

Ref<BoardSettingsStaticData> LevelFile::ToLevel() const {
  auto gravity = LevelTokens::FindGravity(Gravity);
  if (!gravity) throw BadData(fmt::format("pieces can't fall '{}'", Gravity));

  auto level = New<BoardSettingsStaticData>();
  level->ListTask = {.MaximumNumberSteps = Moves, .Tasks = Goals};
  level->Gravity = *gravity;
  std::ranges::transform(LevelTokens::WordsOf(Bag), std::back_inserter(level->ListUsePieces), ReadChance);
  ReadBoard(Rows, *level);

  // Copied even when absent, since the level's own field is optional, too: no data and an empty
  // list stay different.
  level->OnboardingData = OnboardingData;
  Take(level->OnboardingStartNumber, OnboardingStartNumber);
  Take(level->ForceDisableOnboarding, ForceDisableOnboarding);
  Take(level->IsFirstLevelList, IsFirstLevelList);
  Take(level->CanEnableCloseButton, CanEnableCloseButton);
  Take(level->AmountOfEnergyPerLevel, AmountOfEnergyPerLevel);
  Take(level->IsHardLevel, IsHardLevel);
  return level;
}

LevelFile LevelFile::Of(const BoardSettingsStaticData& level) {
  // A fresh level tells the defaults, so they aren't repeated here. Files leave these values out,
  // so a changed default also changes the levels that rely on it.
  const auto usual = New<BoardSettingsStaticData>();
  auto tokenAt = [&](IntVec2 coord) { return TokenAt(level, coord); };
  return {.Moves = level.ListTask.MaximumNumberSteps,
          .Goals = level.ListTask.Tasks,
          .Bag = SpellChances(level.ListUsePieces),
          .Gravity = std::string(LevelTokens::NameOfGravity(level.Gravity)),
          .Rows = LevelTokens::SpellRows(level.ListPieceTypes.Size(), tokenAt),
          .OnboardingData = level.OnboardingData,
          .OnboardingStartNumber = Unless(usual->OnboardingStartNumber, level.OnboardingStartNumber),
          .ForceDisableOnboarding = Unless(usual->ForceDisableOnboarding, level.ForceDisableOnboarding),
          .IsFirstLevelList = Unless(usual->IsFirstLevelList, level.IsFirstLevelList),
          .CanEnableCloseButton = Unless(usual->CanEnableCloseButton, level.CanEnableCloseButton),
          .AmountOfEnergyPerLevel = Unless(usual->AmountOfEnergyPerLevel, level.AmountOfEnergyPerLevel),
          .IsHardLevel = Unless(usual->IsHardLevel, level.IsHardLevel)};
}

// Builds the token in a fixed order: piece or hole, blocker, portal ends, spawner. So "bS2!" is a
// piece under a blocker in a cell where pieces come in.
std::string LevelFile::TokenAt(const BoardSettingsStaticData& level, IntVec2 coord) {
  // Portals are called by letters.
  if (level.Teleports.size() > 26) throw BadData("there are too many portals");
  // Holes keep what was drawn there, too, until the level is done.
  size_t piece = size_t(level.ListPieceTypes.At(coord));
  std::string token{level.HasCell(coord) ? CellTokens::Pieces.at(piece) : LevelTokens::Hole};
  for (auto& [mark, lock] : LevelTokens::Locks) {
    if (lock == level.StartingLockCellMap.At(coord)) token += mark;
  }
  // The letter is the portal's place in the list, so it advances for portals that don't touch this
  // cell, too. A cell can hold ends of several portals, as in "BI[a[b".
  for (char letter = 'a'; auto& portal : level.Teleports) {
    if (portal.InPoint == coord) token += {LevelTokens::PortalIn, letter};
    if (portal.OutPoint == coord) {
      token += {LevelTokens::PortalOut, letter};
      // A direction without a sign in `Sides` adds nothing, so the token then ends with the
      // letter.
      for (auto& [sign, direction] : CellTokens::Sides) {
        if (direction == portal.OutDirection) token += sign;
      }
    }
    ++letter;
  }
  if (std::ranges::count(level.SpawnPoints, coord) > 0) token += LevelTokens::Spawner;
  return token;
}

}  // namespace minigames::match3earlier
