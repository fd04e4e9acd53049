#include "game/legacy/root/UserFeatures.h"

#include "game/analytics/named/Extensions.h"
#include "game/analytics/older/AnalyticsApi.h"
#include "game/api/endpoints/PlayerRequests.h"
#include "game/api/features/ApiFeaturesParser.h"
#include "game/api/requests/Api.h"
#include "game/legacy/config/version/AppVersionConfig.h"

namespace legacy {

Task<> UserFeatures::Load() {
  auto request = The<api::Api>().Get<api::UserTogglesInfo>();
  Ref<api::ApiResponse> response;
  try {
    response = co_await request->ExecuteWithTimeOut(5, 15, {std::string(AppVersionConfig::Platform), _ctx.AppVersion},
                                                    api::Failures::Silent);
  } catch (const OperationCancelled&) {
    throw;
  } catch (const Failure& failure) {
    co_return Log::Error("{}", failure.what());
  }
  if (IsDisposed()) co_return;
  api::ReadJson(response->Bytes, "UserTogglesInfo", [this](const Json& data) {
    api::ApiFeaturesParser(_ctx.Toggles).Parse(data);
    TakePart(FromJson<AppVersionInfo>(data).ExperimentsInfo);
  });
}

void UserFeatures::TakePart(const ExperimentsData& experiments) {
  _ctx.Flags->Clear();
  if (!experiments.TriggeredTestIds) return;
  for (auto& flag : experiments.Flags) _ctx.Flags->Add(flag);

  auto ids = *experiments.TriggeredTestIds;
  if (ids.empty()) ids.push_back("");
  for (auto& id : ids) {
    Json members = {{"triggeredTestIds", id}, {"testIdsWithBuckets", ToJsonText(experiments.TestIdsWithBuckets)}};
    Send(The<analytics::AnalyticsApi>(), analytics::AnalyticsEvents::test_ids_data, members);
  }
}

}  // namespace legacy
