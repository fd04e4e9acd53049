/*
 * Turns the text of a `LevelFile` into a `LevelConfig` in one pass, all of it in the constructor,
 * and throws `BadData` at the first thing that can't work. Goals, bag and gravity come first, then
 * the board is read cell by cell and mark by mark. Portal ends are gathered by name on the way and
 * joined last, since checking them needs the gravity and the finished board. Inside, y grows
 * upwards from the bottom row; messages count rows from the top.
 */
#include "game/minigames/match3/levels/LevelReader.h"

#include <charconv>

#include "engine/base/Enum.h"
#include "game/minigames/match3/config/Directions.h"
#include "game/minigames/match3/config/PieceType.h"
#include "game/minigames/match3/config/TaskType.h"
#include "game/minigames/match3/levels/CellMap.h"
#include "game/minigames/match3/levels/LevelTokens.h"

namespace match3 {

namespace {

// Whether the goal is to gather so many. The others are about what lies on the board.
bool IsGathered(TaskType type) {
  using enum TaskType;
  return type != Carpet && type != Ribbon && type != Infection && type != Stucco;
}

bool IsCounted(TaskType type) {
  using enum TaskType;
  return type != None && type != Enema_block && type != InsulatingTape_block && type != CinemaClapperboard_block &&
         type != Plaster;
}

}  // namespace

LevelReader::LevelReader(const LevelFile& file) {
  ReadGoals(file);
  ReadBag(file.Bag);
  ReadGravity(file.Gravity);
  // Must come before `JoinPortals`, which looks at holes, spawners and obstacles all over the
  // board.
  ReadRows(file.Rows);
  JoinPortals();
}

void LevelReader::ReadGoals(const LevelFile& file) {
  if (file.Moves < 1) throw BadData("there are no moves");
  if (file.Goals.empty()) throw BadData("there is no goal");
  for (auto& [type, count] : file.Goals) {
    auto refuse = [&](std::string_view why) { throw BadData(fmt::format("the goal {} {}", NameOf(type), why)); };
    if (!IsCounted(type)) refuse("is counted by nothing");
    // The count includes this goal itself, so 1 is the normal answer.
    if (std::ranges::count(file.Goals, type, &ElementTypes::TaskType) > 1) refuse("is there twice");
    // A gathered goal needs at least 1. The others may be 0, but not negative.
    if (count < (IsGathered(type) ? 1 : 0)) refuse(fmt::format("can't be {}", count));
  }
  _level->TaskConfig = {.MaximumNumberSteps = file.Moves, .Tasks = file.Goals};
}

void LevelReader::ReadBag(const std::string& bag) {
  constexpr int Heaviest = 1000;
  auto& weights = _level->DropChance;
  // Ordinary pieces have a place even when the bag leaves them out, so the span below always fits.
  weights.resize(size_t(LevelTokens::LastOrdinaryPiece) + 1);
  for (auto& word : LevelTokens::WordsOf(bag)) {
    size_t code = LevelTokens::Pieces.find(word.front());
    int weight = 1;
    const char* end = word.data() + word.size();
    // A lone letter keeps the weight 1. Otherwise the number must reach the end of the word: `c2x`
    // stops at the x and is refused.
    bool isRead = word.size() == 1 || std::from_chars(word.data() + 1, end, weight).ptr == end;
    // Code 0 is the `.` of the board, which is no chip to bring.
    if (code == 0 || code == std::string_view::npos || !isRead || weight < 1 || weight > Heaviest ||
        code > size_t(LegacyPieceType::Canister_block_14)) {
      throw BadData(fmt::format("'{}' can't be in the bag", word));
    }
    // Pieces beyond the ordinary ones lengthen the list: `C` has code 14 and makes it 15 long.
    weights.resize(std::max(weights.size(), code + 1));
    // Words for the same piece add up: `b b2` gives b a weight of 3.
    weights[code] += weight;
  }
  // Nothing else can be matched, and with a single kind everything would, for ever.
  auto ordinary = std::span(weights).first(size_t(LevelTokens::LastOrdinaryPiece) + 1);
  if (std::ranges::count_if(ordinary, [](int weight) { return weight > 0; }) < 2)
    throw BadData("the bag needs two kinds of ordinary pieces");
}

void LevelReader::ReadGravity(std::string_view name) {
  auto gravity = LevelTokens::FindGravity(name);
  if (!gravity) throw BadData(fmt::format("chips can't fall '{}'", name));
  _level->Gravity = *gravity;
}

void LevelReader::ReadRows(const std::vector<std::string>& rows) {
  // The first row sets the width. An empty one counts as no board, even if others follow.
  IntVec2 size(rows.empty() ? 0 : LevelTokens::WordsOf(rows.front()).size(), rows.size());
  if (size.x == 0) throw BadData("there is no board");
  _level->PieceTypes = CellMap<LegacyPieceType>(size);
  _level->LockCellMap = CellMap<LockCode>(size);
  for (int y = 0; y < size.y; ++y) {
    // The file's last row is y 0: of three rows, y 0 reads `rows[2]` and y 2 reads `rows[0]`.
    auto tokens = LevelTokens::WordsOf(rows[size.y - 1 - y]);
    if (int(tokens.size()) != size.x) {
      throw BadData(fmt::format("row {} has {} cells, but the first has {}", size.y - y, tokens.size(), size.x));
    }
    for (int x = 0; x < size.x; ++x) ReadCell({x, y}, tokens[x]);
  }
}

void LevelReader::ReadCell(IntVec2 coord, std::string_view token) {
  if (token.front() == LevelTokens::Hole) {
    if (token.size() > 1) Refuse(coord, "nothing can be on a hole");
    _level->StartingObstaclePosition.push_back(coord);
    // A hole keeps the default piece and lock of the maps; `HasCell` knows it by the list alone.
    return;
  }
  size_t code = LevelTokens::Pieces.find(token.front());
  if (code == std::string_view::npos) Refuse(coord, fmt::format("'{}' begins with no piece", token));
  _level->PieceTypes.At(coord) = LegacyPieceType(code);
  // Each mark says how much of the text it used, or throws, so the loop ends. `EK[a` takes `K` as
  // one character and then `[a` as two.
  for (auto marks = token.substr(1); !marks.empty();) marks.remove_prefix(ReadMark(coord, marks));
}

size_t LevelReader::ReadMark(IntVec2 coord, std::string_view marks) {
  if (marks.front() == LevelTokens::Spawner) {
    // A repeated mark doesn't list the cell twice.
    if (!_level->HasSpawner(coord)) _level->SpawnPoints.push_back(coord);
    return 1;
  }
  // A bracket without a letter after it falls through to the refusal at the end.
  if (marks.size() > 1 && (marks.front() == LevelTokens::PortalIn || marks.front() == LevelTokens::PortalOut)) {
    auto& ends = _portals[marks[1]];
    auto& end = marks.front() == LevelTokens::PortalIn ? ends.In : ends.Out;
    // What `exchange` gives back is the former end, so one that is set means that this name was
    // used before.
    if (std::exchange(end, coord)) Refuse(coord, fmt::format("'{}' is there twice", marks.substr(0, 2)));
    return 2;
  }
  // None of these marks begins another, so their order doesn't matter.
  for (auto& [mark, lock] : LevelTokens::Locks) {
    if (!marks.starts_with(mark)) continue;
    if (std::exchange(_level->LockCellMap.At(coord), lock) != LockCode::None) Refuse(coord, "there are two obstacles");
    return mark.size();
  }
  Refuse(coord, fmt::format("'{}' is no mark", marks));
}

void LevelReader::JoinPortals() {
  for (auto& [name, ends] : _portals) {
    // A name gets into the map only with an end, so when one is missing the other is there to
    // point at.
    if (!ends.In || !ends.Out)
      Refuse(ends.In ? *ends.In : *ends.Out, fmt::format("the portal {} has only one end", name));
    _level->Teleports.push_back({*ends.In, *ends.Out});
  }
  // Only now, as following a chip may lead through any of the portals.
  for (auto& portal : _level->Teleports) CheckPortal(portal);
}

void LevelReader::CheckPortal(const Teleport& portal) const {
  auto& portals = _level->Teleports;
  if (_level->Gravity != Directions::Down) Refuse(portal.InPoint, "portals need chips that fall down");
  // A chip with a cell below it would go there instead of into the portal.
  if (_level->HasCell(portal.InPoint + Directions::Down)) Refuse(portal.InPoint, "chips fall past the portal");
  if (std::ranges::count(portals, portal.InPoint, &Teleport::InPoint) > 1)
    Refuse(portal.InPoint, "two portals begin here");

  // Follows a chip to wherever it may come.
  std::vector<IntVec2> reached{portal.OutPoint};
  // By index, since the list grows while it is walked. A cell enters it only once, so the search
  // ends even where other portals make a ring.
  for (size_t i = 0; i < reached.size(); ++i) {
    if (reached[i] == portal.InPoint) Refuse(portal.InPoint, "the portal leads into a loop");
    for (IntVec2 next : WaysFrom(reached[i])) {
      if (std::ranges::count(reached, next) == 0) reached.push_back(next);
    }
  }
}

std::vector<IntVec2> LevelReader::WaysFrom(IntVec2 coord) const {
  std::vector<IntVec2> ways;
  IntVec2 below = coord + Directions::Down;
  if (_level->HasCell(below)) ways.push_back(below);
  for (auto& portal : _level->Teleports) {
    if (portal.InPoint == coord) ways.push_back(portal.OutPoint);
  }
  for (IntVec2 side : {Directions::Left, Directions::Right}) {
    // A chip slides diagonally, to the cell beside the one below, and only if that may lack a
    // supply of its own.
    if (MayStayEmpty(below + side)) ways.push_back(below + side);
  }
  return ways;
}

bool LevelReader::MayStayEmpty(IntVec2 coord) const {
  auto isHeld = [this](IntVec2 at) {
    // Carpet and stucco let chips fall from their cell; the other obstacles keep them there.
    auto lock = _level->LockCellMap.At(at);
    return lock != LockCode::None && lock != LockCode::Carpet && lock != LockCode::Stucco1 && lock != LockCode::Stucco2;
  };
  if (!_level->HasCell(coord)) return false;
  // Climbs the column until a spawner shows that chips will come. A hole, the board's edge or a
  // held chip on the way means that the gap can stay.
  for (IntVec2 at = coord; !_level->HasSpawner(at); at += Directions::Up) {
    IntVec2 above = at + Directions::Up;
    // `HasCell` goes first, so the lock map is asked only about cells of the board.
    if (!_level->HasCell(above) || isHeld(above)) return true;
  }
  return false;
}

void LevelReader::Refuse(IntVec2 coord, std::string_view why) const {
  // Needs the board's height, so it is for use after `ReadRows` has set the size. With three rows,
  // {0, 0} is row 3, column 1.
  throw BadData(fmt::format("row {}, column {}: {}", _level->Height() - coord.y, coord.x + 1, why));
}

}  // namespace match3
