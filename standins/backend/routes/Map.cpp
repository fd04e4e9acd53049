/*
 * Keeps what stands on a player's map: lists it, and buys, moves and sells single things. A town
 * holds districts, each with its own decors, and roamers that belong to no district. A purchase
 * goes through PutOnMap, which picks the list by kind. Moving and selling begin with TakeOffMap,
 * which finds a thing by its id in whichever list has it. Refusals are thrown, so no step after
 * one runs.
 */
#include "standins/backend/Event.h"
#include "standins/backend/Route.h"
#include "standins/backend/town/Descriptions.h"
#include "standins/backend/town/Shop.h"

namespace standins::backend {

namespace {

struct SentSpot {
  void Fields(engine::Fields& f) {
    f("x", At.x, FieldOption::Required);
    f("y", At.y, FieldOption::Required);
  }

  IntVec2 At{0, 0};
};

// What a purchase or a move says. Each kind fills in its own share.
struct Placement {
  void Fields(engine::Fields& f) {
    f("type", Kind, FieldOption::Required);
    f("shopItemId", ShopItemId);
    f("placedCoordinate", Spot);
    f("districtId", BoughtForDistrict);
    f("districtMapItemId", MovedToDistrict);
    f("startedCell", StartedCell);
  }

  ItemKind Kind = ItemKind::IMMOVABLE;
  int64_t ShopItemId = 0;
  std::optional<SentSpot> Spot;
  int64_t BoughtForDistrict = 0;
  std::optional<int64_t> MovedToDistrict;
  std::optional<int> StartedCell;
};

// Districts alone are placed by map coordinates. That is why the spot may be missing from a
// request and is insisted on here.
Json PutDistrict(Call& call, Placed district, const Placement& placement) {
  if (!placement.Spot) throw Refusal("no-place");
  auto& town = TownOf(call);
  CheckSpot(town, placement.Spot->At);
  district.At = placement.Spot->At;
  town.Districts.push_back({district});
  return DescribeDistrict(call, town.Districts.back());
}

Json PutDecor(Call& call, Placed decor, int64_t districtId, std::optional<int> startedCell) {
  auto& catalogue = call.Rules<Catalogue>();
  auto* district = TownOf(call).FindDistrict(districtId);
  if (!district) throw Refusal("no-such-district");
  if (!startedCell) throw Refusal("no-place");
  int width = catalogue.OfModel(district->Item).Model.Size.x;
  // The start cell is an index that runs row by row through the district. With a width of 5, cell
  // 12 gives x = 12 % 5 = 2 and y = 12 / 5 = 2.
  decor.At = {*startedCell % width, *startedCell / width};
  CheckCells(catalogue, *district, catalogue.OfModel(decor.Item), decor.At);
  district->Decors.push_back(decor);
  return DescribeDecor(call, *district, decor);
}

// Kinds other than the two named become roamers. They need no place, so none is asked for or
// checked.
Json PutOnMap(Call& call, const Placed& thing, const Placement& placement) {
  switch (placement.Kind) {
    case ItemKind::DISTRICT: return PutDistrict(call, thing, placement);
    case ItemKind::IMMOVABLE: return PutDecor(call, thing, placement.BoughtForDistrict, placement.StartedCell);
    default: return DescribeRoamer(call, TownOf(call).Roamers.emplace_back(thing));
  }
}

// What was taken off the map, and out of which district if it stood in one.
struct Taken {
  Placed Thing;
  std::optional<int64_t> DistrictId;
};

// Removes the first match, looking through the decors of the districts before the roamers. Whoever
// calls it has to put the returned copy back if the thing is to stay in the town. The id of a
// district gets its own refusal, as districts can be neither moved nor sold.
Taken TakeOffMap(Town& town, int64_t id) {
  auto takeFrom = [id](std::vector<Placed>& things) -> std::optional<Placed> {
    auto found = std::ranges::find(things, id, &Placed::Id);
    if (found == things.end()) return {};
    // Copied before the erase, which leaves `found` pointing at nothing usable.
    Placed thing = *found;
    things.erase(found);
    return thing;
  };
  for (auto& district : town.Districts) {
    if (auto decor = takeFrom(district.Decors)) return {*decor, district.Id};
  }
  if (auto roamer = takeFrom(town.Roamers)) return {*roamer};
  if (town.FindDistrict(id)) throw Refusal("districts-stay");
  throw Refusal("no-such-item", "", Refusal::NotFound);
}

}  // namespace

ROUTE(Get, "v1/map/items") {
  auto& town = TownOf(call);
  Json items = Json::array();
  for (auto& district : town.Districts) {
    items.push_back(DescribeDistrict(call, district));
    for (auto& decor : district.Decors) items.push_back(DescribeDecor(call, district, decor));
  }
  for (auto& roamer : town.Roamers) items.push_back(DescribeRoamer(call, roamer));
  return items;
}

ROUTE(Get, "v1/map/districts/construction-completions") {
  auto& catalogue = call.Rules<Catalogue>();
  Json completions = Json::array();
  for (auto& district : TownOf(call).Districts) {
    completions.push_back({
        {"districtMapItemId", district.Id},
        {"progress", {{"current", CompletionOf(catalogue, district)}, {"target", 100}}},
        {"tags", WelcomeTags(catalogue.OfModel(district.Item))},
    });
  }
  return completions;
}

ROUTE(Post, "v2/shop/items/purchase") {
  auto placement = call.Body<Placement>();
  auto* item = call.Rules<Catalogue>().Find(placement.ShopItemId);
  if (!item) throw Refusal("no-such-item", "", Refusal::NotFound);
  if (!item->IsOffered) throw Refusal("not-offered");
  // PutOnMap chooses the list by the kind in the request, so that must be the item's real one.
  if (item->Kind() != placement.Kind) throw Refusal("wrong-type");

  Placed thing = Acquire(call, *item);
  int experience = ExperienceFor(call, *item);
  Json bought = PutOnMap(call, thing, placement);
  bought["experience"] = experience;
  // Comes after PutOnMap, so a spot that is refused earns no experience.
  Grant(call, {.Experience = experience});
  Tell(call, {"Built", item->Model.Key});
  return bought;
}

// Without a district, it stays in its own.
ROUTE(Put, "v1/map/items/{id}/moving") {
  auto placement = call.Body<Placement>();
  // Taken off before PutDecor checks the cells, so the check sees the district without the thing
  // itself, even when it moves by one cell.
  auto [decor, districtId] = TakeOffMap(TownOf(call), call.Path<int64_t>("id"));
  // Without a district it was a roamer, and those have no cell to start from.
  if (!districtId || placement.Kind != ItemKind::IMMOVABLE) throw Refusal("wrong-type");
  Json moved = PutDecor(call, decor, placement.MovedToDistrict.value_or(*districtId), placement.StartedCell);
  Tell(call, {"Moved", decor.Item});
  return moved;
}

ROUTE(Delete, "v1/map/items/{id}/sale") {
  auto& catalogue = call.Rules<Catalogue>();
  Placed sold = TakeOffMap(TownOf(call), call.Path<int64_t>("id")).Thing;
  auto& item = catalogue.OfModel(sold.Item);
  // Whether it was a gift counts for the permission as well as for the refund, so both read it
  // from the very thing that was removed.
  if (!catalogue.IsForSale(item, sold.IsGift)) throw Refusal("not-for-sale");
  Grant(call, catalogue.RefundOf(item, sold.IsGift));
  Tell(call, {"Sold", sold.Item});
  return {};
}

}  // namespace standins::backend
