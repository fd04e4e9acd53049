/*
 * Turns a saved board into item states, each with the lock that follows from the item itself and
 * from the tile above it.
 */
#include "game/minigames/merge/items/ItemState.h"

namespace minigames::merge {

std::vector<PlacedItemState> ItemStatesOf(const BoardNetworkState& board, DateTime now) {
  auto isClosed = [&](const Coord& coord) {
    return std::ranges::any_of(board.Cells, [&](auto& cell) { return cell.IsLocked && cell.Position == coord; });
  };

  std::vector<PlacedItemState> states;
  for (auto& [item, position] : board.Items) {
    ItemState state{.Id = item.Id, .MetaId = item.MetaId, .ActivatedAt = item.ActivatedAt};
    if (item.IsLocked) state.State = LockState::Inactive;
    // Comes after the item's own lock and overrides it: a locked item below a closed tile is
    // Hidden, not Inactive.
    if (isClosed(position)) state.State = LockState::Hidden;
    if (item.Generator) state.Generator = {item.Generator->Usages, item.Generator->LastActivated.value_or(now)};
    states.push_back({std::move(state), position});
  }
  return states;
}

}  // namespace minigames::merge
