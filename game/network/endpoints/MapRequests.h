#pragma once

#include "game/data/map/BillboardItems.h"
#include "game/data/map/LegacyMap.h"
#include "game/data/map/MapItem.h"
#include "game/network/requests/BaseRequest.h"

namespace network {

// An element is absent where its kind is unknown.
using MapItemsRequest = BaseGetRequest<"v1", "map/items", std::vector<Ref<data::MapItem>>>;
using BillboardsRequest = BaseGetRequest<"v1", "tovnik/billboards", data::BillboardItems>;

struct MapItemMoveRequest : BasePutRequest<"v1", "map/items", Ref<data::MapItem>> {
  struct DecorMoveRequest {
    int StartedCell = 0;
    std::optional<int64_t> DistrictMapItemId;
    data::MapItemType Type = data::MapItemType::IMMOVABLE;

    void Fields(engine::Fields& f);
  };

  struct DistrictMoveRequest {
    data::Int2 PlacedCoord;
    data::MapItemType Type = data::MapItemType::DISTRICT;

    void Fields(engine::Fields& f);
  };

  using BasePutRequest::BasePutRequest;
  auto DecorPutAsync(int64_t mapItemId, int startedCell, std::optional<int64_t> districtMapItemId) const {
    return PutAsync(DecorMoveRequest{startedCell, districtMapItemId}, GetPath(mapItemId));
  }
  auto DistrictPutAsync(int64_t mapItemId, IntVec2 placedCoord) const {
    return PutAsync(DistrictMoveRequest{placedCoord}, GetPath(mapItemId));
  }

  static SubPath GetPath(int64_t id) { return SubPath("{}/moving", id); }
};

struct MapItemSaleRequest : BaseDeleteRequest<"v1", "map/items"> {
  using BaseDeleteRequest::BaseDeleteRequest;
  auto DeleteAsync(int64_t id) const { return BaseDeleteRequest::DeleteAsync(SubPath("{}/sale", id)); }
};

// Whether the player has an older town.
using LegacyMapHeadRequest = BaseHeadRequest<"v1", "map/legacy/snapshot">;

struct LegacyMapGetRequest : BaseGetRequest<"v1", "map/legacy/snapshot", data::LegacyMap> {
  using AssetKeysBySpot = tsl::ordered_map<std::string, std::string>;

  using BaseGetRequest::BaseGetRequest;
  // Throws `BadData` when there is no snapshot to be had, or when it has two items on one spot.
  Task<AssetKeysBySpot> GetAsyncMini() const;
};

}  // namespace network
