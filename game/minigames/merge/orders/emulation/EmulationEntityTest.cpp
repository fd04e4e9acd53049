/*
 * Runs two emulated steps on a small board through the view's buttons, then compares the saved
 * file with the expected table.
 */
#include "game/minigames/merge/orders/emulation/EmulationEntity.h"

#include "engine/assets/Assets.h"
#include "engine/files/File.h"
#include "engine/files/PersistentData.h"
#include "engine/scene/Instantiate.h"
#include "game/minigames/merge/config/RootConfigPack.h"
#include "game/minigames/merge/test/TestBoard.h"

namespace minigames::merge {

TEST(MergeOrderEmulation, CompletesOrdersOfPoolsAndSavesWhatFollowed) {
  OrdersNetworkState orders{.ActiveOrders = {{.OrderId = {9}, .OrderMeta = "light", .OrderItemStates = {{"Tree2"}}}},
                            .OrderPools = {{{"Daily"}, {"light"}}},
                            .MaxConcurrentOrders = 2};
  // The other place is taken by an order of a box, which is left alone.
  TestBoard board({"."}, {.Orders = orders});
  auto view = Instantiate(The<Assets>().Load<RootConfigPack>("config/minigames/merge/RootConfigPack")->EmulationUiView);
  auto emulation = AddTo(board.Game, New<EmulationEntity>({view, board.Rules->Orders}));
  view->OpenButton->Click();
  EXPECT_EQ(view->OrderStrategyText->GetText(), "Order Strategy: Random");
  // Round makes the choice predictable; with Random the test could still only pick orders of
  // pools.
  view->OrderStrategyButton->Click();
  EXPECT_EQ(view->OrderStrategyText->GetText(), "Order Strategy: Round");

  // The first step completes light, and heavy takes its place. The second completes heavy, and
  // nothing follows.
  emulation->EmulateLogic(2);
  EXPECT_FALSE(view->EmulateButton->IsInteractable);
  board.Game.Run(1);
  EXPECT_TRUE(view->EmulateButton->IsInteractable);
  // Two records for the orders present at the start, and one for each of the two steps.
  EXPECT_EQ(view->EmulationResultMountPoint->ChildCount(), 4);
  // The second click must leave the file as it was, not append to it.
  for (int i = 0; i < 2; ++i) view->ToCsvButton->Click();
  // The order named first has no pool, hence its empty column. The last row has an empty created
  // half but still carries the formula weight.
  EXPECT_EQ(ReadFile(The<PersistentData>().PathOf("OrderEmulation.csv")),
            "CompletedOrderOrderId\tCompletedOrderPoolId\tCompletedOrderWeight\t"
            "CreatedOrderOrderId\tCreatedOrderPoolId\tCreatedOrderWeight\tFormulaWeight\n"
            "\t\t0.00\tlight\tDaily\t0.25\t0.00\n"
            "\t\t0.00\tfirst\t\t0.00\t0.00\n"
            "light\tDaily\t0.25\theavy\tDaily\t0.75\t0.56\n"
            "heavy\tDaily\t0.75\t\t\t0.00\t0.56\n");
}

}  // namespace minigames::merge
