#pragma once

#include "standins/backend/Call.h"

// What the older town knows of partners. Using their services opens them and raises them level by level.
namespace standins::backend {

// A row for each in the player's menu.
Json DescribeServices(Call& call);

// Whether the older town knows a partner by a building of this model.
bool IsHouseOfPartner(Call& call, const std::string& assetKey);
bool IsHouseOfOpenPartner(Call& call, const std::string& assetKey);

// The page that stands for the service of a partner, with the text of the button that leads there.
Json DescribeServiceLink(Call& call, const std::string& category);

// What the player hasn't been told yet. It stays until the older town says that it was shown: the present one asks for
// the main screen, too.
Json DescribePartnerEvents(Call& call);
// Those whose new level the player hasn't looked at.
Json DescribeRisenPartners(Call& call);

}  // namespace standins::backend
