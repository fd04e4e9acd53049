/*
 * Reads the main data of the seasonal events, and the events of one business, whose id becomes the
 * sub-path.
 */
#pragma once

#include "game/data/events/SeasonalEvents.h"
#include "game/network/requests/BaseRequest.h"

namespace network {

using SeasonalEventsMainRequest = BaseGetRequest<"v1", "seasonal-events/main", Ref<data::SeasonalEventsMain>>;

struct SeasonalEventsRequest : BaseGetRequest<"v2", "seasonal-events", Ref<data::SeasonalEvents>> {
  using BaseGetRequest::BaseGetRequest;
  // This hides the base's `GetAsync`, so a plain call must give an id.
  auto GetAsync(std::string_view businessId) const { return BaseGetRequest::GetAsync(SubPath("{}", businessId)); }
};

}  // namespace network
