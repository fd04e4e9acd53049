/*
 * Ties the backend's JSON names to the members of the service structs. Nested structs are read
 * through their own Fields, and ReadBy adapts those values whose JSON has another shape than the
 * member.
 */
#include "game/api/partners/ServicesData.h"

#include "game/api/fields/ReadBy.h"
#include "game/api/rewards/LevelParserUtils.h"

namespace api {

namespace {

// ReadLevels may come back without a value; an empty list stands for that, since Levels is a plain
// vector.
std::vector<ProgressData> ReadLevelsOrNone(const Json& data) {
  return LevelParserUtils::ReadLevels(data).value_or(std::vector<ProgressData>());
}

}  // namespace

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
  // The level lies one object deeper: {"level": 3} under this name gives 3. A null here counts as
  // missing, and Level stays empty.
  f.Through<ReadBy<Inner<std::optional<int>, "level">>>("unlockedPartnerInfo", Level, NullIsMissing);
}

void ServicePartnerData::Action::Fields(engine::Fields& f) {
  f("text", Text);
  f("weight", Weight);
}

void ServicePartnerData::Stat::Fields(engine::Fields& f) {
  f("name", Name);
  f("owned", Owned);
  f("available", Available);
}

void ServicePartnerData::Fields(engine::Fields& f) {
  using enum FieldOption;
  f("unlockStatus", UnlockStatus, Required);
  f("partnerId", PartnerId, Required);
  // The same JSON name fills PartnerMeta in LandingsData, so a change of it concerns both.
  f("partnerImmovableMetaView", Meta, Required);
  f("externalServiceLinkView", ExternalLink, NullIsMissing);
  f("openCondition", OpenCondition);
  f("enjoyDescription", EnjoyDescription);
  f("unlockActions", UnlockActions);
  f.Through<ReadBy<ReadLevelsOrNone>>("levelUpInfos", Levels, NullIsMissing);
  f("partnerActions", PartnerActions);
  f("partnerStats", PartnerStats);
}

}  // namespace api
