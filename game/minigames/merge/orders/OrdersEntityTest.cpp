/*
 * Plays orders on a small test board and checks which ones are open and what the backend was told.
 * Fill delivers and claims a whole order through the real action, and Synced lists the operations
 * in their order. The cases cover a new player, two boxes that share one place, a customer who is
 * gone, and orders that were saved half done or finished.
 */
#include "game/minigames/merge/orders/OrdersEntity.h"

#include "game/minigames/merge/test/TestBoard.h"

namespace minigames::merge {

namespace {

using testing::ElementsAre;
using testing::StartsWith;

std::vector<std::string> OrdersOn(const TestBoard& board) {
  std::vector<std::string> ids;
  for (auto& order : *board.Rules->Orders->ActiveOrders()) ids.push_back(order->Saved().MetaId);
  return ids;
}

// Takes the index in the list, not the id, so 0 means another order once the first has left.
void Fill(TestBoard& board, int order) {
  EXPECT_TRUE(Await(board.Game, board.Rules->ClaimOrder->Execute(board.Rules->Orders->ActiveOrders()->At(order))));
}

}  // namespace

TEST(OrdersEntity, ANewPlayerGetsTheFirstOrderAndMoreWithIt) {
  TestBoard board({"Tree2 Tree2 Tree3 Log1"}, {.Orders = {.MaxConcurrentOrders = 1}});
  // The box is opened while the orders are being constructed, and therefore before its first order
  // is created.
  EXPECT_THAT(board.Synced(),
              ElementsAre("UNLOCK_ORDER_BOX FirstSteps", StartsWith("CREATE_ORDER 5 BOX_ORDER FirstSteps first")));
  auto& wanted = *board.Parts().Channels->ItemsInOrders;
  EXPECT_EQ(wanted.At("Log1"), 1);

  Fill(board, 0);
  // The order of these matters: the end of order 5 raises the capacity to 2 and opens the pool,
  // and only then are both places filled.
  EXPECT_THAT(board.Synced(), ElementsAre(StartsWith("SUBMIT_ITEM"), StartsWith("SUBMIT_ITEM"), "COMPLETE_ORDER 5",
                                          "UPGRADE_ORDER_CAPACITY 2", "UNLOCK_ORDER_POOL Daily",
                                          StartsWith("CREATE_ORDER 6 POOL_ORDER Daily heavy"),
                                          StartsWith("CREATE_ORDER 7 POOL_ORDER Daily light")));
  // The entry is gone, not zero, once no open order wants the item.
  EXPECT_FALSE(wanted.Contains("Log1"));

  // What a pool gave last doesn't come again at once, and this one has no more.
  Fill(board, 0);
  // The order "heavy" is barred as the last one completed and "light" as still open, so the second
  // place stays empty.
  EXPECT_THAT(OrdersOn(board), ElementsAre("light"));
}

TEST(OrdersEntity, ABoxGoesOnEvenIfAnotherTakesItsPlace) {
  auto content = TestContent();
  auto box = content.OrderBoxes[0];
  box.Id = "Second";
  box.OrderSequence = {box.OrderSequence[0], box.OrderSequence[0]};
  // Without their completion settings the orders neither add places nor open anything, so the
  // single place passes only between the two boxes.
  for (auto& order : box.OrderSequence) order.CompletionConfig.reset();
  box.OrderSequence[0].Id = "second 1";
  box.OrderSequence[1].Id = "second 2";
  box.OrderSequence[1].Number = 2;
  content.OrderBoxes[0].OrderSequence[0].CompletionConfig.reset();
  content.OrderBoxes.push_back(box);
  OrderNetworkState current{
      .OrderId = {9}, .OrderMeta = "second 1", .OrderItemStates = {{"Tree3"}}, .OrderRewards = {"Coins"}};
  TestBoard board(
      {"Tree3 Tree2 Log1"},
      {.Content = content,
       .Orders = {.ActiveOrders = {current}, .OrderBoxes = {{"FirstSteps"}, {"Second"}}, .MaxConcurrentOrders = 1}});
  EXPECT_THAT(board.Synced(), ElementsAre()) << "What was there before is known";

  Fill(board, 0);
  // FirstSteps stands before Second in the content, so its order takes the place although Second
  // has moved on to its next one.
  EXPECT_THAT(OrdersOn(board), ElementsAre("first"));
  Fill(board, 0);
  // Had Second not moved on while the place was taken, "second 1" would come again here.
  EXPECT_THAT(OrdersOn(board), ElementsAre("second 2"));
}

TEST(OrdersEntity, AnotherCustomerComesForOneWhoIsNoMore) {
  OrdersNetworkState saved{.ActiveOrders = {{.OrderId = {1}, .OrderMeta = "light", .Owner = "baker"},
                                            {.OrderId = {2}, .OrderMeta = "heavy", .Owner = "wizard"}},
                           .OrderBoxes = {{"FirstSteps"}}};
  // Each order needs an undelivered item: with no items and no rewards it would count as finished
  // and leave at once.
  for (auto& order : saved.ActiveOrders) order.OrderItemStates = {{"Tree3"}};
  TestBoard board({"."}, {.Orders = saved, .Customers = {"baker", "granny"}});
  auto& orders = *board.Rules->Orders->ActiveOrders();
  EXPECT_EQ(orders.At(0)->Saved().Owner, "baker");
  // The baker already waits with the first order, so only granny is left for the second.
  EXPECT_EQ(orders.At(1)->Saved().Owner, "granny");
}

TEST(OrdersEntity, WhatWasDeliveredStaysSo) {
  OrderNetworkState half{.OrderId = {20},
                         .OrderMeta = "first",
                         .OrderItemStates = {{"Tree2", OrderItemNetworkStatus::SUBMITTED}, {"Log1"}},
                         .OrderRewards = {"Coins"}};
  OrderNetworkState lost{.OrderId = {21}, .OrderMeta = "lost"};
  OrderNetworkState full{
      .OrderId = {19}, .OrderMeta = "light", .OrderItemStates = {{"Tree2", OrderItemNetworkStatus::SUBMITTED}}};
  TestBoard board({"Log1 Tree1"}, {.Orders = {.ActiveOrders = {full, half, lost}, .OrderBoxes = {{"FirstSteps"}}}});
  board.Game.ExpectError("can't create existing order 21:lost");
  // The lost order 21 doesn't count, so the highest id is that of order 20.
  EXPECT_EQ(board.Parts().Channels->LastStateId->Value(), 20);
  // No place is granted in the saved state, so nothing new follows the completed order.
  EXPECT_THAT(board.Synced(), ElementsAre("COMPLETE_ORDER 19")) << "It has no rewards to wait for";
  Fill(board, 0);
  // Only Log1 was taken from the board, as Tree2 had been delivered before.
  EXPECT_THAT(board.Rows(), ElementsAre(". Tree1"));
}

}  // namespace minigames::merge
