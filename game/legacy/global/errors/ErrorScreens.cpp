/*
 * Decides what the button of each error screen does and where some screens get their words. The
 * common screen runs its callback or the reload command, the token screen asks the host for the
 * user again, and the update and migration screens open a link through the host. Words passed in
 * as empty are replaced by localized defaults. The screens read Context() and RegionCase only when
 * they are used, so both have to be set before a screen is shown or tapped.
 */
#include "game/legacy/global/errors/ErrorScreens.h"

#include "engine/net/Network.h"
#include "engine/scene/Register.h"
#include "engine/streams/MessageBroker.h"
#include "engine/text/Text.h"
#include "game/analytics/named/Extensions.h"
#include "game/analytics/older/AnalyticsApi.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/core/localization/Localize.h"
#include "game/host/older/NativeBridge.h"
#include "game/host/older/NativeBridgeJsonBuilder.h"
#include "game/legacy/root/ReloadMessage.h"

namespace legacy {

COMPONENT(CommonErrorScreen)
COMPONENT(RotationTokenErrorScreen)
COMPONENT(ForbiddenLocationScreen)
COMPONENT(UpdateRequiredScreen)
COMPONENT(AppMigratedScreen)

using analytics::AnalyticsEvents;
using host::GameTypes;
namespace Messages = host::NativeBridgeJsonBuilder;

namespace {

// The header, then the body.
constexpr const char* CommonTexts[] = {"{@ui_error_common_header}", "{@ui_error_common_body}"};
constexpr const char* OfflineTexts[] = {"{@ui_error_offline_header}", "{@ui_error_offline_body}"};

void ReportScreen(AnalyticsEvents event) { SendBasicAnalyticsEvent(The<analytics::AnalyticsApi>(), event); }

void OpenBrowser(std::string_view url) {
  The<host::NativeBridgeInstance>().SendToNative(Messages::CreateBrowserData(url, false));
}

// The default is a localization key, looked up at the moment of the call. A text that is given
// goes out as it is, without a lookup.
std::string TextOr(std::string_view text, const std::string& usual) {
  return text.empty() ? core::Localize(usual).ToString() : std::string(text);
}

}  // namespace

void CommonErrorScreen::Fields(engine::Fields& f) {
  ErrorScreen::Fields(f);
  f("Texts", _texts);
}

// The network is asked only here, so the words stay as they are when the connection changes later,
// until somebody calls this again.
void CommonErrorScreen::SetText(const std::string& text, int index) {
  // Whoever has no network finds the button dead, and has to know why.
  auto& usual = The<Network>().IsReachable() ? CommonTexts : OfflineTexts;
  // The index has to be 0 or 1: the default lists have two entries each and are read without a
  // check, while at() throws if the template has too few texts.
  _texts.at(size_t(index))->SetText(TextOr(text, usual[index]));
}

void CommonErrorScreen::OnButtonClicked() {
  // Nothing could be loaded now.
  if (!The<Network>().IsReachable()) return;
  // Hiding comes first, so that a callback which shows this screen again isn't undone afterwards.
  Disable();
  // A callback replaces the reload; the two never run together.
  ButtonCallback() ? TryInvoke(ButtonCallback()) : Context().Reload->Execute();
}

void RotationTokenErrorScreen::OnButtonClicked() {
  // First() ends the subscription after one answer, so later user results from the host don't
  // reach this screen.
  auto updated = host::Only<host::UserResultResponse>(Context().NativeCallback).First();
  // Listening starts before the request goes out, so an early answer can't be missed. Set() drops
  // the subscription of an earlier tap, so two taps still lead to one handling.
  _waitNativeResp->Set(updated.Subscribe([this](const auto& user) { OnUserUpdated(user); }));
  The<host::NativeBridgeInstance>().SendToNative(Messages::CreateTypeData(GameTypes::USER_UPDATE_REQUEST));
}

// Any answer hides the screen, but only "fail" and "cancel" publish a reload, with a log out.
// After another result nothing more happens here.
void RotationTokenErrorScreen::OnUserUpdated(const host::UserResultResponse& user) {
  Disable();
  // Whoever that is has to sign in again.
  if (user.Result == "fail" || user.Result == "cancel") The<MessageBroker>().Publish(ReloadMessage{.LogOut = true});
}

void ForbiddenLocationScreen::Enable() {
  // Has to be read before the base class enables the screen. Showing a screen that is already
  // there brings it to the front again, and that mustn't count as a second showing.
  bool wasShown = IsEnabled();
  ErrorScreen::Enable();
  if (wasShown) return;
  // The event depends on RegionCase, so whoever shows this screen sets the case before calling
  // Enable().
  ReportScreen(RegionCase == ForbiddenRegionCase::Try ? AnalyticsEvents::forbidden_location_try_screen_shown
                                                      : AnalyticsEvents::forbidden_location_start_screen_shown);
}

void ForbiddenLocationScreen::OnButtonClicked() {
  ErrorScreen::OnButtonClicked();
  // RegionCase is read again at the tap. If it changes while the screen is up, the button event
  // belongs to another case than the one reported as shown.
  ReportScreen(RegionCase == ForbiddenRegionCase::Try ? AnalyticsEvents::forbidden_location_try_button
                                                      : AnalyticsEvents::forbidden_location_start_button);
}

// Nothing here hides the screen, so a player who comes back from the browser still finds it.
void UpdateRequiredScreen::OnButtonClicked() { OpenBrowser(StoreAppUrl); }

void AppMigratedScreen::Fields(engine::Fields& f) {
  ErrorScreen::Fields(f);
  f("HeaderText", _headerText);
  f("BodyText", _bodyText);
  f("ButtonText", _buttonText);
  f("HeaderDefaultText", _headerDefaultText);
  f("BodyDefaultText", _bodyDefaultText);
  f("ButtonDefaultText", _buttonDefaultText);
}

void AppMigratedScreen::SetTexts(std::string_view header, std::string_view body, std::string_view button,
                                 std::string appUrl) {
  constexpr int HeaderLineHeight = 44, BodyLineHeight = 24;
  // Wraps a text in a line height tag: 44 and "Moved" give "<line-height=44>Moved</line-height>".
  // The button's text goes without one.
  auto spaced = [](int lineHeight, const std::string& text) {
    return fmt::format("<line-height={}>{}</line-height>", lineHeight, text);
  };
  _headerText->SetText(spaced(HeaderLineHeight, TextOr(header, _headerDefaultText)));
  _bodyText->SetText(spaced(BodyLineHeight, TextOr(body, _bodyDefaultText)));
  _buttonText->SetText(TextOr(button, _buttonDefaultText));
  // Replaced on each call, so an empty link also takes away the one from an earlier call.
  _appUrl = std::move(appUrl);
}

void AppMigratedScreen::OnButtonClicked() {
  if (!_appUrl.empty()) OpenBrowser(_appUrl);
}

}  // namespace legacy
