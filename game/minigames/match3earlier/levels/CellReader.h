#pragma once

#include "engine/math/Vector.h"
#include "game/minigames/match3earlier/levels/BoardSettingsStaticData.h"

namespace minigames::match3earlier {

// How a level's file spells what is in a cell. Most of it is told by `match3::LevelTokens`.
namespace CellTokens {

// By their codes. To the letters of the other game come those of the blocks that only this one has.
constexpr std::string_view Pieces = ".bcespd-|*@>EBCRF1234P";

// May follow the end of a portal that doesn't lead down into the cell.
inline const std::pair<char, IntVec2> Sides[] = {
    {'<', Directions::Left}, {'>', Directions::Right}, {'^', Directions::Up}};

}  // namespace CellTokens

// Reads the board of a level's file into the level, cell by cell.
class CellReader {
 public:
  explicit CellReader(BoardSettingsStaticData& level) : _level(level) {}

  // Throws `BadData` for what it can't understand, with the place of the cell.
  void Read(IntVec2 coord, std::string_view token);
  // Once all cells are read.
  void AddPortals();

 private:
  // Each answers how much of the text it has read.
  size_t ReadMark(std::string_view marks);
  size_t ReadPortal(std::string_view marks);
  size_t ReadLock(std::string_view marks);
  [[noreturn]] void Refuse(std::string_view why) const;

  BoardSettingsStaticData& _level;
  IntVec2 _coord{0, 0};
  // By their letters, which give their order.
  std::map<char, Teleport> _portals;
};

}  // namespace minigames::match3earlier
