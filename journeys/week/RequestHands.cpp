/*
 * Does the deeds of Hands by requests to a backend that it owns. Nearly all of them go through Do,
 * which sends, throws on a refusal and then moves the backend's clock on, so the time of a week is
 * only a sum. Services and signing in speak to the test backend directly. Wins come from the
 * seeded _luck.
 */
#include "journeys/week/RequestHands.h"

#include "journeys/merge/MergeSitting.h"
#include "journeys/week/Outlook.h"

namespace journeys {

namespace {

using namespace std::chrono_literals;
using enum HttpMethod;

// In per cent, about as the board's bot has them.
constexpr int UsualChance = 88, HardChance = 40, GuidedLevels = 6;
constexpr TimeSpan ForALevel = 80s, ForAPurchase = 25s, ForAClaim = 8s;

// Cells are counted row by row, with the width of the first district for whichever district it is.
// Were that 32, cell {4, 4} would be 4 * 32 + 4 = 132.
int CellNumberOf(const Site& site) {
  auto& catalogue = Outlook::Catalogue();
  return site.Cell.y * catalogue.OfModel(catalogue.FirstDistrict).Model.Size.x + site.Cell.x;
}

}  // namespace

RequestHands::RequestHands(uint32_t seed) : _luck(seed) { _backend.Now += 9h; }

Json RequestHands::Ask(HttpMethod method, const std::string& path) { return Do(method, path, {}, 0s); }

void RequestHands::TakeFirstSteps() {
  // The well is sent to district 1, so the meadows go first.
  Place(Outlook::Catalogue().OfModel("districts/meadows"), {.Spot = {0, 1}});
  ClaimLevel(2);
  Place(Outlook::Catalogue().OfModel("buildings/well"), {.DistrictId = 1, .Cell = {4, 4}});
  Idle(1min);
}

int RequestHands::PlayLevels(int count) {
  int wins = 0;
  for (int game = 0; game < count; ++game) wins += PlayLevel();
  return wins;
}

bool RequestHands::PlayLevel() {
  Json game = Ask(Get, "v1/mini-game/status").at(0);
  bool isRandom = game["config"]["moves"] == 0;
  int level = game["currentLevel"];
  // Holds the level by reference: a random game is started with the level of the status, but its
  // result must name the one that the start has answered with.
  auto report = [&](const char* what, TimeSpan takes) {
    auto path =
        fmt::format("v1/mini-game/{}{}?miniGameBusinessId=match3&level={}", isRandom ? "random/" : "", what, level);
    return Do(Post, path, {}, takes);
  };
  Json start = report("start", ForALevel);
  if (isRandom) level = start["level"];
  bool isHard = (isRandom ? start : game)["config"]["difficulty"] == "HARD";
  // A guided level is won without drawing any luck. Otherwise a hard one is won by a draw below
  // 40.
  bool isWon = level <= GuidedLevels || _luck.Int(0, 100) < (isHard ? HardChance : UsualChance);
  // The time of the whole level has passed at its start.
  report(isWon ? "success" : "fail", 0s);
  return isWon;
}

int RequestHands::PlayMerge() {
  MergeSitting sitting(_backend);
  sitting.Play();
  return sitting.Orders;
}

void RequestHands::Buy(const Offer& offer, const Site& site) {
  if (offer.Status == backend::OfferStatus::CAN_BE_PURCHASED_FOR_POINTS) {
    // The number grows with each payment, so no two from these hands share a requestId.
    Json intent = {{"requestId", std::to_string(++_payments)}, {"shopItemId", offer.Id}};
    Do(Post, "v2/shop/items/purchase-intent", intent, ForAClaim);
  }
  if (offer.Item) Place(*offer.Item, site);
}

void RequestHands::Place(const backend::Item& item, const Site& site) {
  Json order = {
      {"type", NameOf(item.Kind())},
      {"shopItemId", item.Id},
      {"placedCoordinate", {{"x", site.Spot.x}, {"y", site.Spot.y}}},
      {"districtId", site.DistrictId},
      {"startedCell", CellNumberOf(site)},
  };
  Do(Post, "v2/shop/items/purchase", order, ForAPurchase);
}

// The decor's id tells the backend enough, so neither the item nor the old site is needed.
void RequestHands::Move(const backend::Placed& decor, const backend::Item&, const Site&, const Site& to) {
  Json order = {{"type", "IMMOVABLE"}, {"districtMapItemId", to.DistrictId}, {"startedCell", CellNumberOf(to)}};
  Do(Put, fmt::format("v1/map/items/{}/moving", decor.Id), order, ForAPurchase / 2);
}

void RequestHands::UseServiceOf(const std::string& partner) {
  _backend.Control(Post, "players/new/services/" + partner);
  Idle(ForAPurchase);
}

// Works through a single answer. A mission that becomes ready through these claims waits for the
// next call.
void RequestHands::ClaimMissions() {
  Json log = Ask(Post, "v3/mission");
  for (auto& mission : log["missions"]) {
    if (mission["status"] != "PROGRESS_REACHED") continue;
    Do(Post, fmt::format("v2/mission/claim-reward?missionId={}", int64_t(mission["id"])), {}, ForAClaim);
  }
}

void RequestHands::ClaimLevel(int level) { Do(Post, fmt::format("v1/level-up/{}/reward", level), {}, ForAClaim); }
void RequestHands::ClaimGift() { Do(Post, "v1/everyday-reward/claim", {}, ForAClaim); }

void RequestHands::CollectStar(const Site& district) {
  Do(Post, fmt::format("v1/district/{}/mining", district.DistrictId), {}, ForAClaim);
}

// Claims once before it knows what is left, and goes on while the answer tells of more.
void RequestHands::EmptyPinata(const std::string& id) {
  while (Do(Post, "v1/pinatas/" + id + "/reward", {}, ForAClaim)["availableUsages"] > 0) continue;
}

void RequestHands::StayAway(TimeSpan time) {
  // Time passes first, so that the sign-in falls on the later hour.
  Idle(time);
  _backend.SignIn("new");
}

Json RequestHands::Do(HttpMethod method, const std::string& path, const Json& body, TimeSpan takes) {
  auto response = _backend.Send(method, path, body).Response;
  // Before the clock moves: a refused deed takes no time, and an accepted one is sent at the hour
  // it begins.
  if (!response.IsSuccess()) throw Failure(fmt::format("The backend refuses {}: {}", path, response.Body));
  Idle(takes);
  return ParseWireJson(response.Body);
}

}  // namespace journeys
