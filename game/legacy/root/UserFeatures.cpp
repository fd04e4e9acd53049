/*
 * Fetches toggles and experiments in one request and spreads the answer over the shared dictionary
 * and collection. Load waits for a single try; if that brought no usable answer, further tries go
 * on without the caller.
 */
#include "game/legacy/root/UserFeatures.h"

#include "engine/tasks/UntilAnswered.h"
#include "game/analytics/named/Extensions.h"
#include "game/analytics/older/AnalyticsApi.h"
#include "game/api/endpoints/PlayerRequests.h"
#include "game/api/features/ApiFeaturesParser.h"
#include "game/api/requests/Api.h"
#include "game/legacy/config/version/AppVersionConfig.h"
#include "game/network/client/IsInVain.h"

namespace legacy {

Task<> UserFeatures::Load() {
  if (!co_await TryToLoad()) UntilAnswered(*this, [this] { return TryToLoad(); });
}

Task<bool> UserFeatures::TryToLoad() {
  auto request = The<api::Api>().Get<api::UserTogglesInfo>();
  auto response =
      co_await request->Execute({std::string(AppVersionConfig::Platform), _ctx.AppVersion}, api::Failures::Silent);
  // False asks for another try. It also ends the work here when the object was disposed during the
  // request, before anything shared is touched.
  if (IsDisposed() || network::IsInVain(response->StatusCode, response->Bytes)) co_return false;
  if (!response->Success) {
    Log::Error("UserTogglesInfo return {}", response->StatusCode);
    // A refusal is still an answer, so it counts as done and isn't asked for again.
    co_return true;
  }
  api::ReadJson(response->Bytes, "UserTogglesInfo", [this](const Json& data) {
    api::ApiFeaturesParser(_ctx.Toggles).Parse(data);
    TakePart(FromJson<AppVersionInfo>(data).ExperimentsInfo);
  });
  co_return true;
}

void UserFeatures::TakePart(const ExperimentsData& experiments) {
  // Cleared before the check below, so the flags of the previous player go even if this one has no
  // experiments.
  _ctx.Flags->Clear();
  if (!experiments.TriggeredTestIds) return;
  for (auto& flag : experiments.Flags) _ctx.Flags->Add(flag);

  auto ids = *experiments.TriggeredTestIds;
  // An empty list still leads to one report, while a missing list leads to none.
  if (ids.empty()) ids.push_back("");
  for (auto& id : ids) {
    Json members = {{"triggeredTestIds", id}, {"testIdsWithBuckets", ToJsonText(experiments.TestIdsWithBuckets)}};
    Send(The<analytics::AnalyticsApi>(), analytics::AnalyticsEvents::test_ids_data, members);
  }
}

}  // namespace legacy
