/*
 * Turns items, packs and what is placed in a town into the JSON that the game reads. Offers and
 * placed things share the description of the model and the labels, and differ in what is added: an
 * offer gets a status, a price and its looks in the shop, a placed thing its own id, its
 * experience and perhaps a refund. Districts and decors then add where they stand.
 */
#include "standins/backend/town/Descriptions.h"

#include "standins/backend/town/Shop.h"

namespace standins::backend {

namespace {

// Tells of one currency, birds before fish before coins, so an amount in several would lose the
// rest. An empty amount becomes 0 coins.
Json DescribeCurrency(const Loot& amount) {
  if (amount.Birds > 0) return {{"type", "BIRDS"}, {"value", amount.Birds}};
  if (amount.Fish > 0) return {{"type", "FISH"}, {"value", amount.Fish}};
  return {{"type", "COINS"}, {"value", amount.Coins}};
}

// The business id is the key without its folder: "vehicles/van" gives "van". A key without a slash
// stays whole, because `npos + 1` is 0.
Json DescribeMeta(const Catalogue& catalogue, const Item& item, bool isGift) {
  auto& model = item.Model;
  Json meta = {
      {"type", NameOf(item.Kind())},
      {"businessId", model.Key.substr(model.Key.find('/') + 1)},
      {"name", model.Name},
      {"description", item.Description},
      {"shortDescription", item.Description},
      {"partnerCategory", item.Partner},
      {"assetKey", model.Key},
      {"canBeSold", catalogue.IsForSale(item, isGift)},
      {"tags", model.Tags},
  };
  if (model.Size.x > 0) meta["grid"] = {{"sizeX", model.Size.x}, {"sizeY", model.Size.y}};
  // This adds to the grid above, or starts one with nothing but bounds if the district has no
  // size.
  if (item.Kind() == ItemKind::DISTRICT) meta["grid"]["bounds"] = ToJson(model.Plots);
  return meta;
}

// A card learns from these what its item is and what it brings.
std::vector<std::string> LabelsOf(const Catalogue& catalogue, const Item& item, int brings) {
  // The caller says what the item brings: for an offer what this player would get now, for a
  // placed thing the item's plain experience.
  std::string experience = fmt::format("experience_{}", brings);
  switch (item.Kind()) {
    case ItemKind::DISTRICT: {
      // By its tags the game knows the kinds that the architect explains.
      std::vector<std::string> labels{"district", experience};
      labels.insert(labels.end(), item.Model.Tags.begin(), item.Model.Tags.end());
      return labels;
    }
    case ItemKind::PERSON: return {"character", experience};
    case ItemKind::VEHICLE: return {"vehicle", experience};
    default:
      auto& size = catalogue.SizeOf(item);
      return {size.Label, experience, fmt::format("district_progress_{}", size.Progress)};
  }
}

// The state names the model by its key, so a model that has left the catalogue makes this throw
// `BadData`.
Json DescribePlaced(Call& call, const Placed& placed) {
  auto& catalogue = call.Rules<Catalogue>();
  auto& item = catalogue.OfModel(placed.Item);
  Json described = {
      {"type", NameOf(item.Kind())},
      {"id", placed.Id},
      {"shopItemId", item.Id},
      {"meta", DescribeMeta(catalogue, item, placed.IsGift)},
      {"labels", LabelsOf(catalogue, item, item.Experience)},
      {"experience", item.Experience},
  };
  // What can't be sold has no "refund" at all, rather than one of 0.
  if (catalogue.IsForSale(item, placed.IsGift)) {
    described["refund"] = DescribeCurrency(catalogue.RefundOf(item, placed.IsGift));
  }
  return described;
}

Json DescribeVideoOffset(Call& call, const Item& item) {
  auto& offsets = call.Rules<VideoOffsets>();
  auto own = offsets.find(item.Model.Key);
  // A clip's own offsets replace the usual one entirely; they aren't merged.
  if (own != offsets.end()) return ToJson(own->second);
  return {{"large", ToJson(call.Rules<ShopRules>().UsualVideoOffset)}};
}

Json DescribeAppearance(Call& call, const Item& item) {
  auto& shop = call.Rules<ShopRules>();
  // Starts as an object, so an item with nothing special is sent as {} and not as null.
  Json appearance = Json::object();
  if (item.Price.Points > 0) appearance["purchaseButton"]["title"] = shop.PayTitle;
  if (item.HasVideo) appearance["videoOffset"] = DescribeVideoOffset(call, item);
  if (item.NeedsService) {
    // `at` throws when the partner has no service in the rules, so each partner with a locked item
    // needs an entry there.
    auto& service = shop.Services.at(item.Partner);
    appearance["unlockingAction"]["description"] = service.Task;
    // The title for points may already be in "purchaseButton"; this adds a key beside it.
    appearance["purchaseButton"]["lockedState"] = {{"title", service.Title}, {"link", service.Link}};
  }
  return appearance;
}

}  // namespace

Json DescribeOffer(Call& call, const Item& item) {
  auto status = StatusOf(call, item);
  auto& purchases = call.State<Purchases>();
  // Goes by the model and not by a single placed thing, for an offer stands for the model as a
  // whole.
  bool isGift = std::ranges::count(purchases.Gifts, item.Model.Key) > 0;
  Json offer = {
      {"id", item.Id},
      {"type", "MAP_ITEM"},
      {"meta", DescribeMeta(call.Rules<Catalogue>(), item, isGift)},
      {"status", NameOf(status)},
      {"labels", LabelsOf(call.Rules<Catalogue>(), item, ExperienceFor(call, item))},
      {"appearance", DescribeAppearance(call, item)},
  };
  if (item.Price.Points > 0) {
    offer["glintraPointsPrice"] = item.Price.Points;
  } else {
    // An offer has a price in points or in a currency, not both. What already stands on the map
    // shows its list price, while `PriceOf` also takes the town and the purchases into account.
    bool isPlaced = status == OfferStatus::PLACED;
    offer["currencyPrice"] = DescribeCurrency(isPlaced ? item.Price : PriceOf(TownOf(call), purchases, item));
  }
  return offer;
}

Json DescribeOffer(Call& call, const Pack& pack) {
  Json currencies = Json::array();
  // A pack of energy alone has an empty list here, since `DescribeCurrency` would otherwise tell
  // of 0 coins.
  if (pack.Reward.Coins > 0) currencies.push_back(DescribeCurrency({.Coins = pack.Reward.Coins}));
  return {
      {"id", pack.Id},
      {"type", "LOOT_PACK"},
      {"lootPack",
       {{"id", pack.Id},
        {"businessId", pack.Model.Key},
        {"assetKey", pack.Model.Key},
        {"name", pack.Model.Name},
        {"description", pack.Description},
        {"reward", {{"currencies", currencies}, {"actionPoints", {{"points", pack.Reward.Energy}}}}}}},
      {"glintraPointsPrice", pack.Points},
      {"status", NameOf(OfferStatus::CAN_BE_PURCHASED_FOR_POINTS)},
      {"labels", {pack.Reward.Energy > 0 ? "energy" : "coins"}},
      {"appearance", {{"purchaseButton", {{"title", call.Rules<ShopRules>().PayTitle}}}}},
  };
}

Json DescribeDistrict(Call& call, const District& district) {
  Json described = DescribePlaced(call, district);
  described["placedCoordinate"] = {{"x", district.At.x}, {"y", district.At.y}};
  return described;
}

Json DescribeDecor(Call& call, const District& district, const Placed& decor) {
  Json described = DescribePlaced(call, decor);
  described["districtId"] = district.Id;
  // Cells are numbered row by row over the district's width: in one that is 10 wide, x 3 and y 2
  // give cell 23. The width comes from the district's model, not the decor's.
  described["startedCell"] = decor.At.y * call.Rules<Catalogue>().OfModel(district.Item).Model.Size.x + decor.At.x;
  return described;
}

// Roamers belong to no district, so neither a district's id nor a cell is added.
Json DescribeRoamer(Call& call, const Placed& roamer) { return DescribePlaced(call, roamer); }

}  // namespace standins::backend
