/*
 * Pairs the older town's requests with their verbs and addresses. Structs with `Fields` are sent
 * as JSON bodies; the values of those without go only into the address. Two endpoints do more: one
 * joins a list into a single parameter, the other completes its response with the id from the
 * request.
 */
#pragma once

#include "game/api/requests/Endpoint.h"

// The older town with its regions, vehicles and mines, and what happens in it.
namespace api {

struct RequestMetas {
  std::vector<int64_t> MetaIds;

  // The member is called "ids" on the wire. An empty list is sent as {"ids":[]}.
  void Fields(engine::Fields& f) { f("ids", MetaIds); }
};

// Has no `Fields`, as the names travel in the query and the request has no body.
struct RequestRegions {
  std::vector<std::string> Regions;
};

struct RequestBodyDestroyVehicle {
  int64_t cardInstanceId = 0;
};

struct CatalogsDataRequest final : GetRequest<"v1/content-catalogs"> {};
struct ApiTovnik final : PostRequest<"v1/tovnik"> {};
struct ApiTovnikLoaded final : PostRequest<"v1/tovnik/loaded"> {};
struct ApiRefresh final : PostRequest<"v1/tovnik/refresh"> {};
struct ApiBillboardsGet final : GetRequest<"v1/tovnik/billboards"> {};
struct ApiUserRegionStats final : GetRequest<"v1/user-regions-stats"> {};
struct ApiMetas final : PostRequest<"v1/metas", RequestMetas> {};

// Opens regions.
struct ApiUserMapRegions final : PutRequest<"v1/user/map/regions", RequestRegions> {
  // A list has to become one parameter: "EAST" and "WEST" give ?new=EAST,WEST, and an empty list
  // gives ?new= with nothing after it.
  std::string Path() const override {
    return network::SubPath("v1/user/map/regions?new={}", fmt::to_string(fmt::join(Body.Regions, ","))).Text();
  }
};

struct ApiDestroyVehicle final
    : DeleteRequest<"v1/vehicle/card-product?cardId={}", RequestBodyDestroyVehicle, DestroyVehicleResponse> {
  Preprocessor GetApiResponsePreprocessor() const override {
    // The id is copied into the function because the endpoint is used again: another call may
    // replace `Body` before this answer arrives. With ids 1 and 2 sent in a row, each response
    // still gets its own.
    return [id = Body.cardInstanceId](DestroyVehicleResponse& response) { response.CardInstanceId = id; };
  }
};

// Mines are asked for and emptied by their ids, or all of a region at once.
struct RequestMiningIds {
  std::vector<int64_t> miningIds;

  void Fields(engine::Fields& f) { f("miningIds", miningIds); }
};
using RequestMiningAvailableIds = RequestMiningIds;
using RequestMiningClaimBatch = RequestMiningIds;

// The region is a segment of the path: "EAST" gives v2/EAST/mining/claim.
struct RequestMiningClaim {
  std::string RegionName;
};

struct ApiMining final : GetRequest<"v2/mining"> {};
struct ApiMiningAvailable final : GetRequest<"v1/mining/available"> {};
// Same address as `ApiMiningAvailable`; only the verb and the list of ids tell them apart.
struct ApiMiningAvailableIds final : PostRequest<"v1/mining/available", RequestMiningAvailableIds> {};
struct ApiMiningClaim final : PostRequest<"v2/{}/mining/claim", RequestMiningClaim> {};
struct ApiMiningClaimBatch final : PostRequest<"v1/mining/claim-batch", RequestMiningClaimBatch> {};

// The id is escaped in the path, so a slash in it becomes %2F and doesn't add a segment.
struct RequestApiGetPinata {
  std::string pinataId;
};
using RequestApiPostClaimPinataReward = RequestApiGetPinata;

struct ApiGetPinatas final : GetRequest<"v1/pinatas"> {};
struct ApiGetPinata final : GetRequest<"v1/pinatas/{}", RequestApiGetPinata> {};
struct ApiPostClaimPinataReward final : PostRequest<"v1/pinatas/{}/reward", RequestApiPostClaimPinataReward> {};

struct RequestExchangeOffers {
  std::string Id;
};

struct ApiGetExchangeOffers final : GetRequest<"v1/exchange/offers"> {};
struct ApiExchangeOffers final : PostRequest<"v1/exchange/offers/{}", RequestExchangeOffers> {};
struct ApiFortuneWheel final : PostRequest<"v1/wheel-of-fortune"> {};

}  // namespace api
