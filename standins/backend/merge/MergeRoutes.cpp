// The merge-two game's own backend, which lies below the town's.
#include "standins/backend/Event.h"
#include "standins/backend/Route.h"
#include "standins/backend/merge/Replay.h"
#include "standins/backend/minigames/Belongings.h"
#include "standins/backend/routes/Loot.h"
#include "standins/backend/routes/Wallet.h"

namespace standins::backend::merge {

namespace {

// The game knows this one, and begins anew.
constexpr auto OutOfSync = "mini-game-level-out-of-sync";

struct Changeset {
  void Fields(engine::Fields& f) {
    f("changes", Changes);
    f("version", Version);
  }

  // Kept as raw JSON, so that a malformed change fails during the replay and is refused as out of
  // sync, like any other misfit.
  Json Changes;
  std::string Version;
};

const Content& ContentOf(Call& call) { return call.Rules<MergeRules>().Content(); }

// Gives the stored game itself, not a copy: what a route changes in it changes the player's state.
MergeGame& BegunGame(Call& call) {
  auto& game = call.State<MergeGame>();
  if (!game.IsBegun()) throw Refusal("game-not-started");
  return game;
}

// Chests that were won in the town wait here for whoever opens them.
void BringChests(Call& call, MergeGame& game) {
  auto& chests = call.State<Belongings>().Chests;
  for (auto& [chest, count] : chests) {
    // A chest that the content doesn't know stays in the town's store with its count, and is tried
    // again at the next start.
    if (!ContentOf(call).FindItem(chest)) continue;
    // Counts down in the store itself, so that what has been brought reaches 0 and is erased
    // below.
    for (; count > 0; --count) game.PutIntoInventory(ContentOf(call), chest);
  }
  std::erase_if(chests, [](auto& chest) { return chest.second == 0; });
}

Json DescribeBoard(const MergeGame& game, const Content& content) {
  Json items = Json::array(), cells = Json::array();
  for (auto& piece : game.Pieces) {
    Json position = {{"x", piece.At.x}, {"y", piece.At.y}}, generator;
    // A piece that hasn't been used sends null for its generator.
    if (piece.Uses > 0) {
      auto& rules = content.Get(piece.Item).Generator;
      // One that doesn't rest would be gone without its last use.
      int left = rules ? std::max(rules->Usages - piece.Uses, rules->Cooldown ? 0 : 1) : 0;
      // With 5 usages and 5 uses, one that rests has 0 left, while one that doesn't still shows 1.
      generator = {{"usages", left}, {"lastActivated", ToIsoText(piece.UsedAt)}};
    }
    items.push_back({{"position", position},
                     {"item",
                      {{"id", piece.Id},
                       {"metaId", piece.Item},
                       {"lock", piece.IsLocked},
                       {"generator", generator},
                       {"activatedAt", piece.OpenedAt ? Json(ToIsoText(*piece.OpenedAt)) : Json()}}}});
    // Hidden cells are listed a second time on their own, although their pieces are sent among the
    // items as well.
    if (piece.IsHidden) cells.push_back({{"position", position}, {"lock", true}});
  }
  return {{"items", items}, {"cells", cells}};
}

Json DescribeVisit(const Visit& visit) {
  Json lines = Json::array();
  for (auto& line : visit.Wants) {
    lines.push_back({{"itemMetaId", line.Item}, {"orderItemStatus", line.IsDelivered ? "SUBMITTED" : "PENDING"}});
  }
  return {
      {"orderId", {{"id", visit.Id}}}, {"orderMeta", visit.Order}, {"orderItemStates", lines},
      {"orderRewards", visit.Rewards}, {"status", "IN_PROGRESS"},  {"owner", visit.Customer},
  };
}

Json DescribeOrders(const MergeGame& game, const Content& content) {
  Json visits = Json::array(), boxes = Json::array(), pools = Json::array();
  for (auto& visit : game.Visits) visits.push_back(DescribeVisit(visit));
  for (auto& [id, filled] : game.Boxes) {
    auto* box = content.FindBox(id);
    // A box that the content no longer has counts as completed. Otherwise it is done once as many
    // orders are filled as it has: 3 of 3, but not 2 of 3.
    bool isDone = !box || filled >= std::ssize(box->Orders);
    boxes.push_back({{"orderBoxMetaId", id}, {"currentBoxStage", filled}, {"isCompleted", isDone}});
  }
  for (auto& [id, history] : game.Pools)
    pools.push_back({{"orderPoolId", {{"metaId", id}}}, {"orderHistory", history}});
  return {{"activeOrders", visits},
          {"orderBoxes", boxes},
          {"orderPools", pools},
          {"maxConcurrentOrders", game.Slots},
          {"poolOrdersAdded", game.PoolOrders}};
}

}  // namespace

ROUTE_OF(Json, Post, "merge/v1/game/start", MergePlayer) {
  auto& rules = call.Rules<MergeRules>();
  auto& game = call.State<MergeGame>();
  // A game that has begun goes on. For a new one the old state is handed over, because its energy
  // and luck carry on.
  if (!game.IsBegun()) game = MergeGame::Deal(rules, call.Now(), game);
  // Needed after a fresh deal, too, which sets neither the clock nor the last id.
  game.Resume(rules, call.Now());
  // Comes after `Resume`, since sorting a chest in looks up the priority of items in the
  // inventory, and those unknown to the content must be gone by then.
  BringChests(call, game);
  // It takes none of the town's energy, by which other games are known.
  Tell(call, {"Began", "merge"});
  return {};
}

ROUTE_OF(Json, Get, "merge/v1/game/state", MergePlayer) {
  auto& rules = call.Rules<MergeRules>();
  auto& game = BegunGame(call);
  // Stores the energy that has returned, although this is a GET, so that the amount and the time
  // sent below belong together.
  game.Rest(rules, call.Now());
  Json inventory = Json::array();
  // Stored with the next one last, but sent with the next one first.
  for (auto item = game.Inventory.rbegin(); item != game.Inventory.rend(); ++item) inventory.push_back(*item);
  // Energy can be below 0 after a changeset that spent points a little early. The game is told 0,
  // and the debt is made up as points return.
  return {
      {"userId", call.UserId()},
      {"energy",
       {{"lastRestoredAtUtc", ToIsoText(game.RestedAt)},
        {"restorePointDuration", ToIsoText(rules.Period)},
        {"fullness", {{"current", std::max(0, game.Energy)}, {"capacity", rules.Energy}}}}},
      {"board", DescribeBoard(game, rules.Content())},
      {"userOrders", DescribeOrders(game, rules.Content())},
      {"inventory", inventory},
      // Coins are the town's.
      {"wallet", {{"TOVNIK_COINS", call.State<Wallet>().Coins}}},
      {"timestamp", std::chrono::duration_cast<std::chrono::milliseconds>(call.Now().time_since_epoch()).count()},
  };
}

// A changeset is done as a whole or not at all.
ROUTE_OF(Json, Post, "merge/v3/game/changeset", MergePlayer) {
  auto sent = call.Body<Changeset>();
  // A copy, on which the replay works. If a change fails halfway, those before it vanish with the
  // copy, and the stored game is as it was.
  MergeGame game = BegunGame(call);
  Replay replay(call.Rules<MergeRules>(), game, call.Now());
  try {
    replay.Do(sent.Changes);
  } catch (const Failure& misfit) {
    // Passes on what didn't fit as the message, under the code that makes the game start over.
    throw Refusal(OutOfSync, misfit.what());
  }
  call.State<MergeGame>() = std::move(game);
  // Coins are paid and events told only after the whole replay went through, so a refused
  // changeset earns nothing.
  Grant(call, {.Coins = replay.Coins});
  if (replay.Merges > 0) Tell(call, {"Merged", "items", replay.Merges});
  if (replay.Orders > 0) Tell(call, {"Served", "customers", replay.Orders});
  // The changes have been taken even if the versions differ; the game is just asked to load the
  // new content.
  return {{"reload", sent.Version != ContentOf(call).Version}};
}

// For each hidden cell the tile that covers it: two of them take turns.
ROUTE_OF(Json, Get, "merge/v1/boards/tilemap", MergePlayer) {
  // Starts as an empty object, so that a board without hidden cells doesn't send null.
  Json tiles = Json::object();
  for (auto& piece : BegunGame(call).Pieces) {
    // The cell (3, 4) gets the key "3:4" and the tile 7 % 2 = 1, and its neighbours along the axes
    // get 0.
    if (piece.IsHidden) tiles[fmt::format("{}:{}", piece.At.x, piece.At.y)] = (piece.At.x + piece.At.y) % 2;
  }
  return {{"closedCellsSprites", tiles}};
}

ROUTE_OF(Json, Get, "merge/v1/game/tutorial/steps", MergePlayer) {
  return {{"stepIds", BegunGame(call).TutorialSteps}};
}

ROUTE_OF(Json, Post, "merge/v1/game/tutorial/steps/{step}", MergePlayer) {
  // Only the game knows the steps, but there are not that many.
  constexpr size_t most = 50;
  auto& steps = BegunGame(call).TutorialSteps;
  auto step = call.Path("step");
  // Comes before the limits, so that a known step can be sent again even when the list is full.
  if (std::ranges::count(steps, step) > 0) return {};
  // The one limit serves for both: a name may have up to 50 characters, and a 51st step is
  // refused.
  if (step.size() > most || steps.size() >= most) throw Refusal("no-such-step", step);
  steps.push_back(step);
  return {};
}

// The game sends this version back with each changeset, and is told to reload once it differs.
ROUTE_OF(Json, Get, "merge/v1/meta/version", MergePlayer) { return {{"version", ContentOf(call).Version}}; }
ROUTE_OF(Json, Get, "merge/v1/items/meta", MergePlayer) { return ToJson(ContentOf(call).Items); }
ROUTE_OF(Json, Get, "merge/v1/items/sequence", MergePlayer) { return ToJson(ContentOf(call).Chains); }
ROUTE_OF(Json, Get, "merge/v1/orders/pool/meta", MergePlayer) { return ToJson(ContentOf(call).Pools); }
ROUTE_OF(Json, Get, "merge/v1/orders/box/meta", MergePlayer) { return ToJson(ContentOf(call).Boxes); }

ROUTE_OF(Json, Get, "merge/v1/clean/status", MergePlayer) {
  // Asks the state directly, because a player without a game must get an answer here and not a
  // refusal.
  return {{"status", call.State<MergeGame>().IsBegun() ? "UNCLEARED" : "CLEARED"}};
}

// Coins that were earned stay.
ROUTE_OF(Json, Delete, "merge/v1/clean", MergePlayer) {
  // Energy and the time of its last point stay as well, so clearing and starting again doesn't
  // fill it up.
  call.State<MergeGame>().Clear();
  return {};
}

}  // namespace standins::backend::merge
