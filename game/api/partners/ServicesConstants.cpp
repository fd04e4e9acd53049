/*
 * Looks a category up among the member names of data::PartnerCategory by exact spelling, so
 * "cabbo" is not found, and leaves out GLINTRA.
 */
#include "game/api/partners/ServicesConstants.h"

#include "game/data/map/Meta.h"

namespace api::ServicesConstants {

bool IsValid(std::string_view category) {
  auto partners = EnumMembers<data::PartnerCategory>();
  return category != NameOf(data::PartnerCategory::GLINTRA) &&
         std::ranges::count(partners, category, &EnumMember::Name) > 0;
}

}  // namespace api::ServicesConstants
