#pragma once

#include "engine/test/Await.h"
#include "game/analytics/test/RecordedAnalytics.h"
#include "game/minigames/merge/actions/ActivateItemGameActionLogic.h"
#include "game/minigames/merge/actions/BoostItemGameActionLogic.h"
#include "game/minigames/merge/actions/ClaimOrderGameActionLogic.h"
#include "game/minigames/merge/actions/CombineItemsGameActionLogic.h"
#include "game/minigames/merge/actions/EnergyItemGameActionLogic.h"
#include "game/minigames/merge/actions/MoveItemGameActionLogic.h"
#include "game/minigames/merge/actions/SelectItemGameActionLogic.h"
#include "game/minigames/merge/actions/SellItemGameActionLogic.h"
#include "game/minigames/merge/actions/SwapItemsGameActionLogic.h"
#include "game/minigames/merge/actions/TakeFromInventoryGameActionLogic.h"
#include "game/minigames/merge/actions/UseGridGeneratorGameActionLogic.h"
#include "game/minigames/merge/items/EncounteredItemsTrackLogic.h"
#include "game/minigames/merge/orders/OrdersEntity.h"
#include "game/minigames/merge/rules/GameRules.h"
#include "game/minigames/merge/test/TestContent.h"

namespace minigames::merge {

// A board made of a few lines of text, with the real rules and without any picture. Cells count from the lower left.
//
//     TestBoard board({"[Log1]  .",
//                      "(Tree1) Tree1"});
//     board.Rules->Combine->Execute(board.At({1, 0}), board.At({0, 0}));
//     EXPECT_THAT(board.Rows(), ElementsAre("(Log1) .", "Tree2 ."));
//     EXPECT_THAT(board.Synced(), ElementsAre("MERGE (1, 0)#3-Tree1 (0, 0)#2-Tree1 4"));
//
// `ReadBoard` tells how rows are written. Their items are those of `TestContent` if nothing else is said.
class TestBoard {
 public:
  struct Options {
    FullNetworkMeta Content = TestContent();
    // Of a hundred; a point comes back in two minutes.
    int Energy = 100;
    int Coins = 0;
    // The next one first.
    std::vector<std::string> Inventory;
    // None, and no place for any.
    OrdersNetworkState Orders{.OrderBoxes = {{"FirstSteps"}}};
    // Their names; none unless a test is about them.
    std::vector<std::string> Customers;
  };

  explicit TestBoard(const std::vector<std::string>& rows) : TestBoard(rows, Options()) {}
  TestBoard(const std::vector<std::string>& rows, const Options& options);

  const GameParts& Parts() const { return Rules->Parts(); }
  Ref<ItemEntity> At(IntVec2 cell) const { return Parts().Board->ItemAt(cell); }
  // What is on the board, written in the same way, with one blank between two cells.
  std::vector<std::string> Rows() const;

  // An order for these items, which promises these rewards.
  Ref<OrderEntity> Order(const std::vector<std::string>& items, const std::vector<std::string>& rewards);

  // What the backend was told since this was asked last.
  std::vector<std::string> Synced() { return std::exchange(_sync->Operations, {}); }
  // What was heard since then.
  std::vector<MergeSound> Sounds() { return std::exchange(_sounds, {}); }

  // Lets that much time pass in one frame.
  void Wait(TimeSpan time);

  TestGame Game;
  Ref<analytics::RecordedAnalytics> Analytics = New<analytics::RecordedAnalytics>();
  Ref<Property<bool>> HasFocus = New<Property<bool>>(true);
  Ref<GameRules> Rules;

 private:
  struct RecordedSync final : Object, IUserSync {
    std::vector<std::string> Operations;

    void AddOperation(Json operation) override;
  };

  Ref<RecordedSync> _sync = New<RecordedSync>();
  std::vector<MergeSound> _sounds;
};

}  // namespace minigames::merge
