#include "standins/backend/town/RegionMap.h"

#include <re2/re2.h>

#include "standins/backend/Route.h"
#include "standins/backend/routes/Account.h"
#include "standins/backend/routes/Levels.h"
#include "standins/backend/routes/Partners.h"
#include "standins/backend/town/Shop.h"
#include "standins/backend/town/Town.h"

namespace standins::backend {

namespace {

struct Spot {
  void Fields(engine::Fields& f) {
    f("name", Name);
    f("size", Size);
  }

  std::string Name;
  int Size = 0;
};

// What the workshop tells of a region's ground.
struct RegionFacts {
  void Fields(engine::Fields& f) {
    f("key", Key);
    f("spots", Spots);
  }

  std::string Key;
  std::vector<Spot> Spots;
};

struct Region {
  void Fields(engine::Fields& f) {
    f("Id", Id);
    f("Level", Level);
    f("Model", Model);
    f("Rewards", Rewards);
  }

  std::string Id;
  int Level = 1;
  RegionFacts Model;
  // In place of those that all others pay.
  std::vector<Loot> Rewards;
};

// A building that everybody has from the beginning.
struct OwnBuilding {
  void Fields(engine::Fields& f) {
    f("Id", Id);
    f("AssetKey", AssetKey);
    f("Name", Name);
    f("Description", Description);
  }

  int64_t Id = 0;
  std::string AssetKey, Name, Description;
};

// One of the three things that a region's progress adds up from.
struct Share {
  void Fields(engine::Fields& f) {
    f("Tag", Tag);
    f("Type", Type);
    f("Most", Most);
    f("Weight", Weight);
  }

  std::string Tag, Type;
  int Most = 1;
  float Weight = 0;
};

struct RegionRules {
  void Fields(engine::Fields& f) {
    f("AlwaysOpen", AlwaysOpen);
    f("Regions", Regions);
    f("OwnBuildings", OwnBuildings);
    f("LentModels", Keys);
    f("Presents", Presents);
    f("Shares", Shares);
    f("SubscriptionWeight", SubscriptionWeight);
    f("Cutoffs", Cutoffs);
    f("Rewards", Rewards);
  }

  const Region* Find(std::string_view id) const {
    auto found = std::ranges::find(Regions, id, &Region::Id);
    return found == Regions.end() ? nullptr : &*found;
  }
  // What the map calls one of the present town's models; nothing for one that it doesn't have.
  const std::string* KeyOf(const std::string& model) const {
    for (auto* keys : {&Keys, &Presents}) {
      if (auto found = keys->find(model); found != keys->end()) return &found->second;
    }
    return nullptr;
  }
  const Share* ShareOf(const Item& item) const {
    auto found =
        std::ranges::find_if(Shares, [&](auto& share) { return std::ranges::count(item.Model.Tags, share.Tag); });
    return found == Shares.end() ? nullptr : &*found;
  }

  // These have no padlock.
  std::vector<std::string> AlwaysOpen;
  std::vector<Region> Regions;
  std::vector<OwnBuilding> OwnBuildings;
  // What the older town calls the present one's models.
  std::map<std::string, std::string> Keys;
  // The same for what seasons give, under the keys by which the game shows it among their rewards.
  std::map<std::string, std::string> Presents;
  std::vector<Share> Shares;
  float SubscriptionWeight = 0;
  // The progress from which on each of the rewards is paid.
  std::vector<float> Cutoffs;
  std::vector<Loot> Rewards;
};

struct OpenedRegions {
  void Fields(engine::Fields& f) {
    f("Opened", Opened);
    f("EmptyUntil", EmptyUntil);
  }

  std::vector<std::string> Opened;
  // Those whose reward was claimed.
  std::map<std::string, DateTime> EmptyUntil;
};

// Where the buildings of each key stand.
struct SpotsInUse {
  void Fields(engine::Fields& f) {
    f("ByModel", ByModel);
    f("AreKeptForPresents", AreKeptForPresents);
  }

  std::map<std::string, std::vector<std::string>> ByModel;
  // At first, what seasons gave shared those of equal buildings.
  bool AreKeptForPresents = false;
};

bool IsOpen(Call& call, const Region& region) {
  return region.Level <= 1 || std::ranges::count(call.State<OpenedRegions>().Opened, region.Id) > 0;
}

struct Product {
  int64_t Id = 0;
  // Of its model, but what a season gives has another: so it takes no spot from an equal thing.
  std::string Key;
  Json Meta;
  // The player was told of it, or will be once it stands there, so it never goes for anything else.
  bool IsEarned = false;
  // What was only bought has to go for it when there is no spot left.
  bool ComesFirst = false;
  std::string Spot, Region;
  const backend::Share* Share = nullptr;
};

int SizeIn(const std::string& assetKey) {
  static const re2::RE2 plot(R"([a-z]_(\d{2})_)");
  int size = 0;
  re2::RE2::PartialMatch(assetKey, plot, &size);
  return size;
}

Json DescribeMeta(int64_t id, std::string_view type, const std::string& assetKey, const std::string& name,
                  const std::string& description) {
  auto businessId = assetKey.substr(assetKey.find('/') + 1);
  return {{"id", id},
          {"name", name},
          {"description", description},
          {"shortDescription", description},
          {"metaType", type},
          {"assetKey", assetKey},
          {"businessId", businessId},
          {"category", ""},
          {"displayCategory", ""},
          {"size", SizeIn(assetKey)}};
}

// As it stands on the map, where its model has a key of its own.
Json DescribeItem(const Item& item, const std::string& assetKey) {
  return DescribeMeta(item.Id, NameOf(item.Kind()), assetKey, item.Model.Name, item.Description);
}

struct MetaIds {
  void Fields(engine::Fields& f) { f("ids", Ids, FieldOption::Required); }

  std::vector<int64_t> Ids;
};

// None of what is placed in the present town has such a high id.
constexpr int64_t FirstPresent = 1'000'000;

// What is missed least comes last.
std::vector<Placed> BelongingsOf(Call& call) {
  auto& town = TownOf(call);
  std::vector<Placed> all = town.Roamers;
  for (auto& district : town.Districts) all.insert(all.end(), district.Decors.begin(), district.Decors.end());
  std::ranges::sort(all, {}, &Placed::Id);
  auto present = [&](const std::string& model, bool isGift) {
    int64_t id = FirstPresent + call.Rules<Catalogue>().OfModel(model).Id;
    // A season that comes again gives the same again.
    while (std::ranges::count(all, id, &Placed::Id)) id += FirstPresent;
    return Placed{.Id = id, .Item = model, .IsGift = isGift};
  };
  // A partner who opens brings their house, unless the player has bought one.
  for (auto& [model, key] : call.Rules<RegionRules>().Keys | std::views::reverse) {
    auto isBought = [&](const Placed& own) { return own.Item == model && !own.IsGift; };
    if (IsHouseOfOpenPartner(call, key) && std::ranges::none_of(all, isBought)) all.push_back(present(model, false));
  }
  // Nobody has to place a present here.
  for (auto& model : call.State<Purchases>().Gifts) all.insert(all.begin(), present(model, true));
  return all;
}

// All stay where they are when others come or go, or another region opens.
void FindSpots(Call& call, std::vector<Product*> buildings) {
  using Place = std::pair<std::string, std::string>;
  std::map<int, std::vector<Place>> free;
  for (auto& region : call.Rules<RegionRules>().Regions) {
    if (!IsOpen(call, region)) continue;
    for (auto& spot : region.Model.Spots) free[spot.Size].push_back({spot.Name, region.Id});
  }
  auto sizeOf = [](Product* building) { return building->Meta["size"].get<int>(); };
  auto settle = [&](Product* building, std::vector<Place>::iterator place) {
    std::tie(building->Spot, building->Region) = *place;
    free[sizeOf(building)].erase(place);
  };

  auto& [inUse, areKeptForPresents] = call.State<SpotsInUse>();
  // Presents took the last spots before these were kept. Now they take the first, where the player sees them.
  bool areFromBefore = inUse.empty();
  if (!areFromBefore) std::ranges::stable_partition(buildings, &Product::IsEarned);
  auto settleAgain = [&](Product* building, auto&& spots) {
    if (!building->Spot.empty()) return;
    auto& places = free[sizeOf(building)];
    auto spot = std::ranges::find_first_of(spots, places, {}, {}, &Place::first);
    if (spot != spots.end()) settle(building, std::ranges::find(places, *spot, &Place::first));
  };
  if (!std::exchange(areKeptForPresents, true)) {
    // From the last one on: equal presents once had one id, and only the last of them was seen.
    for (auto* building : buildings) settleAgain(building, inUse[building->Meta["assetKey"]] | std::views::reverse);
  }
  for (auto* building : buildings) settleAgain(building, inUse[building->Key]);
  for (auto* building : buildings) {
    if (!building->Spot.empty()) continue;
    auto& places = free[sizeOf(building)];
    if (!places.empty()) {
      auto place = places.begin();
      if (areFromBefore && building->Id >= FirstPresent) {
        place = std::prev(places.end());
      } else if (!areFromBefore && building->Meta.value("representsService", false)) {
        // Whoever opens a region is told that it has room for new partners. The one that has opened last is the last.
        place = std::ranges::find(places, places.back().second, &Place::second);
      }
      settle(building, place);
    } else if (building->ComesFirst) {
      auto others = buildings | std::views::reverse;
      auto gives = std::ranges::find_if(others, [&](Product* other) {
        return !other->IsEarned && !other->Spot.empty() && sizeOf(other) == sizeOf(building);
      });
      if (gives == others.end()) continue;
      building->Region = (*gives)->Region;
      building->Spot = std::exchange((*gives)->Spot, {});
    }
  }
  inUse.clear();
  for (auto* building : buildings) {
    if (!building->Spot.empty()) inUse[building->Key].push_back(building->Spot);
  }
}

// What there is no spot for waits until another region opens.
std::vector<Product> ProductsOf(Call& call) {
  auto& rules = call.Rules<RegionRules>();
  auto& catalogue = call.Rules<Catalogue>();
  std::vector<Product> products;
  for (auto& own : rules.OwnBuildings) {
    products.push_back({.Id = own.Id,
                        .Key = own.AssetKey,
                        .Meta = DescribeMeta(own.Id, "IMMOVABLE", own.AssetKey, own.Name, own.Description),
                        .IsEarned = true,
                        .ComesFirst = true});
  }
  bool areAllOpen = std::ranges::all_of(rules.Regions, [&](auto& region) { return IsOpen(call, region); });
  std::set<std::string> houses;
  for (auto& placed : BelongingsOf(call)) {
    auto* key = rules.KeyOf(placed.Item);
    if (!key) continue;
    auto& item = catalogue.OfModel(placed.Item);
    // The player looks for what a season gives. A partner's house comes with the next region while there is one.
    bool isPresent = placed.IsGift && rules.Presents.contains(placed.Item);
    bool isHouse = !placed.IsGift && IsHouseOfOpenPartner(call, *key) && houses.insert(*key).second;
    Product product{.Id = placed.Id,
                    .Key = isPresent ? rules.Presents.at(placed.Item) : *key,
                    .Meta = DescribeItem(item, *key),
                    .IsEarned = isPresent || isHouse,
                    .ComesFirst = isPresent || (isHouse && areAllOpen)};
    if (item.Partner != Item().Partner) product.Meta["category"] = item.Partner;
    product.Meta["representsService"] = !isPresent && IsHouseOfPartner(call, *key);
    if (item.Kind() == ItemKind::IMMOVABLE) product.Share = rules.ShareOf(item);
    if (product.Share) product.Meta["decorType"] = product.Share->Type;
    products.push_back(product);
  }

  auto isBuilding = [](const Product& product) { return product.Meta["metaType"] == "IMMOVABLE"; };
  std::vector<Product*> buildings;
  for (auto& product : products | std::views::filter(isBuilding)) buildings.push_back(&product);
  FindSpots(call, buildings);
  std::erase_if(products, [&](auto& product) { return isBuilding(product) && product.Spot.empty(); });
  return products;
}

// How far a region has come, by the types of its decors.
struct Progress {
  std::map<std::string, int> Counts;
  std::map<std::string, float> Parts;
  float Subscription = 0, Sum = 0;
};

Progress ProgressOf(Call& call, const std::vector<Product>& products, const Region& region) {
  auto& rules = call.Rules<RegionRules>();
  Progress progress;
  for (auto& share : rules.Shares) {
    int count = int(std::ranges::count_if(
        products, [&](const Product& product) { return product.Share == &share && product.Region == region.Id; }));
    progress.Counts[share.Type] = count;
    progress.Parts[share.Type] = share.Weight * float(std::min(count, share.Most)) / float(share.Most);
    progress.Sum += progress.Parts[share.Type];
  }
  if (call.State<Account>().HasGlintra) progress.Subscription = rules.SubscriptionWeight;
  progress.Sum += progress.Subscription;
  return progress;
}

const Loot& RewardFor(const RegionRules& rules, const Region& region, float progress) {
  size_t tier = 0;
  while (tier + 1 < rules.Cutoffs.size() && progress >= rules.Cutoffs[tier + 1]) ++tier;
  return (region.Rewards.empty() ? rules.Rewards : region.Rewards).at(tier);
}

DateTime EndOfDay(Call& call) { return std::chrono::floor<std::chrono::days>(call.Now()) + std::chrono::days(1); }

int64_t SecondsOf(DateTime time) { return std::chrono::floor<std::chrono::seconds>(time.time_since_epoch()).count(); }

Json DescribeStats(const RegionRules& rules, const Region& region, const Progress& progress) {
  Json most;
  for (auto& share : rules.Shares) most[share.Type] = share.Most;
  auto amounts = [](auto& counts) {
    return Json{{"tovnikDecorAmount", counts.at("TOVNIK")},
                {"serviceDecorAmount", counts.at("SERVICE")},
                {"exclusiveDecorAmount", counts.at("EXCLUSIVE")}};
  };
  return {{"regionName", region.Id},
          {"currentStats", amounts(progress.Counts)},
          {"maxStats", amounts(most)},
          {"currentProgress",
           {{"tovnikProgress", progress.Parts.at("TOVNIK")},
            {"serviceProgress", progress.Parts.at("SERVICE")},
            {"exclusiveProgress", progress.Parts.at("EXCLUSIVE")},
            {"glintraProgress", progress.Subscription}}},
          {"rewardCutoffs", rules.Cutoffs}};
}

Json DescribeReward(Call& call, const Region& region, const Progress& progress) {
  auto& emptyUntil = call.State<OpenedRegions>().EmptyUntil;
  bool isClaimed = emptyUntil.contains(region.Id) && !call.HasCome(emptyUntil.at(region.Id), std::chrono::days(1));
  Json loot = DescribeBundle(RewardFor(call.Rules<RegionRules>(), region, progress.Sum));
  loot["actionPoints"].update({{"capacityIncrease", 0}, {"boosts", Json::array()}});
  return {{"availabilityStart", SecondsOf(EndOfDay(call) - std::chrono::days(1))},
          {"availabilityEnd", SecondsOf(EndOfDay(call))},
          {"status", isClaimed ? "REWARD_CLAIMED" : "REWARD_ISSUED"},
          {"miningRewardProgress", progress.Sum},
          {"regionLoot", loot}};
}

}  // namespace

RULES(RegionRules)
STATE(OpenedRegions)
STATE(SpotsInUse)

std::vector<std::string> OpenRegionsOf(Call& call) {
  auto& rules = call.Rules<RegionRules>();
  std::vector<std::string> open;
  for (auto& region : rules.Regions) {
    if (IsOpen(call, region)) open.push_back(region.Id);
  }
  open.insert(open.end(), rules.AlwaysOpen.begin(), rules.AlwaysOpen.end());
  return open;
}

Json DescribeClosedRegions(Call& call) {
  Json levels = Json::object();
  for (auto& region : call.Rules<RegionRules>().Regions) {
    if (!IsOpen(call, region)) levels[region.Id] = region.Level;
  }
  return {{"regionsWithLevels", levels}};
}

Json DescribeBelongings(Call& call) {
  constexpr int MediumSize = 4;
  int small = 0, medium = 0, people = 0, vehicles = 0;
  for (auto& product : ProductsOf(call)) {
    auto type = product.Meta["metaType"];
    if (type == "PERSON")
      ++people;
    else if (type == "VEHICLE")
      ++vehicles;
    else
      ++(int(product.Meta["size"]) < MediumSize ? small : medium);
  }
  return {{"smallDecor", small}, {"mediumDecor", medium}, {"people", people}, {"vehicles", vehicles}};
}

Json DescribeProducts(Call& call) {
  Json all = Json::array();
  for (auto& product : ProductsOf(call)) {
    all.push_back({{"id", product.Id}, {"refund", 0}, {"spot", product.Spot}, {"metaData", product.Meta}});
  }
  return all;
}

std::optional<int64_t> FindOnMap(Call& call, const std::string& assetKey) {
  for (auto& product : ProductsOf(call)) {
    if (product.Key == assetKey) return product.Meta["id"].get<int64_t>();
  }
  return {};
}

ROUTE(Put, "v1/user/map/regions") {
  auto& opened = call.State<OpenedRegions>().Opened;
  std::stringstream ids(call.Query("new"));
  for (std::string id; std::getline(ids, id, ',');) {
    auto* region = call.Rules<RegionRules>().Find(id);
    if (!region) throw Refusal("no-such-region", id);
    if (LevelOf(call).Number < region->Level) throw Refusal("level-not-reached", id);
    if (!IsOpen(call, *region)) opened.push_back(id);
  }
  return {};
}

// What isn't for this map has no description.
ROUTE(Post, "v1/metas") {
  auto& rules = call.Rules<RegionRules>();
  Json metas = Json::array();
  for (int64_t id : call.Body<MetaIds>().Ids) {
    auto* item = call.Rules<Catalogue>().Find(id);
    auto* key = item ? rules.KeyOf(item->Model.Key) : nullptr;
    if (key) metas.push_back(DescribeItem(*item, *key));
  }
  return {{"metas", metas}};
}

ROUTE(Get, "v1/map/products") { return DescribeProducts(call); }

ROUTE(Get, "v2/mining") {
  auto products = ProductsOf(call);
  Json regions = Json::array();
  for (auto& region : call.Rules<RegionRules>().Regions) {
    if (!IsOpen(call, region)) continue;
    auto progress = ProgressOf(call, products, region);
    regions.push_back({{"userRegionStats", DescribeStats(call.Rules<RegionRules>(), region, progress)},
                       {"availableMining", DescribeReward(call, region, progress)}});
  }
  return {{"hasGlintra", call.State<Account>().HasGlintra},
          {"currentTime", SecondsOf(call.Now())},
          {"regionsMining", regions}};
}

ROUTE(Get, "v1/user-regions-stats") {
  auto products = ProductsOf(call);
  Json stats = Json::array();
  for (auto& region : call.Rules<RegionRules>().Regions) {
    if (!IsOpen(call, region)) continue;
    stats.push_back(DescribeStats(call.Rules<RegionRules>(), region, ProgressOf(call, products, region)));
  }
  return {{"userRegionsStats", stats}};
}

// An empty one gives nothing, for the game's clock may run a little ahead.
ROUTE(Post, "v2/{region}/mining/claim") {
  auto* region = call.Rules<RegionRules>().Find(call.Path("region"));
  if (!region || !IsOpen(call, *region)) throw Refusal("no-such-region", call.Path("region"));
  auto& emptyUntil = call.State<OpenedRegions>().EmptyUntil[region->Id];
  if (call.HasCome(emptyUntil, std::chrono::days(1))) {
    emptyUntil = EndOfDay(call);
    Grant(call, RewardFor(call.Rules<RegionRules>(), *region, ProgressOf(call, ProductsOf(call), *region).Sum));
  }
  return {{"status", "REWARD_CLAIMED"}, {"regionName", region->Id}};
}

}  // namespace standins::backend
