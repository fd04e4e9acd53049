/*
 * Plays a client of the shop against a fresh TestBackend in each test. A test sends requests, or
 * puts the player into a state with Change, and then compares the replies and the State. Time is
 * the backend's Now, which the tests move by hand, so that payments settle or age without waiting.
 * StatusInShop, PayPoints and TryOrder wrap the requests that several tests share.
 */
#include "engine/files/File.h"
#include "engine/files/GameFolder.h"
#include "standins/backend/test/TestBackend.h"

namespace standins::backend {

namespace {

constexpr int DogId = 313, LighthouseId = 110, ConvertibleId = 410, CoinPackId = 504;

std::string StatusInShop(TestBackend& backend, int id) {
  return backend.Get(fmt::format("v2/shop/items?shopItemIds={}", id)).at(0)["status"];
}

// Tells how it ends.
std::string PayPoints(TestBackend& backend, const char* requestId, int id) {
  Json intent = backend.Post("v2/shop/items/purchase-intent", {{"requestId", requestId}, {"shopItemId", id}});
  // A payment isn't settled at once, so the clock moves on before the status is asked; without
  // this a paid one would still be IN_PROGRESS.
  backend.Now += std::chrono::seconds(2);
  return backend.Get(
      fmt::format("v2/shop/items/purchase-intent/{}/status", std::string(intent["transactionId"])))["status"];
}

std::string TryOrder(TestBackend& backend, const Json& order) {
  return backend.Send(HttpMethod::Post, "v2/shop/items/purchase", order).Response.Body;
}

}  // namespace

TEST(BackendShop, EveryOfferIsInOneCategoryBesideThePinned) {
  TestBackend backend;
  std::multiset<int> ids;
  Json preview = backend.Get("v2/shop/categories/preview");
  for (auto& section : preview["categories"]) {
    std::string name = section["category"];
    Json category = backend.Get("v2/shop/categories/" + name + "/items");
    EXPECT_EQ(section["shopItems"].at(0), category["shopItems"].at(0)) << name;
    // The pinned offers stand in PROMO beside their own category, so counting them here would make
    // their ids look doubled.
    if (name == "PROMO") continue;
    for (auto& offer : category["shopItems"]) ids.insert(int(offer["id"]));
  }
  EXPECT_GT(ids.size(), 120u);
  // The multiset keeps equal ids, and keeps them next to each other, so one look at the neighbours
  // finds a double.
  EXPECT_EQ(std::ranges::adjacent_find(ids), ids.end());
}

TEST(BackendShop, AThingIsOnTheMapOnceAndCanBeBoughtAgainWhenSold) {
  TestBackend backend;
  Json order = {{"type", "PERSON"}, {"shopItemId", DogId}};
  Json dog = backend.Post("v2/shop/items/purchase", order);
  EXPECT_EQ(StatusInShop(backend, DogId), "PLACED");
  EXPECT_THAT(TryOrder(backend, order), testing::HasSubstr("placed-already"));
  backend.Send(HttpMethod::Delete, fmt::format("v1/map/items/{}/sale", int(dog["id"])));
  EXPECT_EQ(StatusInShop(backend, DogId), "OPENED");
}

TEST(BackendShop, EachVideoThatCanBeFramedIsOnACardAsItsFileSays) {
  TestBackend backend;
  Json videos = ParseJson(backend.SendAs("", HttpMethod::Get, "Solvarn/Video/Prod/catalog.json").Response.Body);
  Json framed = ParseJson(ReadFile(GameFolder() / "standins/backend/data/VideoOffsets.json"));
  std::set<std::string> listed, offered;
  for (auto& name : videos["buildings"]) listed.insert("buildings/" + std::string(name));
  Json category = backend.Get("v2/shop/categories/GLINTRA_POINTS/items");
  for (auto& offer : category["shopItems"]) {
    if (!offer["appearance"].contains("videoOffset")) continue;
    std::string key = offer["meta"]["assetKey"];
    offered.insert(key);
    if (framed.contains(key)) EXPECT_EQ(offer["appearance"]["videoOffset"], framed[key]) << key;
  }
  EXPECT_THAT(listed, testing::Contains("buildings/lighthouse"));
  EXPECT_EQ(listed, offered);
}

TEST(BackendShop, ALockedItemOpensWithItsService) {
  TestBackend backend;
  EXPECT_THAT(TryOrder(backend, {{"type", "VEHICLE"}, {"shopItemId", ConvertibleId}}),
              testing::HasSubstr("not-offered"));
  backend.Change({{"Purchases", {{"UsedServices", {"FUVANTA"}}}}});
  EXPECT_EQ(StatusInShop(backend, ConvertibleId), "OPENED");
}

TEST(BackendShop, PointsArePaidOnceAndBeforePlacing) {
  TestBackend backend;
  // The cell is y * 32 + x, so 2 * 32 + 2 = 66 is the one at (2, 2).
  Json order = {{"type", "IMMOVABLE"}, {"shopItemId", LighthouseId}, {"districtId", 1}, {"startedCell", 2 * 32 + 2}};
  EXPECT_THAT(TryOrder(backend, order), testing::HasSubstr("not-paid"));
  EXPECT_EQ(PayPoints(backend, "too poor", LighthouseId), "FAILED");

  backend.Change({{"Wallet", {{"Points", 200}}}});
  EXPECT_EQ(PayPoints(backend, "first", LighthouseId), "COMPLETED");
  // The same request id again gets the first answer and pays nothing more; a new id for what is
  // paid already is declined.
  EXPECT_EQ(PayPoints(backend, "first", LighthouseId), "COMPLETED");
  EXPECT_EQ(PayPoints(backend, "second", LighthouseId), "FAILED");
  EXPECT_EQ(StatusInShop(backend, LighthouseId), "OPENED");
  backend.Post("v2/shop/items/purchase", order);
  // 200 - 60 = 140: the points were taken once, and placing took none.
  EXPECT_EQ(backend.State()["Wallet"]["Points"], 140);
}

TEST(BackendShop, EachOfTwoEqualPresentsCanBePlacedForFreeBesideOneThatWasBought) {
  TestBackend backend;
  Json order = {{"type", "PERSON"}, {"shopItemId", DogId}};
  backend.Post("v2/shop/items/purchase", order);
  int coins = backend.State()["Wallet"]["Coins"];
  std::vector<std::string> dogs(2, "characters/dog");
  backend.Change({{"Purchases", {{"Gifts", dogs}, {"Unplaced", dogs}}}});
  for (int i = 0; i < 2; ++i) {
    Json offer = backend.Get(fmt::format("v2/shop/items?shopItemIds={}", DogId)).at(0);
    EXPECT_EQ(offer["status"], "OPENED");
    EXPECT_EQ(offer["currencyPrice"]["value"], 0);
    backend.Post("v2/shop/items/purchase", order);
  }
  EXPECT_EQ(StatusInShop(backend, DogId), "PLACED");
  EXPECT_EQ(backend.State()["Wallet"]["Coins"], coins);

  std::multiset<int> refunds;
  for (auto& item : backend.Get("v1/map/items")) {
    // The list was fetched before the first sale, so selling inside the loop doesn't change what
    // it walks over.
    if (item["shopItemId"] != DogId) continue;
    refunds.insert(int(item["refund"]["value"]));
    backend.Send(HttpMethod::Delete, fmt::format("v1/map/items/{}/sale", int(item["id"])));
    coins += int(item["refund"]["value"]);
    EXPECT_EQ(backend.State()["Wallet"]["Coins"], coins);
  }
  // The two presents bring 5 each and the bought dog 60, in whatever order the map lists them.
  EXPECT_EQ(refunds, (std::multiset{5, 5, 60}));
}

TEST(BackendShop, WhatWaitsForItsPlaceComesFirst) {
  TestBackend backend;
  backend.Change({{"Purchases", {{"Gifts", {"characters/dog"}}, {"Unplaced", {"characters/dog"}}}}});
  EXPECT_EQ(backend.Get("v2/shop/categories/TOVNIK/items")["shopItems"].at(0)["id"], DogId);
  EXPECT_EQ(backend.Get("v2/shop/categories/preview")["categories"].at(1)["shopItems"].at(0)["id"], DogId);
}

TEST(BackendShop, APackIsGrantedOncePerRequestAndSettlesAfterAWhile) {
  TestBackend backend;
  backend.Change({{"Wallet", {{"Points", 100}, {"Coins", 0}}}});
  // Two different ids make two packs: 2 * 300 = 600 coins for 2 * 15 = 30 of the 100 points.
  // Unlike the lighthouse, a pack can be bought again.
  for (auto request : {"first", "first", "second"}) PayPoints(backend, request, CoinPackId);
  EXPECT_EQ(backend.State()["Wallet"]["Coins"], 600);
  EXPECT_EQ(backend.State()["Wallet"]["Points"], 70);

  backend.Post("v2/shop/items/purchase-intent", {{"requestId", "third"}, {"shopItemId", CoinPackId}});
  // The repeated request took no number, so the third id has transaction 3, and no time has passed
  // for it yet.
  EXPECT_EQ(backend.Get("v2/shop/items/purchase-intent/3/status")["status"], "IN_PROGRESS");
  // Now the payment begins an hour in the future. It has to count as settled, or the client would
  // wait until the clock catches up.
  backend.Now -= std::chrono::hours(1);
  EXPECT_EQ(backend.Get("v2/shop/items/purchase-intent/3/status")["status"], "COMPLETED") << "The clock was put back";
}

TEST(BackendShop, PaymentsAreForgottenAfterADay) {
  TestBackend backend;
  PayPoints(backend, "first", CoinPackId);
  // With the two seconds from PayPoints, the first payment is over 25 hours old when the second
  // begins, so one of the two entries is left.
  backend.Now += std::chrono::hours(25);
  PayPoints(backend, "second", CoinPackId);
  EXPECT_EQ(backend.State()["Purchases"]["Payments"].size(), 1);
  EXPECT_EQ(backend.Get("v2/shop/items/purchase-intent/2/status")["status"], "FAILED");
}

}  // namespace standins::backend
