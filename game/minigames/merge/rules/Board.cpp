/*
 * Keeps the items by id and their places in a grid, two lookups joined by the item's id. From a
 * cell the way leads through the grid's item to its id and on to Items; from an item it leads
 * through its grid item to the cell.
 */
#include "game/minigames/merge/rules/Board.h"

#include "engine/base/Snapshot.h"
#include "game/minigames/merge/grid/FindNearestOrNull.h"

namespace minigames::merge {

Board::Board(IntVec2 size)
    : Items(AddTo(this, New<Dictionary<int, Ref<ItemEntity>>>())), Grid(AddTo(this, New<SimpleGridLogic>(size))) {}

Ref<ItemEntity> Board::Find(int itemId) const {
  auto* item = Items->Find(itemId);
  return item ? *item : nullptr;
}

Ref<ItemEntity> Board::ItemAt(IntVec2 cell) const {
  auto item = Grid->Get(cell);
  return item ? Find(item->Id) : nullptr;
}

std::optional<IntVec2> Board::CoordOf(const ItemEntity& item) const {
  auto gridItem = item.GridItem();
  return gridItem ? Grid->CoordOf(*gridItem) : std::nullopt;
}

std::optional<Cell> Board::CellOf(const ItemEntity& item) const {
  auto coord = CoordOf(item);
  return coord ? std::optional(Cell{*coord, item.Id(), item.Meta()->Id}) : std::nullopt;
}

std::optional<IntVec2> Board::FindPlaceFor(const ItemMeta& item, IntVec2 cell) const {
  if (!item.Board) return {};
  // Tests the item's whole size at each cell tried, so a free cell with too little room is passed
  // over.
  return FindNearestOrNull(Grid->Size(), cell,
                           [&](IntVec2 coord) { return Grid->IsAreaFree(coord, item.Board->Size); });
}

bool Board::IsItemExistOnBoard(std::string_view metaId) const {
  return std::ranges::any_of(*Items, [&](auto& entry) { return entry.second->Meta()->Id == metaId; });
}

void Board::OnDispose() {
  // Runs over a copy, so the loop holds even if disposing an item changes Items.
  for (auto& [id, item] : Snapshot(*Items)) item->Dispose();
}

}  // namespace minigames::merge
