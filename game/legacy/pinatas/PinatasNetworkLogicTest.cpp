/*
 * Checks what the table holds after good, unreadable and refused answers, and when a claim counts
 * as a reward. The fixture's servers give a set answer for each path, and Await runs the game
 * until the task is done.
 */
#include "game/legacy/pinatas/PinatasNetworkLogic.h"

#include "game/api/test/ApiFixture.h"

namespace legacy {

namespace {

struct MapPinatasTest : api::ApiFixture {
  Ref<PinatasNetworkLogic> Pinatas = AddTo(Game, New<PinatasNetworkLogic>());

  void AskForAll() { Await(Game, Pinatas->RequestAllPinatas()); }
};

constexpr auto Two = R"({"pinatas": [
  {"id": "a", "availableUsages": 2, "clientPreferences": {"involvedActors": 6, "activatableActors": 3}},
  {"id": "b", "nextRewardAvailableAt": "2025-06-11T12:00:00Z"}]})";

}  // namespace

TEST_F(MapPinatasTest, AListThatCantBeReadLeavesWhatIsKnownAndARefusedOneNothing) {
  Servers->Answer("pinatas", Two);
  AskForAll();
  EXPECT_EQ(Pinatas->Pinatas()->At("a").ClientPreferences.InvolvedActors, 6);

  // Valid JSON, but with text where the list should be, so reading it fails and both entries from
  // before stay.
  Servers->Answer("pinatas", R"({"pinatas": "oh"})");
  AskForAll();
  Game.ExpectError("parse response error");
  Game.ExpectError("BadData");
  EXPECT_EQ(Pinatas->Pinatas()->Count(), 2);

  // A 503 is not taken as an answer: after two seconds the request is still waiting and the table
  // untouched. The 404 is one, so it ends the wait and empties the table.
  Servers->Answer("pinatas", "", 503);
  auto late = Pinatas->RequestAllPinatas();
  Game.Run(2);
  EXPECT_EQ(Pinatas->Pinatas()->Count(), 2);
  Servers->Answer("pinatas", "{}", 404);
  Await(Game, late);
  Game.ExpectError("ApiGetPinatas failed with code=404");
  EXPECT_EQ(Pinatas->Pinatas()->Count(), 0);
}

TEST_F(MapPinatasTest, OneIsKeptAsItWasWhenNothingNewCanBeSaidOfIt) {
  Servers->Answer("pinatas/a", "", 503);
  auto late = Pinatas->GetPinata("a");
  Game.Run(2);
  Servers->Answer("pinatas/a", R"({"id": "a", "availableUsages": 2})");
  EXPECT_TRUE(Await(Game, late));
  // Also ends the wait with nothing, but the entry with 2 usages stays.
  Servers->Answer("pinatas/a", "{}", 404);
  EXPECT_FALSE(Await(Game, Pinatas->GetPinata("a")));
  Game.ExpectError("a:ApiGetPinata failed with code=404");
  EXPECT_EQ(Pinatas->Pinatas()->At("a").AvailableUsages, 2);
}

TEST_F(MapPinatasTest, AnEmptyClaimHasNoReward) {
  auto claim = [&](const char* loot) {
    // Doubled braces stand for single ones in the format, so an empty loot gives
    // {"availableUsages": 1}.
    Servers->Answer("pinatas/a/reward", fmt::format(R"({{"availableUsages": 1{}}})", loot));
    return Await(Game, Pinatas->ClaimPinataReward("a"))->GetRewardData();
  };
  EXPECT_FALSE(claim(""));
  // This bundle is present but all zeros, which makes it empty. With 15 resources it is not.
  EXPECT_FALSE(claim(R"(, "lootBundle": {"actionPoints": {"points": 0}, "experience": 0, "resources": 0})"));
  EXPECT_EQ(claim(R"(, "lootBundle": {"actionPoints": {"points": 0}, "experience": 0, "resources": 15})")->Resources,
            15);
}

}  // namespace legacy
