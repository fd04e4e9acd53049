/*
 * Reads a reward from JSON, counts its contents by kind, and adds, tests and prints rewards. Three
 * tables tie kinds to amounts, chest ids and promo code services; `GetCount` searches them in turn
 * and takes a kind found in none for a booster. `FirstReward` and the count by name both rest on
 * it, so an entry added to a table reaches them too.
 */
#include "game/api/rewards/RewardData.h"

#include "engine/base/Log.h"
#include "game/api/fields/ReadBy.h"

namespace api {

namespace {

// `operator+=` goes through this table as well, so an amount entered here is both counted and
// added up.
constexpr std::pair<RewardType, int RewardData::*> AmountKinds[] = {
    {RewardType::ActionPoints, &RewardData::ActionPoints},
    {RewardType::Resources, &RewardData::Resources},
    {RewardType::GlintraPoints, &RewardData::GlintraPoints},
    {RewardType::Experience, &RewardData::Experience},
};

// The ids must match exactly. A chest with another id stays in the reward, but is counted under no
// kind.
constexpr std::pair<RewardType, std::string_view> ChestKinds[] = {
    {RewardType::Merge2_Chest_Booster_1, "ChestBoosters1"}, {RewardType::Merge2_Chest_Booster_2, "ChestBoosters2"},
    {RewardType::Merge2_Chest_Booster_3, "ChestBoosters3"}, {RewardType::Merge2_Chest_Energy_1, "ChestEnergy1"},
    {RewardType::Merge2_Chest_Park_1, "ChestPark1"},        {RewardType::Merge2_Chest_Park_2, "ChestPark2"},
    {RewardType::Merge2_Chest_Park_3, "ChestPark3"},
};

constexpr std::pair<RewardType, PromoCodeService> PromoCodeKinds[] = {
    {RewardType::Promo_Code_Tradory, PromoCodeService::TRADORY},
    {RewardType::Promo_Code_Pantrix, PromoCodeService::PANTRIX},
    {RewardType::Promo_Code_Chomvel, PromoCodeService::CHOMVEL},
};

// A number, or an object that may hold one.
int ReadGlintraPoints(const Json& data) {
  struct Points {
    int Amount = 0;

    void Fields(engine::Fields& f) { f("amount", Amount); }
  };
  // A bare 5 gives 5, {"amount": 3} gives 3, and an object without an amount gives 0.
  return data.is_object() ? FromJson<Points>(data).Amount : FromJson<int>(data);
}

// Boosters are names, or objects that may have one.
std::vector<Match3ItemData> ReadBoosters(const Json& data) {
  struct Booster {
    std::string Type;

    void Fields(engine::Fields& f) { f("type", Type); }
  };
  std::vector<Match3ItemData> boosters;
  for (auto& booster : FromJson<std::vector<Json>>(data)) {
    // An entry without a type, or with a name that no booster has, still yields an item, so the
    // list stays as long as the one in the answer.
    auto name = booster.is_object() ? FromJson<Booster>(booster).Type : FromJson<std::string>(booster);
    boosters.push_back(Match3ItemData::Named(name));
  }
  return boosters;
}

// Whoever its owner is said to be, it is the merge-two game.
bool IsChest(const Json& piece) { return piece.contains("owner") && piece.contains("externalId"); }

// The order of the checks matters: the key must exist before it is looked up in constant data, and
// the value must be a string before it is taken by reference. With exact letter case "TRADORY"
// passes and "tradory" doesn't.
bool IsPromoCode(const Json& code) {
  return code.contains("service") && code["service"].is_string() &&
         ParseEnum<PromoCodeService>(code["service"].get_ref<const std::string&>(), LetterCase::Exact);
}

template <class List, class NameOfElement>
std::string Listed(const List& list, NameOfElement name) {
  std::vector<std::string> names;
  for (auto& element : list) names.emplace_back(name(element));
  return fmt::format("[{}]", fmt::join(names, ", "));
}

}  // namespace

// Action points, experience and resources have to be there, or reading throws; the rest may be
// missing. Status, cards, tickets and the unlocked item aren't read here and keep what they had.
void RewardData::Fields(engine::Fields& f) {
  f.Through<ReadBy<Inner<int, "points">>>("actionPoints", ActionPoints, FieldOption::Required);
  f("experience", Experience, FieldOption::Required);
  f("resources", Resources, FieldOption::Required);
  f.Through<ReadBy<ReadGlintraPoints>>("glintraPoints", GlintraPoints, FieldOption::NullIsMissing);
  f.Through<ReadBy<ReadBoosters>>("match3Items", Match3Items);
  // `KnownOnly` drops the pieces that fail the check, so one odd chest or promo code doesn't spoil
  // the whole reward.
  f.Through<ReadBy<KnownOnly<ExternalLootData, IsChest>>>("externalLootPieces", ExternalLootPieces);
  f.Through<ReadBy<KnownOnly<PromoCodeRewardData, IsPromoCode>>>("promocodes", PromoCodes);
}

int RewardData::GetCount(RewardType type) const {
  for (auto [kind, amount] : AmountKinds) {
    if (kind == type) return this->*amount;
  }
  for (auto [kind, id] : ChestKinds) {
    if (kind == type) return int(std::ranges::count(ExternalLootPieces, id, &ExternalLootData::ExternalId));
  }
  for (auto [kind, service] : PromoCodeKinds) {
    if (kind == type) return int(std::ranges::count(PromoCodes, service, &PromoCodeRewardData::Service));
  }
  // Boosters without a match carry `ActionPoints`, but that kind has been answered from the
  // amounts above, so they never count as energy.
  return int(std::ranges::count(Match3Items, type, &Match3ItemData::ItemType));
}

int RewardData::GetCount(std::string_view type) const {
  // Exact letter case: "Hook" is counted, while "hook" is logged and gives 0.
  if (auto kind = ParseEnum<RewardType>(type, LetterCase::Exact)) return GetCount(*kind);
  Log::Error("can't parse type {} as RewardType", type);
  return 0;
}

// The enumeration decides, not the size: with 10 experience and 5 resources it is the resources.
// When nothing counts, the default result has a count of 0 and converts to false.
RewardAmount RewardData::FirstReward() const {
  for (auto& member : EnumMembers<RewardType>()) {
    auto type = RewardType(member.Value);
    if (int count = GetCount(type); count > 0) return {type, count};
  }
  return {};
}

bool RewardData::IsEmpty() const {
  // One amount above zero is enough; negative ones are as good as none. Status and `UnlockMetaId`
  // don't matter, so a reward that only unlocks an item is empty.
  return std::max({ActionPoints, Resources, GlintraPoints, Experience, Tickets}) <= 0 && Cards.empty() &&
         Match3Items.empty() && ExternalLootPieces.empty() && PromoCodes.empty();
}

RewardData& RewardData::operator+=(const RewardData& other) {
  for (auto& [kind, amount] : AmountKinds) this->*amount += other.*amount;
  // Lists are appended with their duplicates, since the number of equal entries is what `GetCount`
  // returns.
  std::ranges::copy(other.Cards, std::back_inserter(Cards));
  std::ranges::copy(other.Match3Items, std::back_inserter(Match3Items));
  std::ranges::copy(other.ExternalLootPieces, std::back_inserter(ExternalLootPieces));
  std::ranges::copy(other.PromoCodes, std::back_inserter(PromoCodes));
  // Tickets have no kind and so no place in the table; they need a line of their own.
  Tickets += other.Tickets;
  return *this;
}

int RewardData::ExternalLootPiecesCount() const {
  // The views point into the pieces' own strings, which stay untouched while the set lives. Chests
  // with ids A, B and A give 2.
  std::set<std::string_view> ids;
  for (auto& piece : ExternalLootPieces) ids.insert(piece.ExternalId);
  return int(ids.size());
}

std::string RewardData::ToString() const {
  // Arguments meet their braces by position alone: two numbers swapped would still compile and be
  // logged under the wrong names.
  return fmt::format(
      "RewardData:Status - {} | ActionPoints - {} | Experience - {} | GlintraPoints - {} | Resources - {} | "
      "Tickets - {} | IsFirstTicket - {} | Match3Items - {} | Cards - {} |ExternalLootPieces - {} | PromoCodes - {}",
      NameOf(Status), ActionPoints, Experience, GlintraPoints, Resources, Tickets, IsFirstTicket ? "True" : "False",
      Listed(Match3Items, [](auto& booster) { return NameOf(booster.ItemType); }),
      Listed(Cards, [](int card) { return std::to_string(card); }),
      Listed(ExternalLootPieces, [](auto& piece) { return piece.ExternalId; }),
      Listed(PromoCodes, [](auto& code) { return NameOf(code.Service); }));
}

}  // namespace api
