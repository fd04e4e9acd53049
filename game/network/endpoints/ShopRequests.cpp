/*
 * Fetches shop items by a list of ids and names the body fields of the purchase requests. Both
 * public item lookups end in `GetBy` and differ only in the query parameter they pass to it.
 */
#include "game/network/endpoints/ShopRequests.h"

namespace network {

Task<ShopItemsRequest::Items> ShopItemsRequest::GetBy(std::string_view parameter,
                                                      const std::vector<int64_t>& ids) const {
  // `in_place` makes an answer that holds an empty list, as opposed to an answer that holds
  // nothing.
  if (ids.empty()) return Task<Items>::Done(Items(std::in_place));
  // The ids travel in one parameter: 3, 5 and 8 become `3,5,8`.
  return BaseGetRequest::GetAsync({}, RequestParamHelper().AddParam(parameter, fmt::format("{}", fmt::join(ids, ","))));
}

void ShopItemPurchaseRequest::DecorPurchaseRequest::Fields(engine::Fields& f) {
  f("shopItemId", ShopItemId);
  f("districtId", DistrictId);
  f("startedCell", StartedCell);
  f("type", Type, FieldOption::EnumByName);
}

void ShopItemPurchaseRequest::DistrictPurchaseRequest::Fields(engine::Fields& f) {
  f("shopItemId", ShopItemId);
  f("placedCoordinate", PlacedCoord);
  f("type", Type, FieldOption::EnumByName);
}

void ShopItemPurchaseRequest::RoamerPurchaseRequest::Fields(engine::Fields& f) {
  f("shopItemId", ShopItemId);
  f("type", Type, FieldOption::EnumByName);
}

void ShopGlintraPurchaseRequest::RequestShopPurchase::Fields(engine::Fields& f) {
  f("requestId", RequestId);
  f("shopItemId", ShopItemId);
}

}  // namespace network
