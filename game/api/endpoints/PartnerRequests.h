#pragma once

#include "game/api/requests/Endpoint.h"

// The partners' services of the older town.
namespace api {

struct RequestPartner {
  std::string Partner;  // its id or its category
};

// All about one. From then on, its news are old.
struct ApiGetPartner final : GetRequest<"v1/partners/{}", RequestPartner> {};
// The player has seen that some have opened or risen.
struct ApiPartnerEventsShown final : PostRequest<"v1/partners/events/shown"> {};

}  // namespace api
