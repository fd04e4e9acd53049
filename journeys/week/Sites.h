#pragma once

#include "journeys/week/Hands.h"

// Where a player would build.
namespace journeys {

// A district as near to the centre as can be, a decor in the district that it does most for. All else finds its own
// place. Nothing when the town is full.
std::optional<Site> SiteFor(const backend::Town& town, const Offer& offer);
// With a sidewalk around it.
std::optional<Site> SiteIn(const backend::District& district, const backend::Item& decor);

}  // namespace journeys
