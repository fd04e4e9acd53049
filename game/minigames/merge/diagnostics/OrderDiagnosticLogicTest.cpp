/*
 * Puts small boards, written as rows of text, before the diagnostics and checks the answer to one
 * question: can this item still be had? The first test asks it directly, for items on the board,
 * in the inventory, from merges and from generators. The second leaves an order open that can't be
 * filled and expects both an error and an analytics event.
 */
#include "game/minigames/merge/diagnostics/OrderDiagnosticLogic.h"

#include "game/minigames/merge/test/TestBoard.h"

namespace minigames::merge {

namespace {

// Content without any generator but those that make each other.
FullNetworkMeta ContentWithoutTrees() {
  auto content = TestContent();
  for (auto& item : content.Items) {
    if (!item.GeneratorConfig) continue;
    // Basket makes Chest and everything else makes Basket, so the search meets a circle and has to
    // end without finding a tree.
    item.GeneratorConfig->GeneratedItem = {{item.Id == "Basket" ? "Chest" : "Basket", 1}};
  }
  return content;
}

}  // namespace

TEST(MergeOrderDiagnostics, KnowWhatCanStillBeHad) {
  struct Case {
    std::string Row, Item;
    bool IsObtainable;
    std::vector<std::string> Inventory = {};
  };
  // One free Tree1 makes the locked ones beside it count, while three locked ones alone are worth
  // nothing. Two Tree2 are enough for a Tree3, a Tree2 and a Tree1 aren't.
  for (auto& [row, item, isObtainable, inventory] : {
           Case{"Tree3", "Tree3", true},
           Case{"(Tree3)", "Tree3", false},
           Case{".", "Tree3", true, {"Tree3"}},
           Case{"Tree2 Tree2", "Tree3", true},
           Case{"Tree2 Tree1", "Tree3", false},
           Case{"Tree1 (Tree1) (Tree1) (Tree1)", "Tree2", true},
           Case{"(Tree1) (Tree1) (Tree1)", "Tree2", false},
           Case{"Basket", "Tree3", false},
           Case{".", "Coins", false},
       }) {
    TestBoard board({row}, {.Content = ContentWithoutTrees(), .Inventory = inventory});
    auto diagnostics = New<OrderDiagnosticLogic>(board.Rules);
    EXPECT_EQ(diagnostics->IsItemObtainable(*board.Parts().Metas->FindItem(item)), isObtainable) << row << " " << item;
  }

  // A generator makes it, or will do so once it has been merged from what is still wrapped.
  for (auto* row : {"ParkGen2", "[ParkGen1] (ParkGen1)"}) {
    TestBoard board({row});
    EXPECT_TRUE(New<OrderDiagnosticLogic>(board.Rules)->IsItemObtainable(*board.Parts().Metas->FindItem("Tree3")));
  }
}

TEST(MergeOrderDiagnostics, ReportAnOrderThatCannotBeFilled) {
  OrdersNetworkState orders{.ActiveOrders = {{.OrderId = {9}, .OrderMeta = "heavy", .OrderItemStates = {{"Tree3"}}}},
                            .OrderBoxes = {{"FirstSteps", 1, true}}};
  TestBoard board({"(Tree1) ."}, {.Content = ContentWithoutTrees(), .Orders = orders});
  // Has to be announced first, as the check already runs while the diagnostics are being made.
  board.Game.ExpectError(
      "item=Tree3, order=heavy, inventory=[], board=[{coord=[0, 0], itemMetaId=Tree1, state=Inactive}]");
  // Dropped at once, so the report must be out by the end of this line.
  New<OrderDiagnosticLogic>(board.Rules);
  EXPECT_THAT(board.Analytics->Last(), testing::HasSubstr(R"("order_id":"heavy","item_id":"Tree3")"));
}

}  // namespace minigames::merge
