/*
 * Tests the map in two ways: through requests to a TestBackend, and by calling the checks of
 * Town.h directly. GiveSmallTown sets up a known town, on whose ids the paths and orders rely;
 * DecorOrder and DistrictOrder make the bodies of purchases. The last tests hold the data against
 * the rules: the prepared towns against CheckSpot and CheckCells, the catalogue against the
 * folders of made models.
 */
#include "standins/backend/town/Town.h"

#include "engine/files/GameFolder.h"
#include "standins/backend/test/TestBackend.h"

namespace standins::backend {

namespace {

constexpr int MeadowsId = 1, CentreId = 2;
constexpr auto PurchasePath = "v2/shop/items/purchase";

const RuleBook& TownRules() {
  static RuleBook rules(GameFolder() / "standins/backend/data", "en");
  return rules;
}

int64_t IdOf(std::string_view model) { return TownRules().Get<Catalogue>().OfModel(model).Id; }

// The backend takes a cell as one number, in rows of 32: (20, 3) becomes 3 * 32 + 20 = 116.
Json DecorOrder(std::string_view model, int64_t districtId, IntVec2 cell) {
  return {{"type", "IMMOVABLE"},
          {"shopItemId", IdOf(model)},
          {"districtId", districtId},
          {"startedCell", cell.y * 32 + cell.x}};
}

Json DistrictOrder(int64_t shopItemId, IntVec2 spot) {
  return {{"type", "DISTRICT"}, {"shopItemId", shopItemId}, {"placedCoordinate", {{"x", spot.x}, {"y", spot.y}}}};
}

// The centre is 1, the meadows are 2, the cottage in the centre is 3 and the taxi 4.
void GiveSmallTown(TestBackend& backend) {
  backend.Change(ParseJson(R"({
    "Wallet": {"Coins": 1000},
    "Town": {
      "Districts": [
        {"Item": "districts/centre", "Decors": [{"Item": "buildings/cottage", "At": [2, 2]}]},
        {"Item": "districts/meadows", "At": [1, 0]}
      ],
      "Roamers": [{"Item": "vehicles/taxi"}]
    }
  })"));
  // The town above leaves out its ids. This first look at the map has them given, before a test
  // names one or compares states.
  backend.Get("v1/map/items");
}

std::vector<int> Completions(TestBackend& backend) {
  std::vector<int> percents;
  for (auto& district : backend.Get("v1/map/districts/construction-completions")) {
    percents.push_back(district["progress"]["current"]);
  }
  return percents;
}

}  // namespace

TEST(BackendTown, WhoHasHadAllThatCoinsBuyCanBuyItsBuildingsAgain) {
  TestBackend backend;
  GiveSmallTown(backend);
  auto statusOf = [&](std::string_view model) {
    return std::string(backend.Get(fmt::format("v2/shop/items?shopItemIds={}", IdOf(model))).at(0)["status"]);
  };
  backend.Post("v2/shop/items/purchase", DecorOrder("buildings/well", 1, {8, 2}));
  EXPECT_EQ(statusOf("buildings/well"), "PLACED");

  Json sold = Json::array();
  for (auto& item : TownRules().Get<Catalogue>().Items) {
    // The well is on the map and needs no entry: what stands there counts as had, like what was
    // sold.
    if (item.Price.Coins > 0 && item.Model.Key != "buildings/well") sold.push_back(item.Model.Key);
  }
  backend.Change({{"Wallet", {{"Birds", 100}}}, {"Purchases", {{"Sold", sold}}}});
  backend.Post("v2/shop/items/purchase", DecorOrder("buildings/mushroom-house", 1, {2, 8}));
  EXPECT_EQ(statusOf("buildings/mushroom-house"), "PLACED") << "there is more for birds";
  EXPECT_EQ(statusOf("vehicles/taxi"), "PLACED") << "the streets would be full of them";

  // Read after the mushroom house is bought, so that the differences below come from the second
  // well alone.
  int experience = backend.State()["Career"]["Experience"], coins = backend.State()["Wallet"]["Coins"];
  backend.Post("v2/shop/items/purchase", DecorOrder("buildings/well", 1, {10, 2}));
  // The first well costs 40, and the second as much more: 40 + 40 = 80.
  EXPECT_EQ(backend.State()["Wallet"]["Coins"], coins - 80) << "the second costs twice as much";
  EXPECT_EQ(backend.State()["Career"]["Experience"], experience);
}

TEST(BackendTown, APurchaseCostsAndBringsWhatWasOfferedAndASalePaysItsRefund) {
  TestBackend backend;
  GiveSmallTown(backend);
  // An unknown id, here 9999, must not spoil the reply for the one beside it.
  Json offer = backend.Get(fmt::format("v2/shop/items?shopItemIds={},9999", IdOf("buildings/bakery"))).at(0);
  EXPECT_EQ(offer["meta"]["name"], "Bakery");

  Json bakery = backend.Post(PurchasePath, DecorOrder("buildings/bakery", 1, {20, 3}));
  int coins = 1000 - int(offer["currencyPrice"]["value"]);
  EXPECT_EQ(backend.State()["Wallet"]["Coins"], coins);
  EXPECT_EQ(backend.State()["Career"]["Experience"], bakery["experience"]);
  EXPECT_EQ(offer["labels"][1], fmt::format("experience_{}", int(bakery["experience"])));

  backend.Restart();
  EXPECT_EQ(backend.Get("v1/map/items")[2], bakery);

  auto sale = fmt::format("v1/map/items/{}/sale", int(bakery["id"]));
  EXPECT_EQ(backend.Send(HttpMethod::Delete, sale).Response.Status, 200);
  EXPECT_EQ(backend.Send(HttpMethod::Delete, sale).Response.Status, Refusal::NotFound);
  EXPECT_EQ(backend.State()["Wallet"]["Coins"], coins + int(bakery["refund"]["value"]));
  // The well takes the freed cells, but not the freed id: LastId only grows, so an old path can't
  // reach a new thing.
  EXPECT_NE(backend.Post(PurchasePath, DecorOrder("buildings/well", 1, {20, 3}))["id"], bakery["id"]);
}

TEST(BackendTown, APresentSellsForNextToNothingUntilItIsBought) {
  TestBackend backend;
  // Gives the refund of a model's first thing on the map, and the path that sells it.
  auto refundOf = [&](std::string_view model) {
    Json items = backend.Get("v1/map/items");
    auto item = std::ranges::find(items, Json(model), [](auto& item) { return item["meta"]["assetKey"]; });
    return std::pair(int((*item)["refund"]["value"]), fmt::format("v1/map/items/{}/sale", int((*item)["id"])));
  };
  auto [present, sale] = refundOf("buildings/cottage");
  EXPECT_LT(present, 50);
  // The present has to go first, as the cottage can't be bought while one stands on the map.
  backend.Send(HttpMethod::Delete, sale);
  // A new player starts with 300 coins.
  EXPECT_EQ(backend.State()["Wallet"]["Coins"], 300 + present);

  backend.Post(PurchasePath, DecorOrder("buildings/cottage", 1, {2, 2}));
  EXPECT_EQ(refundOf("buildings/cottage").first, 130);
}

TEST(BackendTown, APresentThatCouldNotSoonBeHadAgainIsNotForSale) {
  TestBackend backend;
  Json items = backend.Get("v1/map/items");
  Json townHall =
      *std::ranges::find(items, Json("buildings/town-hall"), [](auto& item) { return item["meta"]["assetKey"]; });
  EXPECT_EQ(townHall["meta"]["canBeSold"], false);
  // The flag only informs the client, so the sale itself is tried as well and must be refused.
  auto sale = backend.Send(HttpMethod::Delete, fmt::format("v1/map/items/{}/sale", int(townHall["id"])));
  EXPECT_NE(sale.Response.Status, 200);
  EXPECT_EQ(backend.Get("v1/map/items"), items);
}

TEST(BackendTown, OnlyTheFirstOfAKindBringsExperienceAndTheOfferSaysSo) {
  TestBackend backend;
  GiveSmallTown(backend);
  backend.Send(HttpMethod::Delete, "v1/map/items/3/sale");
  // The cottage was had and sold, the meadows still stand on the map; either way a further one is
  // no longer the first. The spot (0, 1) is free and beside the centre at (0, 0).
  for (auto& order : {DecorOrder("buildings/cottage", 1, {2, 2}), DistrictOrder(MeadowsId, {0, 1})}) {
    Json offer = backend.Get(fmt::format("v2/shop/items?shopItemIds={}", int(order["shopItemId"]))).at(0);
    EXPECT_EQ(offer["labels"][1], "experience_0");
    EXPECT_EQ(backend.Post(PurchasePath, order)["experience"], 0);
    EXPECT_EQ(backend.State()["Career"]["Experience"], 0);
  }
}

TEST(BackendTown, ADecorCountsHalfInADistrictOfAnotherKindAndTakesItsShareAlong) {
  TestBackend backend;
  GiveSmallTown(backend);
  EXPECT_EQ(Completions(backend), (std::vector{10, 0}));
  backend.Post(PurchasePath, DecorOrder("buildings/bakery", 2, {20, 3}));
  // The meadows don't welcome the bakery, so it brings 5, half of its 10.
  EXPECT_EQ(Completions(backend), (std::vector{10, 5}));

  auto move = [&](Json body) { return backend.Send(HttpMethod::Put, "v1/map/items/3/moving", body).Response.Status; };
  // The cottage goes from (2, 2) to (3, 3), over cells that it holds itself.
  EXPECT_EQ(move({{"type", "IMMOVABLE"}, {"startedCell", 3 * 32 + 3}}), 200) << "It is not in its own way";
  EXPECT_EQ(move({{"type", "IMMOVABLE"}, {"startedCell", 20 * 32 + 20}, {"districtMapItemId", 2}}), 200);
  // The cottage takes its 10 from the centre to the meadows: 10 - 10 = 0 and 5 + 10 = 15.
  EXPECT_EQ(Completions(backend), (std::vector{0, 15}));
}

TEST(BackendTown, WhatIsRefusedChangesNothing) {
  using enum HttpMethod;
  // Some cases are refused for a less plain reason: the spot (2, 1) touches the meadows at (1, 0)
  // only by a corner, district 3 is the cottage's id, and thing 4 is the taxi, which finds its own
  // place.
  struct Case {
    HttpMethod Method;
    std::string Path;
    Json Body;
    std::string Code;
  } cases[] = {
      {Post, PurchasePath, DistrictOrder(MeadowsId, {1, 0}), "spot-taken"},
      {Post, PurchasePath, DistrictOrder(MeadowsId, {2, 1}), "spot-apart"},
      {Post, PurchasePath, DistrictOrder(CentreId, {0, 1}), "not-offered"},
      {Post, PurchasePath, DistrictOrder(IdOf("buildings/well"), {0, 1}), "wrong-type"},
      {Post, PurchasePath, DistrictOrder(9999, {0, 1}), "no-such-item"},
      {Post, PurchasePath, {{"type", "DISTRICT"}, {"shopItemId", MeadowsId}}, "no-place"},
      {Post, PurchasePath, DecorOrder("buildings/castle", 1, {20, 3}), "not-enough"},
      {Post, PurchasePath, DecorOrder("buildings/bakery", 1, {5, 5}), "cells-taken"},
      {Post, PurchasePath, DecorOrder("buildings/bakery", 1, {10, 7}), "out-of-bounds"},
      {Post, PurchasePath, DecorOrder("buildings/well", 1, {-5, 0}), "out-of-bounds"},
      {Post, PurchasePath, DecorOrder("buildings/bakery", 3, {20, 3}), "no-such-district"},
      {Put, "v1/map/items/3/moving", {{"type", "IMMOVABLE"}, {"startedCell", 0}}, "out-of-bounds"},
      {Put, "v1/map/items/4/moving", {{"type", "IMMOVABLE"}, {"startedCell", 700}}, "wrong-type"},
      {Delete, "v1/map/items/2/sale", {}, "districts-stay"},
  };
  TestBackend backend;
  GiveSmallTown(backend);
  // Taken when the ids are given already, or giving them would look like a change.
  Json before = backend.State();
  for (auto& [method, path, body, code] : cases) {
    EXPECT_THAT(backend.Send(method, path, body).Response.Body, testing::HasSubstr(code)) << ToText(body);
    EXPECT_EQ(backend.State(), before) << code;
  }
}

TEST(BackendTown, ADecorMayStandOnSeveralPlotsButOnOneLayer) {
  Catalogue catalogue{
      .Items = {{.Model = {.Key = "districts/steps", .Plots = {{0, 0, 0, 1, 3}, {0, 2, 0, 3, 3}, {1, 4, 0, 5, 3}}}}}};
  District district{{.Item = "districts/steps"}};
  Item decor{.Model = {.Size = {2, 2}}};
  // It covers x from 1 to 2, across the first two plots, both on layer 0.
  EXPECT_NO_THROW(CheckCells(catalogue, district, decor, {1, 0}));
  // Here x goes from 3 to 4, from layer 0 to layer 1.
  EXPECT_THROW(CheckCells(catalogue, district, decor, {3, 0}), Refusal);
}

// Fails when the plots of a district have changed under what stands on them.
TEST(BackendTown, EveryPreparedTownCouldHaveBeenBuilt) {
  auto& catalogue = TownRules().Get<Catalogue>();
  for (auto& [name, state] : TownRules().Players()) {
    SCOPED_TRACE(name);
    Town built;
    for (auto& district : FromJson<Town>(state.value("Town", Json::object())).Districts) {
      // The first district has no neighbour yet and would be refused as spot-apart.
      if (!built.Districts.empty()) EXPECT_NO_THROW(CheckSpot(built, district.At));
      auto& copy = built.Districts.emplace_back(District{district});
      // The decors come back one by one, so that each is checked against those before it and not
      // against itself.
      copy.Decors.clear();
      for (auto& decor : district.Decors) {
        EXPECT_NO_THROW(CheckCells(catalogue, copy, catalogue.OfModel(decor.Item), decor.At));
        copy.Decors.push_back(decor);
      }
    }
  }
}

TEST(BackendTown, TheCatalogueHasEveryModelOnceUnderAnIdOfItsOwn) {
  std::set<int64_t> ids;
  std::vector<std::string> listed, made;
  for (auto& item : TownRules().Get<Catalogue>().Items) {
    EXPECT_TRUE(ids.insert(item.Id).second) << item.Id;
    listed.push_back(item.Model.Key);
  }
  for (std::string folder : {"districts", "buildings", "characters", "vehicles"}) {
    for (auto& file : std::filesystem::directory_iterator(MadeFolder() / "facts" / folder)) {
      made.push_back(folder + "/" + file.path().stem().string());
    }
  }
  // The difference needs both lists sorted. It counts copies too: a key listed twice and made once
  // stays in unpaired.
  std::ranges::sort(listed);
  std::ranges::sort(made);
  std::vector<std::string> unpaired;
  std::ranges::set_symmetric_difference(listed, made, std::back_inserter(unpaired));
  EXPECT_THAT(unpaired, testing::IsEmpty()) << "Not listed, not made, or listed twice";
}

}  // namespace standins::backend
