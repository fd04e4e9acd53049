/*
 * Fills an Outlook with what the backend says and what the rule book adds. Refresh asks the Hands
 * for one state and hands its parts to the Read methods; levels, missions and the shop need
 * further requests of their own. The order counts: the missions are compared with the level, and
 * the statuses are worked out from the town, so both must be fresh by then. Quests and Collected
 * are filled with the help of RuleOfMission, the offers with that of the catalogue.
 */
#include "journeys/week/Outlook.h"

#include "engine/data/Records.h"
#include "engine/files/GameFolder.h"
#include "standins/backend/routes/Levels.h"

namespace journeys {

namespace {

// Built on the first call and kept until the program ends. The references given out below, and the
// rules that Collected points to, rely on that.
const backend::RuleBook& RulesOfTheGame() {
  static const backend::RuleBook rules(GameFolder() / "standins/backend/data", "en");
  return rules;
}

// Only the remainder of the id is looked up, so ids that are a multiple of IdsPerTurn apart share
// one rule. Throws when no line has it.
const backend::MissionRule& RuleOfMission(int64_t id) {
  for (auto& line : Outlook::MissionRules().Lines) {
    auto rule = std::ranges::find(line.Missions, id % backend::MissionRules::IdsPerTurn, &backend::MissionRule::Id);
    if (rule != line.Missions.end()) return *rule;
  }
  throw ArgumentError(fmt::format("No rule has the mission {}", id));
}

// What the catalogue doesn't know is a loot pack: it has no Item, its name is elsewhere in the
// answer, and its price is in points alone.
Offer ReadOffer(const Json& described, backend::Category category) {
  Offer offer{.Id = described["id"], .Category = category, .Item = Outlook::Catalogue().Find(described["id"])};
  offer.Name = described[offer.Item ? "meta" : "lootPack"]["name"];
  offer.Status = FromJson<backend::OfferStatus>(described["status"]);
  offer.Price = offer.Item ? offer.Item->Price : backend::Loot{.Points = described["glintraPointsPrice"]};
  return offer;
}

}  // namespace

const backend::Catalogue& Outlook::Catalogue() { return RulesOfTheGame().Get<backend::Catalogue>(); }
const backend::MissionRules& Outlook::MissionRules() { return RulesOfTheGame().Get<backend::MissionRules>(); }

void Outlook::Refresh() {
  if (Offers.empty()) ReadShop();
  Json state = _hands.State();
  Purse = FromJson<backend::Loot>(state["Wallet"]);
  // After the wallet, which replaces the whole purse.
  Purse.Energy = state["Energy"]["Amount"];
  BoardLevel = state["Match3"]["Level"];
  Town = FromJson<backend::Town>(state["Town"]);
  ReadLevels(state["Career"]);
  ReadMissions(state["MissionLog"]);
  ReadStatuses(FromJson<backend::Purchases>(state["Purchases"]));
}

bool Outlook::CanAfford(const Offer& offer) const {
  // Hands pay points only for CAN_BE_PURCHASED_FOR_POINTS; an opened offer is placed without a
  // payment, so the purse doesn't matter.
  if (offer.Price.Points > 0 && offer.Status == backend::OfferStatus::OPENED) return true;
  return std::ranges::all_of(Currencies, [&](auto& kind) { return Purse.*kind.second >= offer.Price.*kind.second; });
}

bool Outlook::Has(const backend::Item& item) const {
  return backend::CountIn(Town, item) > 0 ||
         std::ranges::count(Town.Districts, item.Model.Key, &backend::District::Item) > 0;
}

bool Outlook::HasDistrict(std::string_view tag) const {
  return std::ranges::any_of(Town.Districts, [&](auto& district) {
    return std::ranges::count(Catalogue().OfModel(district.Item).Model.Tags, tag) > 0;
  });
}

// A quest's subject is a prefix: "buildings/" is met by "buildings/well".
bool Outlook::IsAskedFor(std::string_view event, std::string_view subject) const {
  return std::ranges::any_of(Quests, [&](const Quest& quest) {
    return !quest.IsReached && !quest.IsLocked && quest.Event == event && subject.starts_with(quest.Subject);
  });
}

void Outlook::ReadLevels(const Json& record) {
  auto career = FromJson<backend::Career>(record);
  Level = _hands.Ask(HttpMethod::Get, "v2/level-up/info")["currentLevel"];
  UnclaimedLevels.clear();
  // Starts at level 2 at the earliest. With ClaimedUpTo 3, Claimed {5} and Level 6, what remains
  // is 4 and 6.
  for (int level = std::max(career.ClaimedUpTo, 1) + 1; level <= Level; ++level) {
    if (std::ranges::count(career.Claimed, level) == 0) UnclaimedLevels.push_back(level);
  }
}

void Outlook::ReadMissions(const Json& log) {
  Quests.clear();
  Json answer = _hands.Ask(HttpMethod::Post, "v3/mission");
  for (auto& mission : answer["missions"]) {
    auto& rule = RuleOfMission(mission["id"]);
    auto& errand = MissionRules().Errands.at(rule.Errand);
    // The item that a rule names itself goes before the general subject of its errand.
    Quests.push_back({
        .Id = mission["id"],
        .BusinessId = rule.BusinessId,
        .IsReached = mission["status"] == "PROGRESS_REACHED",
        .IsLocked = Level < rule.Level,
        .Event = errand.Event,
        .Subject = rule.Item.empty() ? errand.Subject : rule.Item,
    });
  }
  for (auto& entry : log["Entries"]) {
    if (entry["IsCollected"] == true) Collected[entry["Id"]] = &RuleOfMission(entry["Id"]);
  }
}

// What is pinned is in its own category, too.
void Outlook::ReadShop() {
  for (auto category : RulesOfTheGame().Get<backend::ShopRules>().Categories) {
    if (category == backend::Category::PROMO) continue;
    Json answer = _hands.Ask(HttpMethod::Get, fmt::format("v2/shop/categories/{}/items", NameOf(category)));
    for (auto& described : answer["shopItems"]) Offers.push_back(ReadOffer(described, category));
  }
}

// To read the whole shop again after each deed would take longer than all the rest.
void Outlook::ReadStatuses(const backend::Purchases& purchases) {
  Payments = purchases.PaymentsEver;
  for (auto& offer : Offers) {
    // Loot packs keep the status they had when the shop was read.
    if (!offer.Item) continue;
    offer.Status = backend::StatusOf(Town, purchases, *offer.Item);
    if (offer.Price.Points == 0) offer.Price = backend::PriceOf(Town, purchases, *offer.Item);
  }
}

}  // namespace journeys
