/*
 * Checks how raw content becomes metas and what is drawn from them. The first test works on JSON
 * text alone; the others make a `TestGame` first and go through `TestMetas`. A refusal test starts
 * from good content, spoils one thing and compares the message that `RefusalOf` catches. The
 * drawing tests use chance, so they count over many draws or compare without order.
 */
#include "engine/base/Failure.h"
#include "engine/data/Records.h"
#include "engine/test/TestGame.h"
#include "game/minigames/merge/test/TestContent.h"

namespace minigames::merge {

namespace {

using testing::ElementsAre;

// Works for any list of references to something with an `Id`. The order is kept, so `ElementsAre`
// on the result checks that as well.
template <class Metas>
std::vector<std::string> IdsOf(const Metas& metas) {
  std::vector<std::string> ids;
  for (auto& meta : metas) ids.push_back(meta->Id);
  return ids;
}

// An empty text means that the content was accepted, so a slip that goes unnoticed fails the
// comparison with its message. Anything thrown other than `BadData` passes through and fails the
// test by itself.
std::string RefusalOf(const FullNetworkMeta& content) {
  try {
    TestMetas(content);
  } catch (const BadData& refusal) {
    return refusal.what();
  }
  return "";
}

}  // namespace

// Reading the text back and writing it again must give the same characters. The fragments below
// pin the format: a duration as ISO 8601 text, a missing optional as null, an operation type as
// its number and a loot type as its name.
TEST(FullNetworkMeta, IsTheSameAfterItWasKept) {
  auto kept = ToJsonText(TestContent());
  EXPECT_EQ(ToJsonText(FromJsonText<FullNetworkMeta>(kept)), kept);
  EXPECT_THAT(kept, testing::HasSubstr(R"("cooldown":"PT1H0M0S","energyConsumption":null)"));
  EXPECT_THAT(kept, testing::HasSubstr(R"({"operationType":0,"percentage":25.0})"));
  EXPECT_THAT(kept, testing::HasSubstr(R"({"type":"ENERGY","amount":10})"));
}

TEST(MetaPack, KnowsChainsAndWhereItemsComeFrom) {
  TestGame game;
  auto metas = TestMetas();
  auto tree1 = metas->FindItem("Tree1"), tree3 = metas->FindItem("Tree3");

  EXPECT_EQ(tree1->Sequence->GetNextItemOrNull(*tree1), metas->FindItem("Tree2"));
  EXPECT_EQ(tree3->Sequence->GetNextItemOrNull(*tree3), nullptr);
  EXPECT_TRUE(tree3->Sequence->IsMaxLevel("Tree3"));
  EXPECT_THROW(tree3->Sequence->GetLevel("Log1"), ArgumentError);
  EXPECT_EQ(metas->FindItem("nothing"), nullptr);

  // Tree1 drops straight out of ParkGen2. Tree3 drops out of no generator itself and is reached by
  // merging, so ParkGen2 is found through its chain alone.
  EXPECT_THAT(IdsOf(tree1->SourceGenerators.ItemGenerators), ElementsAre("ParkGen2"));
  EXPECT_THAT(IdsOf(tree3->SourceGenerators.ItemGenerators), ElementsAre());
  // The basket belongs to no chain.
  EXPECT_THAT(IdsOf(tree3->SourceGenerators.SequenceGenerators), ElementsAre("ParkGen2"));
  EXPECT_EQ(metas->FindItem("ParkGen2")->Generator->EnergyConsumption, 1);
  // A cost of 0 has to come through as 0 and not turn into the 1 that stands for a missing value.
  EXPECT_EQ(metas->FindItem("Basket")->Generator->EnergyConsumption, 0);

  auto& order = *metas->Orders.Boxes[0]->Orders[0];
  // The weak reference leads to the very pool in the list, not to a copy of it.
  EXPECT_EQ(order.CompletionPool.Lock(), metas->Orders.Pools[0]);
  EXPECT_EQ(metas->Orders.Pools[0]->HistoryDepth, 3);
}

TEST(MetaPack, RefusesWhatCannotBePlayedAndNamesThePlace) {
  TestGame game;
  using Change = std::function<void(FullNetworkMeta&)>;
  // The indexes are places in `TestContent`: item 6 is ParkGen2, 8 is Chest, 9 is Speed, and chain
  // 1 is Log. Whoever reorders that content has to change them here.
  const std::pair<Change, std::string_view> slips[] = {
      {[](auto& c) { c.Items[0].Size = Coord(); }, "items[Tree1].board.size is zero"},
      {[](auto& c) { c.Items[6].GeneratorConfig->Usages = 0; }, "items[ParkGen2].generator.usages is 0"},
      {[](auto& c) { c.Items[6].GeneratorConfig->Cooldown = TimeSpan(); },
       "items[ParkGen2].generator.cooldown can't be negative or zero"},
      {[](auto& c) { c.Items[6].GeneratorConfig->GeneratedItem[0].Weight = 0; },
       "items[ParkGen2].generator.GeneratedItems[0].weight is too small"},
      {[](auto& c) { c.Items[9].ApplicabilityConfig->Percentage.reset(); },
       "items[Speed].booster.Percentage can't be negative or zero"},
      {[](auto& c) { c.Items[8].ActivationConfig->RequiredItemMetaId = "Key"; },
       "items[Chest].activation.required_item_meta_id.can't find item meta by id Key"},
      {[](auto& c) { c.Sequences[1].Items[1] = "Log3"; }, "sequences[Log].items[1].can't find item meta by id Log3"},
      {[](auto& c) { c.Sequences[1].Items[0] = "Tree1"; },
       "sequences[Log].items.[Tree1].resolve sequence error: sequence already resolved"},
      {[](auto& c) { c.OrderBoxes[0].OrderSequence.clear(); }, "orders.boxes is empty"},
      {[](auto& c) { c.OrderBoxes[0].OrderSequence[0].ItemRequirementSlotCount = 4; },
       "orders.boxes[0][0].item slots must be in [1-3] range"},
      {[](auto& c) { c.OrderBoxes[0].OrderSequence[0].CompletionConfig->UnlockedBoxBusinessId = "Lost"; },
       "orders.boxes[0][0]first: can't find order box meta by id Lost"},
      {[](auto& c) { c.OrderPools[0].WeightedOrders[1].Weight = 0; }, "orders.pools[0].orders[1].weight is too small"},
      {[](auto& c) { c.OrderPools.push_back(c.OrderPools[0]); }, "orders.pools has two with the id Daily"},
  };
  for (auto& [change, refusal] : slips) {
    // Made anew for each slip, or the first one would be reported again and hide those after it.
    auto content = TestContent();
    change(content);
    EXPECT_EQ(RefusalOf(content), refusal);
  }
}

TEST(WeightedItem, ComesAsOftenAsItsWeightSaysAndOnlyOnceInALot) {
  TestGame game;
  auto metas = TestMetas();
  std::vector<WeightedItem> items = {{metas->FindItem("Tree1"), 1}, {metas->FindItem("Tree2"), 3}};

  int often = 0;
  for (int i = 0; i < 4000; ++i) often += DrawItem(items)->Id == "Tree2";
  // With weights 1 and 3, Tree2 is due in 3 of 4 draws, so 3000 of 4000. The standard deviation is
  // about 27, so a margin of 150 hardly ever fails by chance.
  EXPECT_NEAR(often, 3000, 150);
  // Three are asked for but two exist: each comes once, and the result is shorter than asked.
  EXPECT_THAT(IdsOf(DrawItems(items, 3)), testing::UnorderedElementsAre("Tree1", "Tree2"));
  EXPECT_EQ(DrawItem({}), nullptr);
}

TEST(OrderPoolMeta, GivesTheOrderOfTheClosestWeight) {
  TestGame game;
  auto content = TestContent();
  auto& orders = content.OrderPools[0].WeightedOrders;
  // The copy has the same weight, which makes a tie. It needs an id of its own, since `except`
  // tells orders apart by id.
  orders.push_back(orders[1]);
  orders.back().Id = "heavy too";
  auto pool = TestMetas(content)->Orders.Pools[0];

  auto closest = [&](double weight, std::set<std::string> except = {}) {
    auto order = pool->GetClosestOrNull(weight, except);
    return order ? order->Id : "";
  };
  EXPECT_EQ(closest(0.5), "light") << "Of two at the same distance the lighter one counts";
  EXPECT_EQ(closest(1, {"heavy"}), "heavy too");
  EXPECT_EQ(closest(1, {"heavy", "heavy too", "light"}), "");
  std::set<std::string> drawn;
  for (int i = 0; i < 50; ++i) drawn.insert(closest(1));
  // A set is sorted, so the order here is fixed. If both are equally likely, 50 draws miss one of
  // them about twice in 10^15 runs.
  EXPECT_THAT(drawn, ElementsAre("heavy", "heavy too"));
}

}  // namespace minigames::merge
