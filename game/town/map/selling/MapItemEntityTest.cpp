/*
 * Drives the item card through a test game, a test UI and a scripted backend: items are clicked,
 * buttons are tapped by name, and the tests look at sales, refunds, analytics, shown widgets and
 * input locks. The fixture merely counts what is asked of Sell; a test fires Sold itself when the
 * sale is to succeed.
 */
#include "game/town/map/selling/MapItemEntity.h"

#include <gmock/gmock.h>

#include "engine/assets/Assets.h"
#include "game/analytics/test/RecordedAnalytics.h"
#include "game/core/ext/TransformExtensions.h"
#include "game/network/test/ScriptedBackend.h"
#include "game/town/ui/test/TestUi.h"

namespace town::map {

namespace {

using testing::ElementsAre;

// Holds two items: the Bakery, which can be sold for 30 fish, and the Cat, a person without a
// refund or leave to be sold.
struct ItemCard : testing::Test {
  ItemCard() {
    Ui.ShowHud();
    auto offers = R"([
      {"id": 1, "meta": {"type": "IMMOVABLE", "name": "Bakery", "assetKey": "a"}, "glintraPointsPrice": 1,
       "labels": ["experience_5"]},
      {"id": 2, "meta": {"type": "PERSON", "name": "Cat", "assetKey": "b"}, "glintraPointsPrice": 1}])";
    // Both queries get the same list of two offers, so the right one has to be found by its id.
    for (auto query : {"shopItemIds=1", "shopItemIds=2"}) Backend->Answer(query, offers);
    Bakery->ShopItemId = 1;
    Bakery->Meta = New<data::ImmovableMeta>();
    Bakery->Meta->CanBeSold = true;
    Bakery->Refund = {30, data::GameCurrencyType::FISH};
    Cat->ShopItemId = 2;
    Cat->Meta = New<data::PersonMeta>();

    auto effects = New<Command<RewardFxSceneEvent>>();
    auto received = New<Command<RewardReceivedEvent>>();
    // Each flight ends as soon as it begins, so a refund is in Fish without any waiting.
    AddTo(Game, effects->Subscribe([](const RewardFxSceneEvent& effect) { effect.OnComplete(); }));
    AddTo(Game, received->Subscribe([this](const RewardReceivedEvent& event) { Fish += event.Rewards.at("Fish"); }));
    AddTo(Game, Sell->Subscribe([this] { ++Sales; }));
    AddTo(Game, New<MapItemEntity>({
                    .ViewTemplate = Ui.Config->MapItemUiTemplate,
                    .UiCommon = Ui.Root,
                    .SetInputLocked = Ui.SetInputLocked,
                    .SetupCard =
                        [this](auto&, const shop::CardData& card, auto) {
                          Filled.push_back(card.Name);
                          Promised += card.Experience;
                        },
                    .NetworkClient = Backend->Client(),
                    .ShopItemCache = New<shop::ShopItemCacheLogic>(),
                    .MapItemClick = Click,
                    .SellMapItem = Sell,
                    .MoveMapItem = New<Command<Ref<data::MapItem>>>(),
                    .MapItemSold = Sold,
                    .IsAwaitConfirm = New<Property<bool>>(false),
                    .RewardsConfig = The<Assets>().Load<RewardsConfig>("config/town/RewardsConfig"),
                    .PlayRewardFx = effects,
                    .RewardReceived = received,
                    .Analytics = Analytics,
                    .PlaySound = Ui.PlaySound,
                }));
  }

  void Open(const Ref<data::MapItem>& item) {
    Click->Execute(item);
    Ui.Settle();
  }

  Transform& Part(const std::string& name) {
    return *FindChildInHierarchy(*Ui.Root->WidgetMountPoint()->Find("MapItem"), name);
  }

  // The half second gives the question time to move before the next tap.
  void Tap(const std::string& name) {
    Ui.Tap(Part(name));
    Game.Run(0.5f);
  }

  // Stands before Ui, which is built from it: fields are made in this order and destroyed in
  // reverse.
  TestGame Game;
  TestUi Ui{Game};
  Ref<network::ScriptedBackend> Backend = New<network::ScriptedBackend>();
  Ref<analytics::RecordedAnalytics> Analytics = New<analytics::RecordedAnalytics>();
  Ref<data::MapItem> Bakery = New<data::ImmovableMapItem>(), Cat = New<data::PersonMapItem>();
  Ref<Command<Ref<data::MapItem>>> Click = New<Command<Ref<data::MapItem>>>(),
                                   Sell = New<Command<Ref<data::MapItem>>>();
  Ref<Command<>> Sold = New<Command<>>();
  std::vector<std::string> Filled;
  int Sales = 0, Fish = 0, Promised = 0;
};

}  // namespace

TEST_F(ItemCard, TheRefundComesOnlyWithTheSale) {
  Open(Bakery);
  // The first Bin opens the question, the second closes it, the third opens it again, and Sell
  // confirms. Hence the events below: clicked, exit, clicked, approved.
  for (auto button : {"Bin", "Bin", "Bin", "Sell"}) Tap(button);
  EXPECT_EQ(Sales, 1);
  EXPECT_EQ(Fish, 0);
  EXPECT_THAT(Analytics->Names(), ElementsAre("map_item_clicked", "map_item_sell_clicked", "map_item_sell_exit",
                                              "map_item_sell_clicked", "map_item_sell_approved"));

  // The card is still open, so the end of the sale steps back from it to the HUD.
  Sold->Execute();
  Ui.Settle();
  EXPECT_EQ(Fish, 30);
  EXPECT_EQ(Ui.Shown(), UiWidgetIds::HudWidgets());
}

TEST_F(ItemCard, ASaleThatEndsAfterTheCardHasGoneTakesNoStepBackAndNoneLeadsToThatCard) {
  Open(Bakery);
  for (auto button : {"Bin", "Sell"}) Tap(button);
  // Another route takes the card away while the sale is pending, so OnSold must not step back from
  // the new place.
  Ui.Root->Route({{UiWidgetIds::Background}});
  Sold->Execute();
  Ui.Settle();
  EXPECT_EQ(Fish, 30);
  EXPECT_THAT(Ui.Shown(), ElementsAre(UiWidgetIds::Background));
  // The sold item's card has been dropped from the way back, so this step leads straight to the
  // HUD.
  Ui.Root->Undo();
  Ui.Settle();
  EXPECT_EQ(Ui.Shown(), UiWidgetIds::HudWidgets());
}

TEST_F(ItemCard, ALateAnswerIsKeptButDoesNotFillTheNextItemsCard) {
  // Answers are held back, so the Bakery's request is still open when the Cat's card is shown.
  Game.HoldOutsideWork();
  Open(Bakery);
  Ui.ShowHud();
  Open(Cat);
  // The Cat's data hasn't come either, so the placeholder stands in for its card. The buttons
  // depend on the item alone and are already set.
  EXPECT_TRUE(Part("Placeholder").Owner().IsActive());
  EXPECT_FALSE(Part("Move").Owner().IsActive());
  EXPECT_FALSE(Part("Bin").Owner().IsActive());
  Game.ReleaseOutsideWork();
  Game.Run(0.1f);
  // The Bakery's answer has come too, but the Cat is selected by then, so only the Cat's card is
  // filled.
  EXPECT_THAT(Filled, ElementsAre("Cat"));

  Ui.ShowHud();
  Open(Bakery);
  EXPECT_THAT(Filled, ElementsAre("Cat", "Bakery"));
  // The late answer went into the cache, which is why the Bakery's second opening needs no new
  // request.
  EXPECT_EQ(Backend->CallsTo("shopItemIds=1"), 1);
  EXPECT_EQ(Promised, 0) << "Its experience came with the purchase";
}

TEST_F(ItemCard, BeingHiddenWhileTheQuestionMovesLeavesNoLock) {
  Open(Bakery);
  // Tapped through Ui, without the half second of Tap, so the question is still moving and holds
  // its input lock.
  Ui.Tap(Part("Bin"));
  EXPECT_EQ(Ui.OpenLocks(), 1);
  // The sheet goes in the middle of the move; its Disable resets the question, and the lock has to
  // be released with it.
  Ui.Root->Undo();
  Ui.Root->Route(RouteState::Empty());
  Ui.Settle();
  EXPECT_EQ(Ui.OpenLocks(), 0);
  EXPECT_FALSE(Part("Question").Owner().IsActive());
}

}  // namespace town::map
