/*
 * Tests the merge-two game through its routes, as the game itself would call them. The fixture
 * starts a game, puts a small row of pieces into the stored state and starts again, so that the
 * backend takes up the ids. Tests then send changesets built from the helpers for cells, merges
 * and spawns, and compare the state that comes back. The backend's clock is moved by hand wherever
 * time matters.
 */
#include "engine/files/GameFolder.h"
#include "standins/backend/RuleBook.h"
#include "standins/backend/merge/MergeGame.h"
#include "standins/backend/test/TestBackend.h"

namespace standins::backend::merge {

using namespace std::chrono_literals;

// A player in front of a little board.
struct MergeBackend : testing::Test {
  MergeBackend() { Ask(HttpMethod::Post, "v1/game/start"); }

  // What lies there, from the lower left cell on to the right; the ids are 1, 2, 3...
  void Lay(const std::vector<std::string>& items) {
    Json pieces = Json::array();
    for (auto& item : items) {
      int x = int(pieces.size());
      // A piece's id is its column plus 1, which `Cell` relies on when it is given no id.
      pieces.push_back({{"Id", x + 1}, {"Item", item}, {"At", {x, 0}}});
    }
    Backend.Change({{"MergeGame", {{"Pieces", pieces}}}});
    // The game has begun, so this deals nothing new. It sets the last id to the highest one laid:
    // after six pieces the next new one must be 7.
    Ask(HttpMethod::Post, "v1/game/start");
  }

  Reply Send(HttpMethod method, const std::string& path, const Json& body = {}) {
    return Backend.SendAs("Bearer " + Backend.Token, method, "merge/" + path, body);
  }
  Json Ask(HttpMethod method, const std::string& path, const Json& body = {}) {
    auto reply = Send(method, path, body).Response;
    EXPECT_EQ(reply.Status, 200) << reply.Body;
    return ParseWireJson(reply.Body);
  }
  // Nothing if the changes were taken, otherwise why not.
  std::string Refused(const std::vector<Json>& changes) {
    // The version matches no content, which doesn't get a changeset refused; it only makes the
    // answer ask for a reload.
    auto reply = Send(HttpMethod::Post, "v3/game/changeset", {{"changes", changes}, {"version", "old"}}).Response;
    if (reply.Status == 200) return "";
    Json refusal = ParseWireJson(reply.Body);
    // A refusal for any other reason fails the test here, even where the caller only asks whether
    // there was one.
    EXPECT_EQ(refusal["code"], "mini-game-level-out-of-sync");
    return refusal["message"];
  }
  Json State() { return Ask(HttpMethod::Get, "v1/game/state"); }
  // "Tree1 Tree2", in the order of their ids.
  std::string Items() {
    Json state = State();
    std::string items;
    for (auto& item : state["board"]["items"])
      items += (items.empty() ? "" : " ") + std::string(item["item"]["metaId"]);
    return items;
  }

  // An empty cell, as a target for moves and spawns.
  static Json Cell(int x, int y = 0) { return {{"position", {{"x", x}, {"y", y}}}, {"itemId", nullptr}}; }
  static Json Cell(int x, const std::string& item) { return Cell(x, item, x + 1); }
  static Json Cell(int x, const std::string& item, int id) {
    return {{"position", {{"x", x}, {"y", 0}}}, {"itemId", id}, {"metaId", item}};
  }
  static Json Merge(const Json& from, const Json& to, int id) {
    return {{"operation", "MERGE"}, {"from", from}, {"to", to}, {"newItemClientId", id}};
  }
  Json Spawn(const Json& from, const std::string& item, const Json& to, int id) const {
    // Here "id" is the kind of item, and "clientId" the number that the new piece gets.
    return {{"operation", "SPAWN"}, {"from", from},   {"to", to},
            {"id", item},           {"clientId", id}, {"now", ToIsoText(Backend.Now)}};
  }

  TestBackend Backend;
};

TEST_F(MergeBackend, DealsANewGameAndBringsTheTownsChests) {
  Json state = State();
  EXPECT_EQ(state["board"]["items"].size(), 49);
  EXPECT_EQ(state["energy"]["restorePointDuration"], "PT0H2M0S");
  EXPECT_EQ(state["wallet"]["TOVNIK_COINS"], 300);
  // Both list the hidden cells, one entry for each.
  EXPECT_EQ(Ask(HttpMethod::Get, "v1/boards/tilemap")["closedCellsSprites"].size(), state["board"]["cells"].size());

  // The content doesn't know ChestOfOld, so two of the three chests arrive and that one stays in
  // the town.
  Backend.Control(HttpMethod::Post, "players/new/loot", {{"Chests", {"ChestPark1", "ChestAll1", "ChestOfOld"}}});
  Ask(HttpMethod::Post, "v1/game/start");
  EXPECT_EQ(State()["inventory"].size(), 2);
  // Chests that were brought are gone from the town's store, so another start must not bring them
  // twice.
  Ask(HttpMethod::Post, "v1/game/start");
  EXPECT_EQ(State()["inventory"].size(), 2);

  Ask(HttpMethod::Post, "v1/game/tutorial/steps/Step1_SimpleMerge");
  EXPECT_EQ(Ask(HttpMethod::Get, "v1/game/tutorial/steps")["stepIds"], Json({"Step1_SimpleMerge"}));
  EXPECT_EQ(Ask(HttpMethod::Get, "v1/clean/status")["status"], "UNCLEARED");
  Ask(HttpMethod::Delete, "v1/clean");
  EXPECT_EQ(Ask(HttpMethod::Get, "v1/clean/status")["status"], "CLEARED");
}

TEST_F(MergeBackend, KnowsAllThatPreparedPlayersHave) {
  RuleBook book(GameFolder() / "standins/backend/data", "en");
  auto& rules = book.Get<MergeRules>();
  for (auto* player : {"settler", "mayor"}) {
    TestBackend backend(player);
    auto game = FromJson<MergeGame>(backend.State()["MergeGame"]);
    // Counted before `Resume`, which empties the rows and drops what the content doesn't know.
    // Equal numbers afterwards mean that each item was known.
    size_t words = 0;
    for (auto& row : game.Board) {
      std::istringstream cells(row);
      for (std::string word; cells >> word;) words += word != ".";
    }
    size_t inventory = game.Inventory.size();
    game.Resume(rules, backend.Now);
    EXPECT_EQ(game.Pieces.size(), words) << player;
    EXPECT_EQ(game.Inventory.size(), inventory) << player;
    // `Resume` leaves boxes and pools as they are, so a stale id would not show in any count and
    // has to be looked up.
    for (auto& [id, filled] : game.Boxes) EXPECT_TRUE(rules.Content().FindBox(id)) << player << id;
    for (auto& [id, history] : game.Pools) EXPECT_TRUE(rules.Content().FindPool(id)) << player << id;
  }
}

TEST_F(MergeBackend, TakesAChangesetAsAWholeOrNotAtAll) {
  Lay({"Tree1", "Tree1", "ParkGen3", "Tree9", "ChestPark1", "ParkGen3"});
  Json good = Merge(Cell(0, "Tree1"), Cell(1, "Tree1"), 7);
  Json toNowhere = {{"operation", "MOVE"}, {"from", Cell(2, "ParkGen3")}, {"to", Cell(7)}};
  // Each of these follows the good merge, which has used up id 7 and left cell 0 empty. That is
  // why 8 is the right next id, and why the first misfit finds its two Tree1 gone.
  const Json misfits[] = {
      Merge(Cell(0, "Tree1"), Cell(1, "Tree1"), 8),
      Merge(Cell(2, "ParkGen3"), Cell(2, "ParkGen3"), 8),
      Merge(Cell(2, "ParkGen3"), Cell(5, "ParkGen3"), 3),
      Merge(Cell(3, "Tree9"), Cell(5, "ParkGen3"), 8),
      toNowhere,
      {{"operation", "MOVE"}, {"from", Cell(3, "ParkGen3", 3)}, {"to", Cell(0)}},
      {{"operation", "SELL"}, {"soldItemCords", Cell(2, "ParkGen3")}},
      {{"operation", "CONSUME_ITEM"}, {"from", Cell(3, "Tree9")}},
      {{"operation", "POP_INVENTORY"}, {"to", Cell(0)}, {"newItemClientId", 8}},
      {{"operation", "UPGRADE_ORDER_CAPACITY"}, {"newOrderCapacity", 6}},
      {{"operation", "UNLOCK_ORDER_BOX"}, {"orderBoxMetaBusinessId", "Travel"}},
      {{"operation", "COMPLETE_ORDER"}, {"orderClientId", 2}},
      {{"operation", "WIN"}},
      Spawn(Cell(2, "ParkGen3"), "Tree2", Cell(0), 8),
      Spawn(Cell(2, "ParkGen3"), "Tree1", Cell(3), 8),
      Spawn(Cell(4, "ChestPark1"), "Tree2", Cell(0), 8),
      "SELL",
  };
  // The state holds a timestamp, so the two texts can only be equal because the backend's clock
  // isn't moved in between.
  std::string before = ToText(State());
  for (auto& misfit : misfits) EXPECT_NE(Refused({good, misfit}), "") << misfit;
  EXPECT_EQ(ToText(State()), before);
  EXPECT_EQ(Refused({good, {{"operation", "SELL"}, {"soldItemCords", Cell(3, "Tree9")}}}), "");
  // The merged piece comes last, as it has the highest id, 7.
  EXPECT_EQ(Items(), "ParkGen3 ChestPark1 ParkGen3 Tree2");
  // The changeset earned 128 on top of the 300 that a new player has.
  EXPECT_EQ(State()["wallet"]["TOVNIK_COINS"], 428);
}

TEST_F(MergeBackend, CountsEnergyUsesAndTimeForItself) {
  Lay({"ParkGen3", "ChestEnergy1", "BoosterSpeed3"});
  Backend.Change({{"MergeGame", {{"Energy", 2}}}});
  std::vector<Json> changes;
  // Four spawns with an energy of 2 are still taken, as two points are allowed for; the fifth is
  // one too many.
  for (int x = 3; x < 7; ++x) changes.push_back(Spawn(Cell(0, "ParkGen3"), "Tree1", Cell(x), x + 1));
  auto tooMany = changes;
  tooMany.push_back(Spawn(Cell(0, "ParkGen3"), "Tree1", Cell(0, 1), 8));
  EXPECT_THAT(Refused(tooMany), testing::HasSubstr("too little energy"));
  EXPECT_EQ(Refused(changes), "") << "A point or two may have returned just before a gain";
  // The stored energy may be below 0 by now, but the state shows no less than 0.
  EXPECT_EQ(State()["energy"]["fullness"]["current"], 0);

  // Whatever the game says that the time is, it isn't later than now.
  Json chest = Cell(1, "ChestEnergy1"), taken = Spawn(chest, "Energy1", Cell(0, 1), 8);
  EXPECT_EQ(Refused({{{"operation", "ACTIVATE_ITEM"}, {"coord", chest}, {"time", "2020-01-01T00:00:00Z"}}}), "");
  taken["now"] = "2030-01-01T00:00:00Z";
  // Were both times believed, ten years would have passed and the chest would be open.
  EXPECT_THAT(Refused({taken}), testing::HasSubstr("isn't open"));
  // The same spawn with the same id 8 works now, because the refused changeset left nothing
  // behind.
  EXPECT_EQ(Refused({{{"operation", "APPLY_TO"}, {"from", Cell(2, "BoosterSpeed3")}, {"to", chest}}, taken}), "");
  EXPECT_EQ(Refused({{{"operation", "CONSUME_ITEM"},
                      {"from", {{"position", {{"x", 0}, {"y", 1}}}, {"itemId", 8}, {"metaId", "Energy1"}}}}}),
            "");
  EXPECT_EQ(State()["energy"]["fullness"]["current"], 3);
  Backend.Now += 10min;
  // A point returns every 2 minutes, so 10 minutes bring 5: 3 + 5 = 8.
  EXPECT_EQ(State()["energy"]["fullness"]["current"], 8);

  Backend.Now -= 24h;
  // The start pulls the time of the last point back to the new now. Without it, energy would stand
  // still for a whole day.
  Ask(HttpMethod::Post, "v1/game/start");
  Backend.Now += 10min;
  EXPECT_EQ(State()["energy"]["fullness"]["current"], 13) << "A clock that is put back holds nothing up";
}

TEST_F(MergeBackend, BelievesNobodyWhoAlwaysDrawsTheRarest) {
  Lay({"ParkGen6"});
  // Enough energy for 18 draws, so that luck alone can be the reason for a refusal.
  Backend.Change({{"MergeGame", {{"Energy", 90}}}});
  auto draw = [this](const std::string& item) {
    std::vector<Json> changes;
    // Fills columns 1 to 6 of three rows, from (1, 0) with id 2 to (6, 2) with id 19. The
    // generator keeps cell 0 and id 1.
    for (int i = 0; i < 18; ++i) changes.push_back(Spawn(Cell(0, "ParkGen6"), item, Cell(1 + i % 6, i / 6), i + 2));
    return Refused(changes);
  };
  EXPECT_THAT(draw("Flower3"), testing::HasSubstr("so lucky"));
  // Uses the same cells and ids again, which are free since the first try was refused as a whole.
  EXPECT_EQ(draw("Tree1"), "");
}

TEST_F(MergeBackend, ANewGameBringsNoEnergyBack) {
  Backend.Change({{"MergeGame", {{"Energy", 3}}}});
  Ask(HttpMethod::Delete, "v1/clean");
  Ask(HttpMethod::Post, "v1/game/start");
  EXPECT_EQ(State()["board"]["items"].size(), 49);
  // Clearing keeps the time of the last point, by which the new deal can tell that this isn't the
  // first game. Otherwise the player would get the full amount.
  EXPECT_EQ(State()["energy"]["fullness"]["current"], 3);
}

// The game may be put away before it has told what was done.
TEST_F(MergeBackend, CountsChestsFromWhenTheyWereBegunHoweverLateThatIsTold) {
  Lay({"ChestEnergy1", "ChestEnergy1", "ChestEnergy1"});
  DateTime start = Backend.Now;
  auto begin = [&](const Json& chest, TimeSpan after) -> Json {
    return {{"operation", "ACTIVATE_ITEM"}, {"coord", chest}, {"time", ToIsoText(start + after)}};
  };
  Json first = Cell(0, "ChestEnergy1"), second = Cell(1, "ChestEnergy1"), third = Cell(2, "ChestEnergy1");
  Backend.Now += 11h;
  // Two chests can't be opening at the same moment, but one begun at minute 16 finds the first one
  // done.
  EXPECT_THAT(Refused({begin(first, 1min), begin(second, 1min)}), testing::HasSubstr("another one"));
  EXPECT_EQ(Refused({begin(first, 1min), begin(second, 16min)}), "");
  EXPECT_EQ(Refused({Spawn(first, "Energy1", Cell(3), 4), Spawn(second, "Energy1", Cell(4), 5)}), "");
  // No time has passed since.
  EXPECT_EQ(Refused({begin(third, 1min)}), "");
  // The third claims minute 1 too, but things from hour 11 have been told already, so it can't
  // have begun before them.
  EXPECT_THAT(Refused({Spawn(third, "Energy1", Cell(5), 6)}), testing::HasSubstr("isn't open"));
}

TEST_F(MergeBackend, TakesEachChangesetOnceAndInItsOrder) {
  Lay({"Tree1", "Tree1", "Tree2"});
  // The second merge needs the Tree2 with id 4 that the first one leaves in cell 1, so it fails
  // when it comes too early.
  Json first = Merge(Cell(0, "Tree1"), Cell(1, "Tree1"), 4), second = Merge(Cell(1, "Tree2", 4), Cell(2, "Tree2"), 5);
  EXPECT_NE(Refused({second}), "");
  EXPECT_EQ(Refused({first}), "");
  // Sent again, the first finds its two Tree1 gone.
  EXPECT_NE(Refused({first}), "");
  EXPECT_EQ(Refused({second}), "");
  EXPECT_EQ(Items(), "Tree3");
}

TEST_F(MergeBackend, WantsTheGameToBeginAnewWhenTheContentHasChanged) {
  Json version = Ask(HttpMethod::Get, "v1/meta/version")["version"];
  auto reloads = [&](const Json& known) {
    return Ask(HttpMethod::Post, "v3/game/changeset", {{"changes", Json::array()}, {"version", known}})["reload"];
  };
  EXPECT_EQ(reloads(version), false);
  // An empty changeset is taken either way; just the answer differs.
  EXPECT_EQ(reloads("older"), true);
}

}  // namespace standins::backend::merge
