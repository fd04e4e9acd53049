/*
 * Counts the starts of the game, passes logged exceptions on to analytics and sends a regular
 * heartbeat. The constructor sets up both listeners. The heartbeat begins with the answer that
 * tells of the subscription, and the log listener works from the start.
 */
#include "game/legacy/analytics/AnalyticsMeta.h"

#include "engine/files/Preferences.h"
#include "engine/streams/Timers.h"
#include "game/analytics/named/Extensions.h"
#include "game/analytics/older/AnalyticsApi.h"
#include "game/api/endpoints/PlayerRequests.h"
#include "game/api/requests/Api.h"
#include "game/host/older/NativeBridge.h"
#include "game/host/older/NativeBridgeJsonBuilder.h"

namespace legacy {

using analytics::AnalyticsApi;
using analytics::AnalyticsEvents;

namespace {

// A download that failed tells of the player's network, not of a fault in the game.
constexpr std::string_view AssetBundleExceptionTitle = "Unable to load asset bundle from";

}  // namespace

AnalyticsMeta::AnalyticsMeta(Ctx ctx) : _ctx(ctx) {
  auto& preferences = The<Preferences>();
  // Raises the stored number by one for each object made, so 4 becomes 5.
  preferences.Set(SessionIdPrefsKey, preferences.Int(SessionIdPrefsKey) + 1);
  // Just the first answer counts. Without this, each further one would start another heartbeat
  // beside the first.
  AddTo(this, The<api::Api>().Get<api::ApiUserGlintraInfo>()->Callback().First().Subscribe(
                  [this](const Ref<api::ApiResponse>& response) { HandleUserGlintraInfo(response->GetJson()); }));
  // Entries from other threads are dropped, as `_isReporting` is a plain flag without a lock. The
  // thread that counts is the one that runs this constructor.
  AddTo(this, Log::Listen([this, mainThread = std::this_thread::get_id()](const LogEntry& entry) {
          if (std::this_thread::get_id() == mainThread) HandleLog(entry);
        }));
}

void AnalyticsMeta::HandleUserGlintraInfo(const Json& info) {
  auto hasGlintra = info.find("hasGlintra");
  if (hasGlintra == info.end()) return;
  using namespace host;
  // The session is updated before the first event is sent, and the test holds on to this order.
  The<NativeBridgeInstance>().SendToNative(NativeBridgeJsonBuilder::CreateTypeData(GameTypes::UPDATE_SESSION));
  analytics::Send(The<AnalyticsApi>(), AnalyticsEvents::tovnik_init, {{"has_glintra", *hasGlintra}});
  AddTo(this, Interval(_ctx.HeartbeatRate).Subscribe([this] { SendHeartbeat(); }));
}

void AnalyticsMeta::HandleLog(const LogEntry& entry) {
  if (entry.Level != LogLevel::Exception || entry.Message.find(AssetBundleExceptionTitle) != std::string::npos) return;
  // A report that fails must not be reported in turn.
  if (std::exchange(_isReporting, true)) return;
  // LogFailures logs what is thrown in here instead of letting it out. That entry comes back to
  // HandleLog, finds the flag set and is dropped, and the line below is still reached to clear the
  // flag.
  LogFailures([&] { The<AnalyticsApi>().ReportError(entry.Message, entry.Trace.ToText()); });
  _isReporting = false;
}

void AnalyticsMeta::SendHeartbeat() {
  analytics::Send(The<AnalyticsApi>(), AnalyticsEvents::heartbeat, {{"interval", ToJson(_ctx.HeartbeatRate)}});
}

}  // namespace legacy
