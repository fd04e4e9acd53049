#pragma once

#include "game/minigames/merge/actions/GameAction.h"
#include "game/minigames/merge/config/RootConfigPack.h"
#include "game/minigames/merge/display/BurstPool.h"
#include "game/minigames/merge/display/GridDisplayView.h"
#include "game/minigames/merge/network/MergeRequests.h"

namespace minigames::merge {

// Shows the items of the board: how they come, move and leave, and what can be told of each of them.
class GridDisplayLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<GridDisplayView> View;
    Ref<const RootConfigPack> ConfigPack;
    GameParts Game;
    // Which of the tiles closes a hidden cell; the first one without an entry.
    ClosedCellsSprites TilemapDictionary;
    // Where in the world a line of an order is seen; nothing when it isn't. It may be missing.
    std::function<std::optional<Vec3>(IntoOrder)> GetOrderPlace;
  };

  explicit GridDisplayLogic(Ctx ctx);

  // Nothing for an item that has left.
  Ref<GridItemView> Find(int itemId) const;
  // Of the middle of all its cells, where it lies by the rules.
  std::optional<Vec3> PlaceOf(int itemId) const;
  // Shows all that can be told of an item.
  void UpdateState(int itemId) const;

 private:
  void FollowItems();
  void FollowStates();
  void OnDispose() override;

  void Add(int itemId, const ItemSource& source = {});
  const Ref<Model>& ClosedTileAt(IntVec2 cell) const;
  void Remove(const Ref<ItemFlight>& flight);
  Task<> ShowLeaving(Ref<GridItemView> view, ItemDestination destination) const;

  void UpdateStates() const;
  // A recharging item is pale, and so is all that a time booster in the player's hand is no good for.
  bool IsFaded(const ItemEntity& item) const;
  // How an item moves that can be used.
  static std::string_view IdleOf(const ItemMeta& item);

  Ctx _ctx;
  // Kept alive by `_ctx`.
  Board& _board;
  GameChannels& _channels;
  Ref<BurstPool> _combineFx, _stateChangeFx;
  std::map<int, Ref<GridItemView>> _items;
};

}  // namespace minigames::merge
