/*
 * Follows one item through the data logic with a scripted backend: outdated, refreshed while
 * another request comes in, and then failing to load. The steps build on each other, as the last
 * one needs the card that the second one put into the cache.
 */
#include "game/town/shop/detail/DetailDataLogic.h"

#include "engine/test/Await.h"
#include "engine/test/TestGame.h"
#include "game/network/test/ScriptedBackend.h"
#include "game/town/shop/categories/CategoriesDataLogic.h"

namespace town::shop {

TEST(ShopDetail, ACardOffersNothingWhileItIsOutdatedAndAFailedReadKeepsIt) {
  TestGame game;
  auto backend = New<network::ScriptedBackend>();
  auto signals = AddTo(game, New<ShopSignals>());
  auto cache = New<ShopItemCacheLogic>();
  auto categories = AddTo(game, New<CategoriesDataLogic>({signals, backend->Client(), cache}));
  auto getCached = [](auto&) {
    return std::vector<CardData>{{.Id = 7, .Status = CardStatus::CanBuy}, {.Id = 8, .Status = CardStatus::Placed}};
  };
  auto detail =
      AddTo(game, New<DetailDataLogic>({categories, getCached, signals->RefreshRequest, backend->Client(), cache}));
  std::vector<CardStatus> shown;
  // No category has been loaded yet, so both cards lose the status that the grid gave them but
  // stay in the list.
  for (auto& card : detail->GetCards({.ItemId = 7, .Category = ShopCategory::Tovnik})) shown.push_back(card.Status);
  EXPECT_EQ(shown, (std::vector{CardStatus::None, CardStatus::None})) << "One can swipe already";
  ShopCardOpenEvent bakery{.ItemId = 7};
  EXPECT_EQ(detail->GetCards(bakery).at(0).Status, CardStatus::None);

  backend->Answer("shop/items?shopItemIds=7",
                  R"([{"id": 7, "status": "OPENED", "currencyPrice": {"type": "COINS", "value": 150},
      "meta": {"type": "IMMOVABLE", "name": "Bakery", "assetKey": "bakery", "partnerCategory": "CHOMVEL"}}])");
  auto refresh = detail->Refresh(bakery);
  // This comes while the first fetch is under way. Its answer is therefore not counted as fresh,
  // and Refresh asks a second time.
  signals->RefreshRequest->Execute();
  Await(game, refresh);
  EXPECT_EQ(backend->CallsTo("shop/items?shopItemIds=7"), 2) << "The first answer was outdated when it came";
  EXPECT_EQ(detail->GetCards(bakery).at(0).Status, CardStatus::CanBuy);

  // The error has to be announced before the read that logs it.
  game.ExpectError("can't get item data for shop item 7");
  backend->Answer("shop/items?shopItemIds=7", "[]");
  // Without this the id would still be fresh from the earlier fetch, and Refresh would return
  // without asking the backend.
  signals->RefreshRequest->Execute();
  Await(game, detail->Refresh(bakery));
  EXPECT_TRUE(detail->IsDirty(bakery));
  // The empty answer left the cached card alone: its name is still there, and only the copy that
  // GetCards returns has lost its status.
  EXPECT_EQ(detail->GetCards(bakery).at(0).Name, "Bakery");
  EXPECT_EQ(detail->GetCards(bakery).at(0).Status, CardStatus::None);
}

}  // namespace town::shop
