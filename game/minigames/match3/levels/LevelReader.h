#pragma once

#include "engine/math/Vector.h"
#include "game/minigames/match3/levels/LevelConfig.h"
#include "game/minigames/match3/levels/LevelFile.h"

namespace match3 {

// Makes a level of its file, and refuses with `BadData` what can't work.
class LevelReader {
 public:
  explicit LevelReader(const LevelFile& file);

  const Ref<LevelConfig>& Level() const { return _level; }

 private:
  struct PortalEnds {
    std::optional<IntVec2> In, Out;
  };

  void ReadGoals(const LevelFile& file);
  void ReadBag(const std::string& bag);
  void ReadGravity(std::string_view name);
  void ReadRows(const std::vector<std::string>& rows);
  void ReadCell(IntVec2 coord, std::string_view token);
  // Answers how long the first of the marks was.
  size_t ReadMark(IntVec2 coord, std::string_view marks);
  void JoinPortals();
  void CheckPortal(const Teleport& portal) const;
  // The cells to which a chip may go on from here: down, through a portal, or sideways into a gap.
  std::vector<IntVec2> WaysFrom(IntVec2 coord) const;
  // Whether it is a cell that nothing fills from above, be it only until an obstacle there is gone.
  bool MayStayEmpty(IntVec2 coord) const;
  [[noreturn]] void Refuse(IntVec2 coord, std::string_view why) const;

  Ref<LevelConfig> _level = New<LevelConfig>();
  std::map<char, PortalEnds> _portals;
};

}  // namespace match3
