/*
 * Changes the choice step by step and compares the recorded events, both their names and what they
 * carry.
 */
#include "game/town/shop/filters/ShopFilterAnalytics.h"

#include "engine/test/TestGame.h"
#include "game/analytics/test/RecordedAnalytics.h"

namespace town::shop {

TEST(ShopFilterAnalytics, ReportsChangesButNotWhatWasChosenBefore) {
  TestGame game;
  auto reports = New<analytics::RecordedAnalytics>();
  // Chosen before the logic exists, so it must not be among the names checked at the end.
  auto chosen = New<Property<MetaFilterSort>>(MetaFilterSort{.Filter = MetaFilter::Park});
  auto logic = New<ShopFilterAnalytics>({.LegacyAnalytics = reports, .FilterSorting = chosen});

  chosen->Set({.Filter = MetaFilter::Decor | MetaFilter::Vehicle});
  EXPECT_EQ(reports->Last(), R"({"filters":{"Decor":true,"Park":false,"Large":false,"Medium":false,"Small":false,)"
                             R"("Character":false,"Vehicle":true},"options":"None"})");
  // No filter is left but an order is, so this still has to be an apply and not a clear.
  chosen->Set({.Sort = MetaSort::Cheap});
  EXPECT_THAT(reports->Last(), testing::EndsWith(R"("Vehicle":false},"options":"Cheap"})"));
  chosen->Set({});

  EXPECT_THAT(reports->Names(), testing::ElementsAre("shop_filter_apply", "shop_filter_apply", "shop_filter_clear"));
  // The clear event carries nothing, unlike the two before it.
  EXPECT_EQ(reports->Last(), "");
}

}  // namespace town::shop
