/*
 * Shows the errors of the start, on the host's screen if UseNative says so, and on the game's own
 * if the host isn't to or can't. IsPressedOnHost makes that choice for every case, and a false
 * from it sends the caller on to the game's screen. Errors that can be tried again end with a
 * press of the button, while those about the version end by leaving a screen open.
 */
#include "game/legacy/config/start/StartErrors.h"

#include "engine/base/Log.h"
#include "game/analytics/named/Extensions.h"
#include "game/analytics/older/AnalyticsApi.h"
#include "game/core/localization/Localize.h"
#include "game/host/older/NativeBridge.h"
#include "game/host/older/NativeBridgeJsonBuilder.h"
#include "game/legacy/config/version/AppVersionInfo.h"
#include "game/legacy/global/GlobalUI.h"
#include "game/legacy/global/errors/ErrorScreens.h"
#include "game/legacy/global/errors/ErrorUI.h"

namespace legacy {

using analytics::AnalyticsEvents;
using host::NativeErrorScreenType;

namespace {

void ReportStart(AnalyticsEvents event) { SendBasicAnalyticsEvent(The<analytics::AnalyticsApi>(), event); }

}  // namespace

Task<> StartErrors::AskToTryAgain() {
  // Reported before it is known who draws the screen, so it counts for host and game alike.
  ReportStart(AnalyticsEvents::common_error_screen_show);
  if (co_await IsPressedOnHost(NativeErrorScreenType::COMMON)) co_return;
  auto screen = GlobalUI::Error()->GetScreen(ErrorScreenType::CommonError);
  for (int text : {0, 1}) screen->SetText("", text);
  co_await ShowAndWait(screen);
}

// The game's own screen reports itself.
Task<> StartErrors::TellOfForbiddenLocation(bool mayTry) {
  using enum AnalyticsEvents;
  // Chosen once, so that the host's button and the game's read the same.
  auto button = Localize(mayTry ? "{@ui_forbidden_button_try}" : "{@ui_forbidden_button_start}").ToString();
  if (_ctx.UseNative->Value()) {
    ReportStart(mayTry ? forbidden_location_try_screen_shown : forbidden_location_start_screen_shown);
  }
  if (co_await IsPressedOnHost(NativeErrorScreenType::LOCATION, {.Button = button})) {
    co_return ReportStart(mayTry ? forbidden_location_try_button : forbidden_location_start_button);
  }
  auto screen = GlobalUI::Error()->GetScreen<ForbiddenLocationScreen>();
  using enum ForbiddenLocationScreen::ForbiddenRegionCase;
  screen->RegionCase = mayTry ? Try : Start;
  screen->SetButtonText(button);
  screen->SetButtonActive(true);
  co_await ShowAndWait(screen);
}

Task<> StartErrors::TellOfUpdate() {
  // Comes back only once the host doesn't show the screen; until then the game's own stays away.
  co_await LeadAway("");
  GlobalUI::Error()->ShowScreen(ErrorScreenType::UpdateRequired);
}

// The info is taken by value because it is used again after the wait, when a caller's object might
// be gone.
Task<> StartErrors::TellOfMigration(AppVersionInfo info) {
  co_await LeadAway(info.AppUrl);
  auto& texts = info.MigrationInfo;
  GlobalUI::Error()->GetScreen<AppMigratedScreen>()->SetTexts(texts.HeaderText, texts.BodyText, texts.ButtonText,
                                                              info.AppUrl);
  GlobalUI::Error()->ShowScreen(ErrorScreenType::AppMigrated);
}

Task<bool> StartErrors::IsPressedOnHost(NativeErrorScreenType type, host::NativeErrorScreenTexts texts) {
  // Read at each call, so a change of the setting takes effect with the next screen.
  if (!_ctx.UseNative->Value()) co_return false;
  bool isPressed = co_await _ctx.NativeErrorScreen->ShowScreenAndWaitButtonClick(type, std::move(texts));
  // An exception rather than false, since false would let the caller open the game's screen for an
  // object that has ended.
  if (IsDisposed()) throw OperationCancelled();
  if (!isPressed) Log::Error("show native error screen fail");
  co_return isPressed;
}

Task<> StartErrors::LeadAway(std::string url) {
  if (url.empty()) url = UpdateRequiredScreen::StoreAppUrl;
  // Each press opens the page and shows the screen anew, so this ends only when UseNative is off,
  // the host fails or the object is disposed.
  while (co_await IsPressedOnHost(NativeErrorScreenType::VERSION)) {
    Log::Info("call native to open url");
    The<host::NativeBridgeInstance>().SendToNative(host::NativeBridgeJsonBuilder::CreateBrowserData(url, false));
  }
}

Task<> StartErrors::ShowAndWait(Ref<ErrorScreen> screen) {
  CompletionSource<> pressed;
  // The callback holds a copy that shares its state with the one awaited here, and is set before
  // the screen can be pressed.
  screen->SetButtonCallback([pressed] { pressed.Complete(); });
  GlobalUI::Error()->ShowScreen(screen->Type());
  // Remembered so that a disposal during the wait can take the screen down.
  _shown = screen;
  co_await pressed.GetTask();
  Hide();
}

void StartErrors::Hide() {
  // Cleared first, so that hiding twice, after the press and again on disposal, does no harm to a
  // screen that someone else has opened since.
  auto screen = std::exchange(_shown, nullptr);
  if (!screen) return;
  screen->SetButtonCallback({});
  screen->Disable();
}

}  // namespace legacy
