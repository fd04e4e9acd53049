/*
 * Turns what the player does to a map item into analytics events. Each sender picks an event and
 * has a helper build its JSON; the helpers for moves, sales and placing all start from the same
 * item members and append their own. The members are mostly text, with an empty string where a
 * district or a refund is absent.
 */
#include "game/town/map/analytics/MapExtensions.h"

#include "game/analytics/named/Extensions.h"
#include "game/data/map/MapItem.h"

namespace town::map {

using analytics::AnalyticsEvents;

namespace {

Json ItemMembers(const data::MapItem& item) {
  // The order counts, because the test compares the reports as text. Meta is read without a check,
  // so it must be set.
  Json members{{"id", item.Id},
               {"shop_item_id", item.ShopItemId},
               {"name", item.Meta->Name},
               {"type", NameOf(item.Type)},
               {"service", NameOf(item.Meta->PartnerCategory)}};
  auto* decor = dynamic_cast<const data::ImmovableMapItem*>(&item);
  auto meta = item.Meta.As<data::ImmovableMeta>();
  // Both casts must succeed, as the size comes from the meta and the district from the item. A
  // grid of 2 by 3 gives "2x3"; a person gets neither member.
  if (decor && meta) {
    members["size"] = fmt::format("{}x{}", meta->Grid.SizeX, meta->Grid.SizeY);
    members["region_id"] = decor->DistrictId ? std::to_string(*decor->DistrictId) : "";
  }
  return members;
}

Json ShuffleMembers(const data::MapItem& item, std::optional<DecorPlace> from, std::optional<DecorPlace> to) {
  Json members = ItemMembers(item);
  // An absent end leaves out its two members altogether. A start in district 4 at (1, 2) gives
  // from_region "4" and from_coord "(1, 2)".
  for (auto [end, place] : {std::pair{"from", from}, {"to", to}}) {
    if (!place) continue;
    members[fmt::format("{}_region", end)] = std::to_string(place->DistrictId);
    members[fmt::format("{}_coord", end)] = fmt::format("({}, {})", place->Coord.x, place->Coord.y);
  }
  return members;
}

Json SaleMembers(const data::MapItem& item) {
  Json members = ItemMembers(item);
  // The price is what the item refunds, such as "COINS=150".
  members["price"] = item.Refund ? fmt::format("{}={}", NameOf(item.Refund->Type), item.Refund->Value) : "";
  return members;
}

Json PlacingMembers(const data::MapItem& item, DecorEditAction action) {
  Json members = ItemMembers(item);
  members["action"] = NameOf(action);
  return members;
}

}  // namespace

void SendMapItemClicked(IReportAnalytics& analytics, const data::MapItem& mapItem) {
  Send(analytics, AnalyticsEvents::map_item_clicked, ItemMembers(mapItem));
}

void SendMapShuffleStarted(IReportAnalytics& analytics, const data::MapItem& mapItem,
                           std::optional<DecorPlace> decorPlace) {
  // A move that has only begun has no destination yet, so no "to" members are sent.
  Send(analytics, AnalyticsEvents::map_item_shuffle_started, ShuffleMembers(mapItem, decorPlace, {}));
}

void SendMapShuffleComplete(IReportAnalytics& analytics, const data::MapItem& mapItem, std::optional<DecorPlace> from,
                            std::optional<DecorPlace> to) {
  Send(analytics, AnalyticsEvents::map_item_shuffled, ShuffleMembers(mapItem, from, to));
}

void SendMapItemSellClicked(IReportAnalytics& analytics, const data::MapItem& mapItem) {
  Send(analytics, AnalyticsEvents::map_item_sell_clicked, SaleMembers(mapItem));
}

void SendMapItemSellConfirmed(IReportAnalytics& analytics, const data::MapItem& mapItem) {
  Send(analytics, AnalyticsEvents::map_item_sell_approved, SaleMembers(mapItem));
}

void SendMapItemSellCancelled(IReportAnalytics& analytics, const data::MapItem& mapItem) {
  // Unlike the click and the confirmation, a cancelled sale is sent without a price.
  Send(analytics, AnalyticsEvents::map_item_sell_exit, ItemMembers(mapItem));
}

void SendMapItemPlaceChosen(IReportAnalytics& analytics, const data::MapItem& mapItem, DecorEditAction action) {
  // Carries the same members as the approval below, so only the event tells the two apart.
  Send(analytics, AnalyticsEvents::map_item_place_choosen, PlacingMembers(mapItem, action));
}

void SendMapItemPlaseChosenApproved(IReportAnalytics& analytics, const data::MapItem& mapItem, DecorEditAction action) {
  Send(analytics, AnalyticsEvents::map_item_place_choosen_approved, PlacingMembers(mapItem, action));
}

}  // namespace town::map
