/*
 * Describes how the backend's answer about version and player is read from JSON. Missing
 * essentials are not tolerated, while the experiments and the content version go through readers
 * of their own, which turn odd values into defaults. So a flaw in these two needn't cost the
 * player the whole answer.
 */
#include "game/legacy/config/version/AppVersionInfo.h"

#include "engine/base/ParseNumber.h"
#include "game/api/fields/ReadBy.h"

namespace legacy {

namespace {

// Anything else says nothing about the content.
int ReadContentVersion(const Json& data) {
  // Takes a number as well as a text: 12 and "12" both give 12, while "beta" gives 0.
  auto text = data.is_string() ? data.get<std::string>() : ToText(data);
  return ParseNumber<int>(text).value_or(0);
}

// Anything but an object, such as null or a list, counts as no experiments, with TriggeredTestIds
// absent.
ExperimentsData ReadExperiments(const Json& data) {
  return data.is_object() ? FromJson<ExperimentsData>(data) : ExperimentsData();
}

}  // namespace

void ExperimentsData::Bucket::Fields(engine::Fields& f) {
  f("bucketId", BucketId);
  f("testId", TestId);
}

void ExperimentsData::Fields(engine::Fields& f) {
  f("triggeredTestIds", TriggeredTestIds);
  f("testIdsWithBuckets", TestIdsWithBuckets);
  f("flags", Flags);
}

void AppVersionInfo::Fields(engine::Fields& f) {
  // IsVersionAllowed is false by default, which LoadAsync answers with the update screen, so these
  // four can't be left to their defaults.
  f("minimumAllowedVersion", MinimumAllowedVersion, FieldOption::Required);
  f("isVersionAllowed", IsVersionAllowed, FieldOption::Required);
  f("userRegionId", UserRegionId, FieldOption::Required);
  f("isRegionAllowed", IsRegionAllowed, FieldOption::Required);
  f("appUrl", AppUrl);
  // This and the three texts lie flat in the JSON beside the rest, though they fill the nested
  // MigrationInfo.
  f("migrationType", MigrationInfo.MigrationType, FieldOption::EnumByName | FieldOption::NullIsMissing);
  f("updateAppHeader", MigrationInfo.HeaderText);
  f("updateAppText", MigrationInfo.BodyText);
  f("updateAppButton", MigrationInfo.ButtonText);
  f.Through<api::ReadBy<ReadExperiments>>("experimentsInfo", ExperimentsInfo);
  f.Through<api::ReadBy<ReadContentVersion>>("contentVersion", ContentVersion);
  f("featureToggles", FeatureToggles, FieldOption::NullIsMissing);
}

}  // namespace legacy
