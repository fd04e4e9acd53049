#pragma once

#include "engine/streams/Dictionary.h"
#include "game/minigames/merge/grid/Coord.h"
#include "game/minigames/merge/grid/SimpleGridLogic.h"
#include "game/minigames/merge/items/ItemEntity.h"

namespace minigames::merge {

// The items on the board, and where they lie. Only the actions change it; an item is in both or in neither.
class Board final : public BaseDisposable {
 public:
  explicit Board(IntVec2 size);

  // By id, in the order in which they came.
  const Ref<Dictionary<int, Ref<ItemEntity>>> Items;
  const Ref<SimpleGridLogic> Grid;

  // These answer nothing for what isn't there.
  Ref<ItemEntity> Find(int itemId) const;
  Ref<ItemEntity> ItemAt(IntVec2 cell) const;
  std::optional<IntVec2> CoordOf(const ItemEntity& item) const;
  // Its place together with its names, as the backend is told it.
  std::optional<Cell> CellOf(const ItemEntity& item) const;
  // The free place nearest to a cell that such an item fits in.
  std::optional<IntVec2> FindPlaceFor(const ItemMeta& item, IntVec2 cell) const;

  bool IsItemExistOnBoard(std::string_view metaId) const;

 private:
  void OnDispose() override;
};

}  // namespace minigames::merge
