/*
 * Maps the backend's JSON onto the main screen's structs. MainScreenData takes its own numbers out
 * of nested objects and hands the objects for badges and regions to its base classes, so readers
 * find all fields on one level. Partner events pass a filter before they are read.
 */
#include "game/api/screens/MainScreenData.h"

#include "game/api/fields/ReadBy.h"
#include "game/api/partners/ServicesConstants.h"

namespace api {

namespace {

using RegionLevels = tsl::ordered_map<std::string, int>;

// True becomes 1 and false 0.
int ReadFlagAsCount(const Json& data) { return FromJson<bool>(data); }

// Looks at the raw category, so an event of an unknown partner is dropped before its missing
// fields could fail the answer.
bool IsOfPartner(const Json& event) { return ServicesConstants::IsValid(Inner<std::string, "category">(event)); }

}  // namespace

void PartnerRewardData::Fields(engine::Fields& f) {
  f("buildingId", BuildingId, FieldOption::Required);
  f("partnerId", PartnerId, FieldOption::Required);
}

void ServiceEventInfo::Fields(engine::Fields& f) {
  f("status", EventType, FieldOption::Required);
  f("category", Category, FieldOption::Required);
  f("assetKey", AssetKey, FieldOption::Required);
}

void NotificationBadges::Fields(engine::Fields& f) {
  using enum FieldOption;
  // Some backends count the levels, others only say whether there are any.
  f.Through<ReadBy<ReadFlagAsCount>>("levelUpAvailable", UnclaimedLevelsRewards, NullIsMissing);
  // Read after the flag into the same field, so a count takes the place of the flag's 1.
  f("unclaimedLevelsRewards", UnclaimedLevelsRewards, NullIsMissing);
  f("hasPartnerAvailableToUnlock", HasPartnerAvailableToUnlock, Required);
  f("partnersWithAvailableRewards", PartnersWithAvailableRewards);
}

void RegionsInfo::Fields(engine::Fields& f) {
  f.Through<ReadBy<Inner<RegionLevels, "regionsWithLevels", FieldOption::None>>>("closedRegionsInfo", RegionsWithLevels,
                                                                                 FieldOption::NullIsMissing);
  f("availableRegions", AvailableRegions);
}

void MainScreenData::Fields(engine::Fields& f) {
  using enum FieldOption;
  f.Through<ReadBy<Inner<int, "currentAmount">>>("actionPoints", ActionPoints, NullIsMissing);
  f.Through<ReadBy<Inner<int, "resourcesAmount">>>("resources", Resources, NullIsMissing);
  f("notificationBadges", static_cast<NotificationBadges&>(*this), NullIsMissing);
  f("userInfo", static_cast<RegionsInfo&>(*this), NullIsMissing);
  f.Through<ReadBy<KnownOnly<ServiceEventInfo, IsOfPartner>>>("partnerEvents", ServiceEvents);
}

}  // namespace api
