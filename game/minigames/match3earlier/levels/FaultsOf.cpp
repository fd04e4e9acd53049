/*
 * Judges whether a level can be played and gathers what stands in the way. `FaultsOf` goes through
 * moves, goals, bag, entrances and portals without stopping at a fault, so one call reports
 * several. For each portal `FaultOf` gives the first fault that applies, and `IsLoop` follows a
 * piece from the way out.
 */
#include "game/minigames/match3earlier/levels/FaultsOf.h"

#include "engine/base/Enum.h"

namespace minigames::match3earlier {

namespace {

// Whether a piece that comes out of the portal falls back into it. It would do so for ever.
bool IsLoop(const BoardSettingsStaticData& level, const Teleport& portal) {
  // Grows while the loop below walks it by index. A cell is added once, so the search ends even if
  // other portals form a ring.
  std::vector<IntVec2> reached{portal.OutPoint};
  auto reach = [&](IntVec2 cell) {
    if (std::ranges::count(reached, cell) == 0) reached.push_back(cell);
  };
  for (size_t i = 0; i < reached.size(); ++i) {
    IntVec2 at = reached[i];
    if (at == portal.InPoint) return true;
    if (level.HasCell(at + Directions::Down)) reach(at + Directions::Down);
    for (auto& next : level.Teleports) {
      if (next.InPoint == at) reach(next.OutPoint);
    }
  }
  return false;
}

// Both ends are known to be cells before `IsLoop` starts from one and looks for the other.
std::string_view FaultOf(const BoardSettingsStaticData& level, const Teleport& portal) {
  if (!level.HasCell(portal.InPoint)) return "nothing leads into the portal";
  if (!level.HasCell(portal.OutPoint)) return "the portal leads nowhere";
  if (level.HasCell(portal.InPoint + Directions::Down)) return "pieces fall past the portal";
  if (IsLoop(level, portal)) return "the portal leads into a loop";
  return "";
}

}  // namespace

// Plaster is counted although it is about the board: Stucco with a count of 0 is fine, Plaster or
// Candy with 0 is a fault.
bool NeedsCount(match3::TaskType goal) { return goal == match3::TaskType::Plaster || !IsAboutBoard(goal); }

std::vector<std::string> FaultsOf(const BoardSettingsStaticData& level) {
  std::vector<std::string> faults;
  auto check = [&](bool isWrong, std::string what) {
    if (isWrong) faults.push_back(std::move(what));
  };
  auto& [moves, goals] = level.ListTask;
  check(moves < 1, "there are no moves");
  check(goals.empty(), "there is no goal");
  for (auto& [type, count] : goals) {
    check(NeedsCount(type) && count < 1, fmt::format("the goal {} asks for nothing", NameOf(type)));
  }
  check(std::ranges::none_of(level.ListUsePieces, [](auto& piece) { return piece.Chance > 0; }), "no piece comes in");
  check(level.Entrances().empty(), "pieces can come in nowhere");
  for (IntVec2 cell : level.SpawnPoints) check(!level.HasCell(cell), "pieces come into a hole");
  for (auto& portal : level.Teleports) {
    auto fault = FaultOf(level, portal);
    // Names the way in, or the way out if there is no way in. Rows count from the top: in a board
    // of height 2, the cell {0, 0} is row 2, column 1.
    IntVec2 at = level.HasCell(portal.InPoint) ? portal.InPoint : portal.OutPoint;
    check(!fault.empty(), fmt::format("row {}, column {}: {}", level.Height() - at.y, at.x + 1, fault));
  }
  return faults;
}

}  // namespace minigames::match3earlier
