/*
 * Plays the order cards against a real board with its rules and a loaded stage. Open sets up all
 * three and lets the first cards come in; a test then acts on the rules, the buttons or the
 * screen, runs the game for a while and reads the cards back from the scene through Shown. What is
 * compared is thus the order and the marks that a player would see, and not the lists inside the
 * logic.
 */
#include "engine/assets/Assets.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/files/GameFolder.h"
#include "engine/scene/Instantiate.h"
#include "game/minigames/merge/display/CameraView.h"
#include "game/minigames/merge/orders/cards/OrdersDisplayLogic.h"
#include "game/minigames/merge/orders/customers/CustomersLogic.h"
#include "game/minigames/merge/test/TestBoard.h"

namespace minigames::merge {

namespace {

using testing::ElementsAre;

OrderNetworkState Order(int id, const std::string& meta, std::vector<OrderItemNetworkState> items) {
  return {.OrderId = {id}, .OrderMeta = meta, .OrderItemStates = std::move(items), .OrderRewards = {"Coins"}};
}

// A board below the cards of its orders.
struct MergeOrderCards : testing::Test {
  void Open(const std::vector<std::string>& rows, std::vector<OrderNetworkState> orders, int maxOrders = 0,
            const FullNetworkMeta& content = TestContent()) {
    OrdersNetworkState saved{
        .ActiveOrders = std::move(orders), .OrderBoxes = {{"FirstSteps", 1, true}}, .MaxConcurrentOrders = maxOrders};
    // The board comes first, as the display takes its rules and is handed to its game.
    Board.emplace(rows, TestBoard::Options{.Content = content, .Orders = saved});
    Stage = Instantiate(The<Assets>().Load<SceneConfig>("minigames/merge/Stage"));
    Display = AddTo(Board->Game, New<OrdersDisplayLogic>({.SceneConfig = Stage, .Rules = Board->Rules}));
    // Leaves time for the cards to grow in one after the other: at the default 0.35 seconds, four
    // of them take 1.4.
    Board->Game.Run(3);
  }

  std::vector<Ref<OrderUiView>> Cards() const {
    auto& row = Stage->OrdersUiView->LayoutGroup->GetTransform();
    std::vector<Ref<OrderUiView>> cards;
    // Read by place in the row, so a card that is still shrinking is counted too.
    for (int i = 0; i < row.ChildCount(); ++i) cards.push_back(row.Child(i).Owner().GetComponent<OrderUiView>());
    return cards;
  }
  // A star for each that can be filled, and the marks on what is there.
  std::vector<std::string> Shown() const {
    // "*xx" is a card that can be filled with both its things there, and "--" one that has
    // neither.
    std::vector<std::string> shown;
    for (auto& card : Cards()) {
      std::string text = card->ReadyMarker->Owner().IsActive() ? "*" : "";
      auto& items = *card->ItemsMountPoint;
      for (int i = 0; i < items.ChildCount(); ++i) {
        text += items.Child(i).Owner().GetComponent<OrderItemUiView>()->AvailableMark->IsActive() ? "x" : "-";
      }
      shown.push_back(text);
    }
    return shown;
  }

  // Declared first and so destroyed last, after the references to the stage and the display.
  std::optional<TestBoard> Board;
  Ref<SceneConfig> Stage;
  Ref<OrdersDisplayLogic> Display;
};

}  // namespace

TEST_F(MergeOrderCards, ThoseThatCanBeFilledComeFirstAlsoWithWhatWasGivenBeforeARestart) {
  Open({"Tree2 Tree2 Log1 (Tree3)"}, {Order(1, "heavy", {{"Tree3"}}), Order(2, "light", {{"Tree2"}}),
                                      Order(3, "first", {{"Tree1", OrderItemNetworkStatus::SUBMITTED}, {"Log1"}})});
  // Tree1 isn't on the board but counts as submitted, so order 3 is complete with Log1. It stands
  // before order 2, which is just as ready, because pool orders come second. The Tree3 in brackets
  // doesn't count for order 1.
  EXPECT_THAT(Shown(), ElementsAre("*xx", "*x", "-"));
  EXPECT_EQ(Board->Parts().Channels->ReadyOrder->Value().Get(), &Cards()[0]->GetRect());

  Board->Rules->Combine->Execute(Board->At({0, 0}), Board->At({1, 0}));
  Board->Game.Run(2);
  // The text is the same but the second card is another: the merge uses up both Tree2 and makes a
  // Tree3, so order 1 has passed order 2.
  EXPECT_THAT(Shown(), ElementsAre("*xx", "*x", "-"));
  // The card that moved ahead grew on its way and has to be back at its usual scale.
  EXPECT_EQ(Cards()[1]->GetTransform().LocalScale(), Vec3(1));
}

TEST_F(MergeOrderCards, ATapOnACardFillsItAndARefusedOneLeavesTheButton) {
  Open({"Tree2 Log1"}, {Order(1, "light", {{"Tree2"}}), Order(2, "heavy", {{"Log1"}, {"Log1"}})});
  ASSERT_THAT(Shown(), ElementsAre("*x", "*xx"));
  // There is one, and they want two.
  Cards()[1]->Button->Click();
  Board->Game.Run(1);
  EXPECT_THAT(Shown(), ElementsAre("*x", "*xx"));
  // The mark shrank when the card was tapped, and comes back through SetReady(false) and the
  // update after it.
  EXPECT_EQ(Cards()[1]->ReadyMarker->GetTransform().LocalScale(), Vec3(1));

  // Empties the list, as the refused claim has played its sound as well.
  Board->Sounds();
  Cards()[0]->Button->Click();
  // The second tap finds the card claimed already: one sound and 50 coins show that it did
  // nothing.
  Cards()[0]->Button->Click();
  Board->Game.Run(3);
  EXPECT_THAT(Shown(), ElementsAre("*xx"));
  EXPECT_THAT(Board->Rows(), ElementsAre(". Log1"));
  EXPECT_EQ(Board->Parts().Currency->Coins()->Value(), 50);
  EXPECT_THAT(Board->Sounds(), ElementsAre(MergeSound::OrderCompleted));
}

TEST_F(MergeOrderCards, TheNextCustomerTakesThePlaceOfTheOneWhoHasLeft) {
  Open({"."}, {Order(1, "first", {{"Tree2"}}), Order(2, "heavy", {{"Tree3"}, {"Tree3"}})}, 1);
  ASSERT_THAT(Shown(), ElementsAre("-", "--"));
  Board->Rules->Orders->ActiveOrders()->At(0)->Complete();
  Board->Game.Run(3);
  // The card that left stood at 0, and _freeSlot puts the new one there although it came last.
  EXPECT_THAT(Shown(), ElementsAre("-", "--"));
}

TEST_F(MergeOrderCards, AnotherNewCustomerStandsBehindAll) {
  auto content = TestContent();
  auto more = content.OrderPools[0].WeightedOrders[0];
  more.Id = "more";
  // A copy under another id gives the pool a further order to hand out.
  content.OrderPools[0].WeightedOrders.push_back(more);
  Open({"."}, {Order(1, "first", {{"Tree3"}}), Order(2, "light", {{"Tree3"}, {"Tree3"}})}, 2, content);
  ASSERT_THAT(Shown(), ElementsAre("-", "--"));
  // With that, there is room for one more.
  Board->Rules->Orders->ActiveOrders()->At(0)->Complete();
  Board->Game.Run(3);
  // The first newcomer uses up the free slot at 0; the second finds AtTheEnd and goes behind the
  // card that stayed.
  EXPECT_THAT(Shown(), ElementsAre("-", "--", "-"));
}

TEST_F(MergeOrderCards, AllCanBeReachedWhicheverWayThePhoneIsTurned) {
  std::vector<OrderNetworkState> orders;
  for (int id = 1; id <= 4; ++id) orders.push_back(Order(id, "heavy", {{"Tree2"}, {"Tree3"}}));
  Open({"."}, orders);
  auto& row = RectOf(*Stage->OrdersUiView->LayoutGroup);
  // The wide screen comes twice, so the row has to shrink again after it has grown beyond its
  // window.
  for (IntVec2 screen : {IntVec2(812, 375), IntVec2(320, 812), IntVec2(812, 375)}) {
    The<Screen>().SetSize(screen);
    Board->Game.Run(0.1f);
    float window = row.ParentRect()->Size().x, needed = row.Needs(AxisX).Preferred;
    EXPECT_EQ(needed > window, screen.x < screen.y);
    EXPECT_EQ(row.Size().x, std::max(window, needed));
  }
}

TEST_F(MergeOrderCards, RewardsOfAKindAreCountedTogether) {
  auto order = Order(1, "light", {{"Tree2"}});
  order.OrderRewards = {"Coins", "Chest", "Speed", "Coins", "Chest"};
  Open({"."}, {order});
  std::vector<std::string> amounts;
  auto& rewards = *Cards()[0]->RewardsMountPoint;
  for (int i = 0; i < rewards.ChildCount(); ++i) {
    amounts.emplace_back(rewards.Child(i).Owner().GetComponent<OrderRewardUiView>()->Amount->GetText());
  }
  // Things come first, in the order in which they appear: two chests, then one Speed. The two
  // Coins follow as 2 * 50 = 100, though they lead the list.
  EXPECT_THAT(amounts, ElementsAre("2", "1", "100"));
}

TEST_F(MergeOrderCards, ACustomerIsSeenAsSoonAsTheirFigureCanBeHadUnlessTheyHaveLeft) {
  Open({"."}, {});
  auto customers =
      AddTo(Board->Game, New<CustomersLogic>({.View = Stage->CustomersView, .Camera = Stage->CameraView->Camera()}));
  auto& path = Stage->CustomersView->GetTransform();
  Ref<RectTransform> card = &Stage->OrdersUiView->GetRect();
  customers->Add("baker", card, true);
  Board->Game.Run(5);
  // The customer has been added, but the folder with the figures hasn't, so nobody is on the path
  // yet.
  EXPECT_EQ(path.ChildCount(), 0);
  The<Assets>().AddFolder(MadeFolder() / "catalogs/tovnik2_citizens");
  Board->Game.Run(5);
  EXPECT_EQ(path.ChildCount(), 1);

  customers->Thank(card);
  Board->Game.Run(10);
  customers->Add("gardener", card, true);
  // Thanked before the figure could appear, so this customer must not turn up later.
  customers->Thank(card);
  Board->Game.Run(5);
  EXPECT_EQ(path.ChildCount(), 0);
}

TEST_F(MergeOrderCards, TheBoardCanBeClosedInTheMidstOfAClaim) {
  Open({"Tree2"}, {Order(1, "light", {{"Tree2"}})});
  Cards()[0]->Button->Click();
  // Short enough that the claim is still under way when all is taken down.
  Board->Game.Run(0.1f);
  Display->Dispose();
  Board->Rules->Dispose();
  Stage->Owner().Destroy();
  Stage = nullptr;
  // Nothing is compared here: the tasks that were waiting get time to go on, and must stop without
  // touching what is gone.
  Board->Game.Run(2);
}

}  // namespace minigames::merge
