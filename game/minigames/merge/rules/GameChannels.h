#pragma once

#include "engine/canvas/RectTransform.h"
#include "engine/streams/Collection.h"
#include "engine/streams/Command.h"
#include "engine/streams/Dictionary.h"
#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/merge/analytics/IAnalyticsSender.h"
#include "game/minigames/merge/items/ItemEntity.h"
#include "game/minigames/merge/rules/Flight.h"

namespace minigames::merge {

struct CombinedItem {
  // The new one.
  int Id = 0;
  // Of what was merged onto.
  LockState PreviousLockState = LockState::Active;
};

struct GridItemSelectionData {
  SimpleGridItem Item;
  IntVec2 CellCoord;
  // Otherwise the game itself has selected it, or a finger that began to drag.
  bool IsOnUserTap = false;

  bool operator==(const GridItemSelectionData& other) const {
    return Item == other.Item && CellCoord == other.CellCoord;
  }
};

struct GridItemDragData {
  SimpleGridItem Item;
  // Where the finger is, in cells: the middle of the cell (2, 3) is at (2.5, 3.5). It may be beside the board.
  Vec2 Place{0, 0};

  bool operator==(const GridItemDragData&) const = default;
};

// Two items that could be merged; the first one can be dragged.
struct CombineHintData {
  int FirstItemId = 0;
  int SecondItemId = 0;

  bool operator==(const CombineHintData&) const = default;
};

// A time booster in the player's hand, and all that it could speed up.
struct TimeBoosterHintData {
  int BoosterId = 0;
  std::vector<int> ItemIds;

  bool operator==(const TimeBoosterHintData&) const = default;
};

// All that the features of the game tell each other. They never look each other up.
class GameChannels final : public BaseDisposable {
  template <class T>
  Ref<Property<T>> Value(T start = {}) {
    return AddTo(this, New<Property<T>>(std::move(start)));
  }
  template <class... Args>
  Ref<Command<Args...>> Event() {
    return AddTo(this, New<Command<Args...>>());
  }

 public:
  // Items and orders are numbered together. This is the last number that was given.
  const Ref<Property<int>> LastStateId = Value<int>();

  // An item has been put on the board, or is just leaving it.
  const Ref<Command<GridInsertEvent, ItemSource>> ItemAdded = Event<GridInsertEvent, ItemSource>();
  const Ref<Command<Ref<ItemFlight>>> ItemLeaves = Event<Ref<ItemFlight>>();
  // By the items' ids.
  const Ref<Command<int>> ItemUpdated = Event<int>(), ItemLockStateChanged = Event<int>();
  const Ref<Command<CombinedItem>> ItemsCombined = Event<CombinedItem>();
  // The generator, and whether it is gone with that.
  const Ref<Command<int, bool>> ItemGeneratorUsed = Event<int, bool>();
  // What was sped up.
  const Ref<Command<int>> BoosterApplied = Event<int>();
  // An energy item's cell, and what it has brought. The second one tells of each bit that arrives.
  const Ref<Command<IntVec2, int>> EnergyConsumed = Event<IntVec2, int>();
  const Ref<Command<>> EnergyCollected = Event<>();
  const Ref<Command<Ref<RewardFlight>>> RewardObtained = Event<Ref<RewardFlight>>();
  // The card of the first order that can be claimed; nothing while there is none.
  const Ref<Property<Ref<RectTransform>>> ReadyOrder = Value<Ref<RectTransform>>();

  // What opens or recharges, by item; how many lines of orders ask for what, by the id of its meta.
  const Ref<Dictionary<int, ItemCooldownData>> InactiveItems = AddTo(this, New<Dictionary<int, ItemCooldownData>>());
  const Ref<Dictionary<std::string, int>> ItemsInOrders = AddTo(this, New<Dictionary<std::string, int>>());

  const Ref<Property<Ref<ItemEntity>>> SelectedItem = Value<Ref<ItemEntity>>();
  const Ref<Property<std::optional<GridItemSelectionData>>> SelectedGridItem =
      Value<std::optional<GridItemSelectionData>>();
  const Ref<Property<std::optional<GridItemDragData>>> DragData = Value<std::optional<GridItemDragData>>();

  // What is pointed out to the player. Of what a booster could speed up, the target is the one that it is meant for.
  const Ref<Property<std::optional<CombineHintData>>> CombineHint = Value<std::optional<CombineHintData>>();
  const Ref<Property<std::optional<TimeBoosterHintData>>> TimeBoosterHint = Value<std::optional<TimeBoosterHintData>>();
  const Ref<Property<std::optional<int>>> BoosterTargetItem = Value<std::optional<int>>();

  // What the player should be told: no cell or no energy is left, or this item can't be opened while another one is.
  const Ref<Command<>> BoardIsFull = Event<>(), EnergyIsDepleted = Event<>();
  const Ref<Command<int>> NoMoreChests = Event<int>();

  // The player wants to know more of an item.
  const Ref<Command<Ref<const ItemMeta>, AnalyticsItemInfoUiSource>> ShowItemDetails =
      Event<Ref<const ItemMeta>, AnalyticsItemInfoUiSource>();

  // The tutorial shows something that has to be done before all else.
  const Ref<Property<bool>> IsMandatoryStep = Value(false);
  // It takes these permissions away.
  const Ref<Property<bool>> CanClaim = Value(true), CanTake = Value(true);
  const Ref<Property<bool>> LockDownInput = Value(false), LockUpInput = Value(false);
  const Ref<Property<bool>> CombineHintIsLocked = Value(false);
  // While there are cells in one of these, only they can be tapped, picked up from, or dropped on.
  const Ref<Collection<Coord>> InputTapCells = AddTo(this, New<Collection<Coord>>());
  const Ref<Collection<Coord>> InputDownCells = AddTo(this, New<Collection<Coord>>());
  const Ref<Collection<Coord>> InputUpCells = AddTo(this, New<Collection<Coord>>());
};

}  // namespace minigames::merge
