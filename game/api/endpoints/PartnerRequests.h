#pragma once

#include "game/api/requests/Endpoint.h"

// The partners' services of the older town.
namespace api {

struct RequestPartner {
  std::string Partner;  // its id or its category
};

struct RequestPartnerEventsShown {
  std::vector<std::string> Categories;

  void Fields(engine::Fields& f) { f("categories", Categories); }
};

// All about one. From then on, its news are old.
struct ApiGetPartner final : GetRequest<"v1/partners/{}", RequestPartner> {};
// The player has seen that these have opened or risen.
struct ApiPartnerEventsShown final : PostRequest<"v1/partners/events/shown", RequestPartnerEventsShown> {};

}  // namespace api
