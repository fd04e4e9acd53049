#include "game/api/partners/ServicesData.h"

#include "game/api/fields/ReadBy.h"

namespace api {

void ExternalServiceLink::Fields(engine::Fields& f) {
  f("link", Link);
  f("text", Text);
}

void LandingsData::Fields(engine::Fields& f) {
  using enum FieldOption;
  f("category", Category, Required);
  f("description", Description, Required);
  f("partnerId", PartnerId, Required);
  f("partnerImmovableMetaView", PartnerMeta, Required);
  f("unlockStatus", UnlockStatus, Required);
  f.Through<ReadBy<Inner<std::optional<int>, "level">>>("unlockedPartnerInfo", Level, NullIsMissing);
}

}  // namespace api
