/*
 * Pins down what the endpoint classes send and how they read what comes back. Each request object
 * works on the fixture's client, whose HTTP side records the calls and gives the body set by
 * Respond. The first three tests compare method, path and body as one text, so a change in the
 * order of keys or in their spelling fails too. The others look at the results, above all at how a
 * failed call differs from an empty or negative answer.
 */
#include "game/network/endpoints/MapRequests.h"
#include "game/network/endpoints/MiniGameRequests.h"
#include "game/network/endpoints/OnboardingRequests.h"
#include "game/network/endpoints/PinataRequests.h"
#include "game/network/endpoints/PlayerRequests.h"
#include "game/network/endpoints/SeasonalEventRequests.h"
#include "game/network/endpoints/ShopRequests.h"
#include "game/network/endpoints/StartupRequests.h"
#include "game/network/endpoints/WipeRequests.h"
#include "game/network/test/CannedHttpClient.h"

namespace network {

namespace {

class Endpoints : public JsonClientFixture {
 protected:
  // The request line and the body of a call that gets no response, which its caller must notice.
  template <class T>
  std::string Sent(Task<T> call) {
    // No response has been set, so the result must convert to `false`; a request that hid the
    // failure would be caught here.
    EXPECT_FALSE(bool(Await(call)));
    // Takes the record and empties the list, so that the next call in the same test is again the
    // first. If nothing was sent, `at` throws.
    auto sent = std::exchange(Http->Calls, {}).at(0);
    // The first three bytes of the content are cut off, so the expected texts leave them out. A
    // call without content shows just its method and path.
    return fmt::format("{} {}{}", VerbOf(sent.Method), sent.Path,
                       sent.HasContent() ? " " + sent.Content.substr(3) : "");
  }
};

TEST_F(Endpoints, OfTheStartAndThePlayerSendWhatTheBackendExpects) {
  EXPECT_EQ(Sent(StartRequest(Client).PostAsync(StartRequest::StartSetup::Minimal())),
            R"(POST v1/start {"startSetupId":"minimal","immovables":{},"persons":[],"vehicles":[]})");
  // A POST that has nothing to say still sends an empty object, not an empty body.
  EXPECT_EQ(Sent(LoadedRequest(Client).PostAsync()), "POST v1/tovnik/loaded {}");
  // The space in the version has to be escaped in the query.
  EXPECT_EQ(Sent(AppVersionRequest(Client, "2.1 beta").GetAsync()),
            "GET v2/app/version-info?platform=ANDROID&version=2.1%20beta");
  EXPECT_EQ(Sent(MainScreenRequest(Client).GetAsync()), "GET v1/main-screen");
  EXPECT_EQ(Sent(LevelUpRewardRequest(Client).PostAsync(12)), "POST v1/level-up/12/reward {}");
  EXPECT_EQ(Sent(PinatasRequest(Client).GetAsync()), "GET v1/pinatas");
  EXPECT_EQ(Sent(PinatasRequest(Client).GetAsync("x")), "GET v1/pinatas/x");
  EXPECT_EQ(Sent(PinatasRewardRequest(Client).PostAsync("x")), "POST v1/pinatas/x/reward {}");
  EXPECT_EQ(Sent(SeasonalEventsRequest(Client).GetAsync("river_feb2025")), "GET v2/seasonal-events/river_feb2025");
  // An empty id asks for the whole list, and the path must not end in a slash.
  EXPECT_EQ(Sent(SeasonalEventsRequest(Client).GetAsync("")), "GET v2/seasonal-events");
  EXPECT_EQ(Sent(UserOnboardingAdvanceStepRequest(Client).PostAsync("s1")),
            "POST v2/onboarding/steps/s1/advancement {}");
  EXPECT_EQ(Sent(OnboardingCompleteRequest(Client).PutAsync()), "PUT v2/onboarding/completion {}");
}

TEST_F(Endpoints, OfTheMapAndTheShopSendWhatTheBackendExpects) {
  // HEAD and GET calls, like the DELETE below, are expected without a body.
  EXPECT_EQ(Sent(LegacyMapHeadRequest(Client).HeadAsync()), "HEAD v1/map/legacy/snapshot");
  // A decoration that belongs to no district sends an explicit null; the key is not left out.
  EXPECT_EQ(Sent(MapItemMoveRequest(Client).DecorPutAsync(42, 17, {})),
            R"(PUT v1/map/items/42/moving {"startedCell":17,"districtMapItemId":null,"type":"IMMOVABLE"})");
  // The same path serves both kinds of item. The "type" and the form of the place, a cell or a
  // coordinate, tell them apart.
  EXPECT_EQ(Sent(MapItemMoveRequest(Client).DistrictPutAsync(42, {1, 2})),
            R"(PUT v1/map/items/42/moving {"placedCoordinate":{"x":1,"y":2},"type":"DISTRICT"})");
  EXPECT_EQ(Sent(MapItemSaleRequest(Client).DeleteAsync(42)), "DELETE v1/map/items/42/sale");
  EXPECT_EQ(Sent(ShopItemPurchaseRequest(Client).DecorPostAsync(5, 6, 7)),
            R"(POST v2/shop/items/purchase {"shopItemId":5,"districtId":6,"startedCell":7,"type":"IMMOVABLE"})");
  EXPECT_EQ(Sent(ShopItemPurchaseRequest(Client).DistrictPostAsync(5, {3, -2})),
            R"(POST v2/shop/items/purchase {"shopItemId":5,"placedCoordinate":{"x":3,"y":-2},"type":"DISTRICT"})");
  // Vehicles and characters are bought without a place, so no key for one may appear.
  EXPECT_EQ(Sent(ShopItemPurchaseRequest(Client).VehiclePostAsync(5)),
            R"(POST v2/shop/items/purchase {"shopItemId":5,"type":"VEHICLE"})");
  EXPECT_EQ(Sent(ShopItemPurchaseRequest(Client).CharacterPostAsync(5)),
            R"(POST v2/shop/items/purchase {"shopItemId":5,"type":"PERSON"})");
  EXPECT_EQ(Sent(ShopCategoryRequest(Client).GetAsync(data::ShopCategoryType::GLINTRA_POINTS)),
            "GET v2/shop/categories/GLINTRA_POINTS/items");
  // The ids are joined by commas, which stay unescaped.
  EXPECT_EQ(Sent(ShopItemsRequest(Client).GetAsync({7, 9, 12})), "GET v2/shop/items?shopItemIds=7,9,12");
  EXPECT_EQ(Sent(ShopItemsRequest(Client).GetAsyncByMetaIds({7})), "GET v2/shop/items?metaIds=7");
  EXPECT_EQ(Sent(ShopGlintraPurchaseRequest(Client).PostAsync({"r", 5})),
            R"(POST v2/shop/items/purchase-intent {"requestId":"r","shopItemId":5})");
  EXPECT_EQ(Sent(ShopPollPurchaseRequest(Client).GetAsync("t1")), "GET v2/shop/items/purchase-intent/t1/status");
}

TEST_F(Endpoints, OfMinigamesSendWhatTheBackendExpects) {
  // The game and level are sent twice, in the query and in the body, whose keys begin with
  // capitals here.
  EXPECT_EQ(Sent(MiniGameStartRequest(Client).PostAsync("match3", 7)),
            R"(POST v1/mini-game/start?miniGameBusinessId=match3&level=7 {"BusinessId":"match3","Level":7})");
  // Has the same query as the start, but an empty object as its body.
  EXPECT_EQ(Sent(MiniGameFailRequest(Client).PostAsync("match3", 7)),
            "POST v1/mini-game/fail?miniGameBusinessId=match3&level=7 {}");
  EXPECT_EQ(Sent(StartRandomRequest(Client).PostAsync("match3")),
            R"(POST v1/mini-game/random/start?miniGameBusinessId=match3 {"MiniGameBusinessId":"match3"})");
  // Level 0 is a value like any other and must not be dropped from the query or the body.
  EXPECT_EQ(Sent(FailRandomRequest(Client).PostAsync("m", 0)),
            R"(POST v1/mini-game/random/fail?miniGameBusinessId=m&level=0 {"BusinessId":"m","Level":0})");
  EXPECT_EQ(Sent(UseMatch3ItemRequest(Client, data::Match3ItemType::BRUSH).PostAsync()),
            "POST v2/mini-game/match3/items/BRUSH/use {}");
  EXPECT_EQ(Sent(WipeMergeDeleteRequest(Client).DeleteAsync()), "DELETE v1/clean");
}

// An empty list of ids gives an empty list of items and not a missing one, which would mean
// failure. No request is made for it.
TEST_F(Endpoints, NobodyIsAskedForNoShopItems) {
  EXPECT_TRUE(Await(ShopItemsRequest(Client).GetAsync({})).value().empty());
  EXPECT_TRUE(Http->Calls.empty());
}

TEST_F(Endpoints, AFailedCallDoesNotSayThatProgressIsCleared) {
  Match3WipeStatusGetRequest request(Client);
  // Nothing has been set to respond yet, so this is the call that fails outright.
  EXPECT_EQ(Await(request.GetAsync()), WipeStatus::Unknown);

  // Meant for the last case, whose body holds an error in place of a status.
  Game.ExpectError("busy");
  // Just the word CLEARED counts as cleared. A status of another kind, such as the number 2, is
  // NotCleared, while a reply that is an error tells nothing and stays Unknown.
  for (auto [body, status] : std::initializer_list<std::pair<std::string, WipeStatus>>{
           {R"({"status": "CLEARED"})", WipeStatus::Cleared},
           {R"({"status": "UNCLEARED"})", WipeStatus::NotCleared},
           {R"({"status": 2})", WipeStatus::NotCleared},
           {R"({"error": "busy"})", WipeStatus::Unknown},
       }) {
    Respond(body);
    EXPECT_EQ(Await(request.GetAsync()), status) << body;
  }
}

// The result maps the name of a spot to the asset on it. A failed call throws, so that it can't be
// mistaken for a town without items.
TEST_F(Endpoints, TheOlderTownIsListedBySpot) {
  auto mini = [this] { return Await(LegacyMapGetRequest(Client).GetAsyncMini()); };
  EXPECT_THROW(mini(), BadData) << "the call failed";

  // The second item has no spot and is left out without an error.
  Respond(R"({"items": [{"assetKey": "a", "spot": {"name": "s1"}}, {"assetKey": "b"}]})");
  EXPECT_EQ(ToJsonText(mini()), R"({"s1":"a"})");

  // Two items on one spot can't both be kept in the map, and the whole answer is refused.
  Respond(R"({"items": [{"assetKey": "a", "spot": {"name": "s1"}}, {"assetKey": "b", "spot": {"name": "s1"}}]})");
  EXPECT_THROW(mini(), BadData);
}

TEST_F(Endpoints, AnswersComeAsRecords) {
  // The negative y shows that the sign of a coordinate survives the way back as well.
  Respond(R"({"type": "DISTRICT", "id": 9, "placedCoordinate": {"x": 3, "y": -2}})");
  EXPECT_EQ(data::AsDistrict(Await(ShopItemPurchaseRequest(Client).DistrictPostAsync(5, {3, -2})))->PlacedCoord,
            IntVec2(3, -2));

  // The time comes with an offset of three hours and is compared in UTC: 09:30 at +03:00 is 06:30.
  Respond(R"({"id": "pigeon", "nextRewardAvailableAt": "2025-02-14T09:30:00+03:00", "availableUsages": 2})");
  EXPECT_EQ(ToIsoText(Await(PinatasRequest(Client).GetAsync("pigeon")).value().NextRewardAvailableAt),
            "2025-02-14T06:30:00Z");

  // A reply that holds an error gives an empty result, just like a call without a response, and
  // the error's text is logged.
  Game.ExpectError("busy");
  Respond(R"({"error": "busy"})");
  EXPECT_FALSE(Await(MainScreenRequest(Client).GetAsync()));
}

}  // namespace

}  // namespace network
