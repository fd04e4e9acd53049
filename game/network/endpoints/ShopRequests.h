/*
 * Covers the shop from browsing to buying: the category preview, the items of a category or of
 * given ids, and two ways to buy. An ordinary purchase is one POST that answers with a map item,
 * and its body has a shape for each way of placing things. A payment in Glintra points takes two
 * steps: `ShopGlintraPurchaseRequest` opens it and answers with polling data, then
 * `ShopPollPurchaseRequest` asks for the status under a transaction id.
 */
#pragma once

#include "game/data/map/MapItem.h"
#include "game/data/shop/PollingData.h"
#include "game/data/shop/ShopCategoryData.h"
#include "game/network/requests/BaseRequest.h"

namespace network {

using ShopDashboardRequest = BaseGetRequest<"v2", "shop/categories/preview", data::ShopDashboardResponseData>;

struct ShopCategoryRequest : BaseGetRequest<"v2", "shop/categories", data::ShopCategoryData> {
  using BaseGetRequest::BaseGetRequest;
  auto GetAsync(data::ShopCategoryType category) const {
    return BaseGetRequest::GetAsync(SubPath("{}/items", category));
  }
};

// Without any ids, the answer is an empty list and nothing is asked.
class ShopItemsRequest : public BaseGetRequest<"v2", "shop/items", std::vector<data::ShopItemData>> {
 public:
  using Items = Answer<std::vector<data::ShopItemData>>;

  using BaseGetRequest::BaseGetRequest;
  Task<Items> GetAsync(const std::vector<int64_t>& ids) const { return GetBy("shopItemIds", ids); }
  Task<Items> GetAsyncByMetaIds(const std::vector<int64_t>& ids) const { return GetBy("metaIds", ids); }

 private:
  Task<Items> GetBy(std::string_view parameter, const std::vector<int64_t>& ids) const;
};

// Buys an item for a currency and puts it on the map.
struct ShopItemPurchaseRequest : BasePostRequest<"v2", "shop/items/purchase", Ref<data::MapItem>> {
  struct DecorPurchaseRequest {
    int64_t ShopItemId = 0;
    int64_t DistrictId = 0;
    int StartedCell = 0;
    // `DecorPostAsync` does not set this, so the default is what the backend is told.
    data::MapItemType Type = data::MapItemType::IMMOVABLE;

    void Fields(engine::Fields& f);
  };

  struct DistrictPurchaseRequest {
    int64_t ShopItemId = 0;
    data::Int2 PlacedCoord;
    data::MapItemType Type = data::MapItemType::DISTRICT;

    void Fields(engine::Fields& f);
  };

  // For what finds its own place: a vehicle or a character.
  struct RoamerPurchaseRequest {
    int64_t ShopItemId = 0;
    data::MapItemType Type = data::MapItemType::VEHICLE;

    void Fields(engine::Fields& f);
  };

  using BasePostRequest::BasePostRequest;
  auto DecorPostAsync(int64_t shopItemId, int64_t districtId, int startedCell) const {
    // The values are matched by position and both ids are `int64_t`, so swapping them would still
    // compile. The order must stay that of the members.
    return PostAsync(DecorPurchaseRequest{shopItemId, districtId, startedCell});
  }
  auto DistrictPostAsync(int64_t shopItemId, IntVec2 placedCoord) const {
    return PostAsync(DistrictPurchaseRequest{shopItemId, placedCoord});
  }
  auto VehiclePostAsync(int64_t shopItemId) const {
    return PostAsync(RoamerPurchaseRequest{shopItemId, data::MapItemType::VEHICLE});
  }
  auto CharacterPostAsync(int64_t shopItemId) const {
    // The type must be given here, since the shape is shared with vehicles and would otherwise say
    // `VEHICLE`.
    return PostAsync(RoamerPurchaseRequest{shopItemId, data::MapItemType::PERSON});
  }
};

// Begins a payment in Glintra points; `ShopPollPurchaseRequest` tells how it ends.
struct ShopGlintraPurchaseRequest : BasePostRequest<"v2", "shop/items/purchase-intent", Ref<data::PollingData>> {
  struct RequestShopPurchase {
    // Supplied by the caller; nothing here makes one up, and it stays empty if it is not set.
    std::string RequestId;
    int64_t ShopItemId = 0;

    void Fields(engine::Fields& f);
  };

  using BasePostRequest::BasePostRequest;
  // The qualified name is needed, because an unqualified call would find this very method instead
  // of the base's.
  auto PostAsync(RequestShopPurchase purchase) const { return BasePostRequest::PostAsync(std::move(purchase)); }
};

struct ShopPollPurchaseRequest : BaseGetRequest<"v2", "shop/items/purchase-intent", Ref<data::PollingResult>> {
  using BaseGetRequest::BaseGetRequest;
  auto GetAsync(std::string_view transactionId) const {
    // A transaction `t1` is asked for at the sub-path `t1/status`. Each call asks once, so
    // repeating it is up to the caller.
    return BaseGetRequest::GetAsync(SubPath("{}/status", transactionId));
  }
};

}  // namespace network
