/*
 * Checks which reports the shop's analytics sends, and in which order, by firing the shop's
 * signals and the back button by hand. The fixture joins real resource and category logics to a
 * scripted backend and a recorder of reports. Each test then compares the names recorded so far,
 * or the fields of the last report, with what is expected.
 */
#include "game/town/shop/analytics/ShopAnalyticsLogic.h"

#include <gmock/gmock.h>

#include "engine/test/TestGame.h"
#include "game/analytics/test/RecordedAnalytics.h"
#include "game/network/test/ScriptedBackend.h"
#include "game/town/resources/UserResourcesLogic.h"
#include "game/town/shop/categories/CategoriesDataLogic.h"

namespace town::shop {
namespace {

using testing::ElementsAre;

class ShopAnalytics : public testing::Test {
 protected:
  ShopAnalytics() {
    using enum data::RewardType;
    // Each resource has a known amount before the analytics is created.
    for (auto type : {Coins, Fish, Birds, GlintraPoints}) Resources->Set(type, 5);
    AddTo(Game, New<ShopAnalyticsLogic>({Reports->GetTallyx(), Signals, Resources, Categories, BackButton}));
  }

  Json Last() const { return ParseJson(Reports->Last()); }

  // The order of these members matters: they are initialized from top to bottom, and Resources and
  // Categories already use Game, Backend and Signals.
  TestGame Game;
  Ref<network::ScriptedBackend> Backend = New<network::ScriptedBackend>();
  Ref<analytics::RecordedAnalytics> Reports = New<analytics::RecordedAnalytics>();
  Ref<Command<BackButtonClickedEvent>> BackButton = New<Command<BackButtonClickedEvent>>();
  Ref<ShopSignals> Signals = AddTo(Game, New<ShopSignals>());
  Ref<UserResourcesLogic> Resources =
      AddTo(Game, New<UserResourcesLogic>(New<UserResourcesRequestFactory>(Backend->Client())));
  Ref<CategoriesDataLogic> Categories =
      AddTo(Game, New<CategoriesDataLogic>({Signals, Backend->Client(), New<ShopItemCacheLogic>()}));
};

TEST_F(ShopAnalytics, ACategoryIsReportedAsShownWhenItsDataIsThere) {
  Backend->Answer("TOVNIK/items", R"({"category": "TOVNIK", "shopItems": []})");
  Signals->OpenCategory->Execute({ShopCategory::Tovnik}, true);
  // Opening reports the click at once, while the report of the category being shown waits for the
  // data that is fetched below.
  EXPECT_THAT(Reports->Names(), ElementsAre("Shop.Page.Main.Clicked"));
  Categories->RefreshCategory(ShopCategory::Tovnik);
  // Lets game time pass, so that the scripted answer can arrive.
  Game.Run(0.2f);
  EXPECT_THAT(Reports->Names(), ElementsAre("Shop.Page.Main.Clicked", "Shop.Page.Category.Showed"));
  EXPECT_EQ(Last()["items"], 0);
}

TEST_F(ShopAnalytics, AShownCardTellsOfItsClickOnlyIfItWasTheOneClicked) {
  CardData district{.Id = 1, .Meta = New<data::DistrictMeta>()}, pack{.Id = 2};
  Signals->CardClicked->Execute({.CardData = district, .CardIndex = 3, .CardSize = CardUiView::Size::Large});
  Signals->CardShown->Execute({district});
  EXPECT_EQ(Last()["type"], "DISTRICT");
  EXPECT_EQ(Last()["object_pos"], 3);
  // This card's Id is 2 and the clicked one's is 1, so the click's size and position 3 must not
  // leak into its report: -1 stands for no position.
  Signals->CardShown->Execute({pack});
  EXPECT_EQ(Last()["type"], "None");
  EXPECT_EQ(Last()["object_size"], "None");
  EXPECT_EQ(Last()["object_pos"], -1);
}

TEST_F(ShopAnalytics, OnlyThePlayersLeavingOfAShopScreenIsAnExit) {
  BackButton->Execute({BackButtonType::Cross, {{"Missions"}}});
  Signals->UiUndo->Execute({ShopNavigationSource::ShopDashboard, 1, false});
  BackButton->Execute({BackButtonType::Arrow, {{"Backplate", "ShopCategories"}}});
  Signals->CurrentCard = CardData{.Id = 1};
  Signals->UiUndo->Execute({ShopNavigationSource::ShopCard});
  // Four events give two reports. The last event leaves ShopCard while CurrentCard is set, and is
  // reported for an item and not for a page.
  EXPECT_THAT(Reports->Names(), ElementsAre("Shop.Page.ExitButton.Clicked", "Shop.Item.ExitButton.Clicked"));
}

}  // namespace
}  // namespace town::shop
