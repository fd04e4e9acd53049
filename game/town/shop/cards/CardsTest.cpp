/*
 * Checks the way of a shop item from the backend's JSON to a filled card: the conversion and its
 * refusals, the reuse of one view for several items, and the loading of pictures over a failing
 * connection. Items come from Offer, which patches a base item, and CardOf turns them into cards.
 */
#include <gmock/gmock.h>

#include "engine/assets/Assets.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/Image.h"
#include "engine/draw/Sprite.h"
#include "engine/files/File.h"
#include "engine/files/GameFolder.h"
#include "engine/scene/Instantiate.h"
#include "engine/test/Await.h"
#include "engine/test/ServedCatalog.h"
#include "engine/text/Text.h"
#include "game/content/CatalogLoader.h"
#include "game/content/KeyedAssetLoader.h"
#include "game/town/shop/cards/CardDetailUIView.h"
#include "game/town/shop/cards/CardSetupLogic.h"
#include "game/town/shop/cards/ShopAssetsLoadLogic.h"
#include "game/town/shop/cards/ShoppingExtensions.h"

namespace town::shop {

namespace {

// A bakery for 150 coins, but for these changes.
data::ShopItemData Offer(std::string_view changes = "{}") {
  Json offer = ParseJson(R"({"id": 7, "status": "OPENED", "currencyPrice": {"type": "COINS", "value": 150},
      "meta": {"type": "IMMOVABLE", "name": "Bakery", "assetKey": "bakery", "partnerCategory": "CHOMVEL"}})");
  // A merge patch goes into nested objects, so a new price value keeps the type COINS. A null
  // removes its key, and an array replaces the former one as a whole.
  offer.merge_patch(ParseJson(changes));
  return FromJsonText<data::ShopItemData>(ToText(offer));
}

// A refused item makes value() throw, so the test of refusals calls TryConvertOrLog itself.
CardData CardOf(std::string_view changes = "{}") { return ShoppingExtensions::TryConvertOrLog(Offer(changes)).value(); }

}  // namespace

TEST(ShopCards, PriceAndStatusDecideWhetherAnItemIsStillToBePaid) {
  TestGame game;
  EXPECT_EQ(CardOf().Status, CardStatus::CanBuy);
  EXPECT_EQ(CardOf(R"({"currencyPrice": {"value": 0}})").Status, CardStatus::Opened);
  // The base item's 150 coins are still there, but the glintra price goes first, and a card priced
  // in glintra counts as opened whatever it costs.
  EXPECT_EQ(CardOf(R"({"glintraPointsPrice": 2.5})").Status, CardStatus::Opened);
  EXPECT_EQ(CardOf(R"({"glintraPointsPrice": 2.5})").Price, 2.5);
  EXPECT_EQ(CardOf(R"({"status": "LOCKED"})").Status, CardStatus::Locked);
  EXPECT_EQ(CardOf().Partner, CardPartner::Gobbla);
}

TEST(ShopCards, LabelsTellTheKindAndWhatAnItemBrings) {
  TestGame game;
  // "large" comes after "S" and wins. 20 percent gives 20 / 25 = 0.8, then 50 gives 2, which is
  // cut to 1. The blank before the 9 is skipped, while "9x" is no number and leaves the 9
  // standing.
  auto labels =
      R"({"labels": ["S", "large", "district_progress_20", "district_progress_50", "experience_ 9", "experience_9x"]})";
  CardData card = CardOf(labels);
  EXPECT_EQ(card.CardType, CardType::LargeDecor);
  EXPECT_EQ(card.DisplayedDistrictProgress, 1);
  EXPECT_EQ(card.Experience, 9);
  // Here the first label counts, not the last, and it is measured against 100: 20 / 100 = 0.2.
  EXPECT_FLOAT_EQ(ShoppingExtensions::GetDistrictProgress(Offer(labels)), 0.2f);
  EXPECT_EQ(CardOf(R"({"meta": {"type": "VEHICLE"}})").CardType, CardType::Vehicle);
}

TEST(ShopCards, AnItemThatCannotBeShownIsRefusedWithItsReason) {
  TestGame game;
  // The cases break one thing at a time, as the conversion stops at the first reason it finds. A
  // key of a single blank counts as missing.
  for (auto [changes, reason] : {std::pair{R"({"meta": null})", "meta or loot pack is null"},
                                 {R"({"meta": {"assetKey": " "}})", "asset key is null"},
                                 {R"({"currencyPrice": {"type": "NONE"}})", "can't get currency and amount"},
                                 {R"({"meta": {"name": ""}})", "name is null"}}) {
    EXPECT_FALSE(ShoppingExtensions::TryConvertOrLog(Offer(changes)));
    // ElementsAre with one matcher also demands that there be no second error.
    EXPECT_THAT(game.TakeErrors(), testing::ElementsAre(testing::HasSubstr(reason)));
  }
}

TEST(ShopCards, ARefilledCardKeepsNothingOfTheItemBefore) {
  TestGame game;
  auto config = New<CardsConfig>();
  config->Partners = New<PartnersConfig>();
  // Holding the sources by key lets the test finish the loads in an order of its own choosing.
  std::map<std::string, CompletionSource<Ref<Sprite>>> loads;
  std::vector<std::string> clicked;
  auto cards = AddTo(
      game, New<CardSetupLogic>({
                .Config = config,
                .TryLoadSprite = [&](std::string key) { return loads[key].GetTask(); },
                .ShopCardClicked = [&](const ShopCardClickEvent& click) { clicked.push_back(click.CardData.AssetKey); },
            }));
  auto view = Instantiate(The<Assets>().Load<CardDetailUIView>("town/shop/DetailCard"));
  auto part = [&](std::string_view path) -> SceneObject& { return view->GetTransform().Find(path)->Owner(); };

  cards->FillCardView({.CardUiView = view, .CardData = CardOf(R"({"labels": ["experience_5"]})")});
  EXPECT_TRUE(part("About/Gains/Experience").IsActive());
  cards->FillCardView({.CardUiView = view, .CardData = CardOf(R"({"meta": {"assetKey": "cinema"}})")});
  EXPECT_FALSE(part("About/Gains/Experience").IsActive());

  auto cinema = The<Assets>().Load<Sprite>("popcorn");
  // at() throws for a key that the card has not asked for, so this also checks how the key is
  // built from the item's. The picture of the former item arrives last, and must not replace the
  // one on show.
  loads.at("shop/cinema").Complete(cinema);
  loads.at("shop/bakery").Complete(The<Assets>().Load<Sprite>("bread"));
  EXPECT_EQ(part("Picture").GetComponent<Image>()->GetSprite(), cinema);
  view->Owner().GetComponent<Button>()->Click();
  EXPECT_THAT(clicked, testing::ElementsAre("cinema"));
}

TEST(ShopCards, APictureThatGotLostIsFetchedUntilItComes) {
  TestGame game;
  auto servers = New<FakeTransport>();
  ServedCatalog catalog("shop");
  catalog.Put("shop/bakery.png", ReadFile(GameFolder() / "assets/sprites/plaque.png"));
  auto catalogs = AddTo(game, New<content::CatalogLoader>());
  Await(game, catalogs->LoadCatalog(catalog.Publish(*servers)));
  auto pictures = AddTo(game, New<ShopAssetsLoadLogic>({.AssetLoader = AddTo(game, New<content::KeyedAssetLoader>())}));

  // From here on requests for the picture fail, so the task below has to stay open.
  servers->On("bakery.png", [](HttpLine& line) { line.Fail("cut"); });
  auto picture = pictures->TryLoadSprite("shop/bakery");
  // As the rows of missions do, each time they are shown.
  for (int i = 0; i < 20; ++i) {
    pictures->TryLoadSprite("shop/bakery");
    game.Run(0.5f);
  }
  EXPECT_FALSE(picture.IsDone());
  int asked = servers->Count("bakery.png");
  game.Run(20);
  // 21 calls have been made by now. Had all of them gone on asking, the 20 seconds would bring far
  // more requests; the latest asks on behalf of the others.
  EXPECT_LT(servers->Count("bakery.png") - asked, 12);
  catalog.Publish(*servers);
  pictures->TryLoadSprite("shop/bakery");
  game.Run(0.5f);
  // The task of the very first call completes although a later call fetched the picture, because
  // calls for one key share a source until it is done.
  EXPECT_TRUE(picture.IsDone()) << "Somebody has looked again";

  // A key that the catalog lacks ends the wait with null and an error, where a lost connection
  // would go on being tried.
  EXPECT_FALSE(Await(game, pictures->TryLoadSprite("shop/withdrawn")));
  EXPECT_THAT(game.TakeErrors(), testing::ElementsAre(testing::HasSubstr("shop/withdrawn")));
}

}  // namespace town::shop
