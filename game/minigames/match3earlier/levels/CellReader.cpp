/*
 * Takes a cell's text apart: the first character is a hole or a piece, and the rest is a run of
 * marks for spawners, portals and blockers. Read goes through the marks, and each reader answers
 * how far to move on. The ends of a portal may be far apart in the file, so they gather in
 * _portals until AddPortals hands them over. The level's maps must have their size before the
 * first Read.
 */
#include "game/minigames/match3earlier/levels/CellReader.h"

#include "engine/data/FieldType.h"
#include "game/minigames/match3/levels/LevelTokens.h"

namespace minigames::match3earlier {

using match3::LockCode;
namespace LevelTokens = match3::LevelTokens;

// The token mustn't be empty. A piece's place in the list is its code, so 'b' gives 1 and '*'
// gives 9.
void CellReader::Read(IntVec2 coord, std::string_view token) {
  _coord = coord;
  if (token.front() == LevelTokens::Hole) {
    _level.StartingObstacles.push_back(coord);
  } else if (size_t code = CellTokens::Pieces.find(token.front()); code != std::string_view::npos) {
    _level.ListPieceTypes.At(coord) = PieceType(code);
  } else {
    Refuse(fmt::format("'{}' begins with no piece", token));
  }
  for (size_t at = 1; at < token.size();) at += ReadMark(token.substr(at));
}

size_t CellReader::ReadMark(std::string_view marks) {
  switch (marks.front()) {
    case LevelTokens::Spawner:
      if (std::ranges::count(_level.SpawnPoints, _coord) == 0) _level.SpawnPoints.push_back(_coord);
      return 1;
    case LevelTokens::PortalIn:
    case LevelTokens::PortalOut: return ReadPortal(marks);
    default: return ReadLock(marks);
  }
}

size_t CellReader::ReadPortal(std::string_view marks) {
  if (marks.size() < 2) Refuse("the portal has no letter");
  auto& portal = _portals[marks[1]];
  auto& end = marks.front() == LevelTokens::PortalIn ? portal.InPoint : portal.OutPoint;
  // A letter may name one entry and one exit, in either order.
  if (end != Teleport::Nowhere) Refuse(fmt::format("'{}' is there twice", marks.substr(0, 2)));
  end = _coord;
  if (marks.front() == LevelTokens::PortalIn || marks.size() < 3) return 2;
  for (auto& [sign, direction] : CellTokens::Sides) {
    if (sign != marks[2]) continue;
    portal.OutDirection = direction;
    return 3;
  }
  // What follows isn't a side, so it is left to be read as the next mark, and the piece comes out
  // downwards.
  return 2;
}

size_t CellReader::ReadLock(std::string_view marks) {
  // The first mark that fits is taken, so one that begins like another has to stand after the
  // longer one.
  auto found = std::ranges::find_if(LevelTokens::Locks, [&](auto& lock) { return marks.starts_with(lock.first); });
  if (found == std::end(LevelTokens::Locks)) Refuse(fmt::format("'{}' is no mark", marks));
  auto& lock = _level.StartingLockCellMap.At(_coord);
  if (lock != LockCode::None) Refuse("there are two blockers");
  lock = found->second;
  return found->first.size();
}

void CellReader::AddPortals() {
  for (auto& [letter, portal] : _portals) _level.Teleports.push_back(portal);
}

void CellReader::Refuse(std::string_view why) const {
  // Rows are told from the top and from 1: at a height of 9, y = 8 is row 1.
  throw BadData(fmt::format("row {}, column {}: {}", _level.Height() - _coord.y, _coord.x + 1, why));
}

}  // namespace minigames::match3earlier
