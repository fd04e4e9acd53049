#include "game/legacy/config/start/StartErrors.h"

#include "engine/base/Log.h"
#include "engine/tasks/Waits.h"
#include "game/analytics/legacy/AnalyticsEvents.h"
#include "game/analytics/older/AnalyticsApi.h"
#include "game/core/localization/Localize.h"
#include "game/host/older/NativeBridge.h"
#include "game/host/older/NativeBridgeJsonBuilder.h"
#include "game/legacy/config/version/AppVersionInfo.h"

namespace legacy {

using analytics::AnalyticsEvents;
using host::NativeErrorScreenType;

Task<> StartErrors::AskToTryAgain() { return ShowOnHost(NativeErrorScreenType::COMMON); }

Task<> StartErrors::TellOfForbiddenLocation() {
  auto& reports = The<analytics::AnalyticsApi>();
  reports.ReportEvent(AnalyticsEvents::forbidden_location_start_screen_shown);
  co_await ShowOnHost(NativeErrorScreenType::LOCATION, {.Button = Localize("{@ui_forbidden_button_start}")});
  reports.ReportEvent(AnalyticsEvents::forbidden_location_start_button);
}

Task<> StartErrors::TellOfUpdate() { return KeepOnHost("https://tovnik.example/update"); }

Task<> StartErrors::TellOfMigration(AppVersionInfo info) { return KeepOnHost(info.AppUrl); }

Task<> StartErrors::ShowOnHost(NativeErrorScreenType type, host::NativeErrorScreenTexts texts) {
  constexpr float Pause = 5;
  if (co_await _ctx.NativeErrorScreen->ShowScreenAndWaitButtonClick(type, std::move(texts))) co_return;
  // Whoever sees no button needn't press one.
  Log::Error("show native error screen fail");
  co_await Delay(Pause, TimeKind::Real);
}

Task<> StartErrors::KeepOnHost(std::string url) {
  while (!IsDisposed()) {
    co_await ShowOnHost(NativeErrorScreenType::VERSION);
    Log::Info("call native to open url");
    The<host::NativeBridgeInstance>().SendToNative(host::NativeBridgeJsonBuilder::CreateBrowserData(url, false));
  }
}

}  // namespace legacy
