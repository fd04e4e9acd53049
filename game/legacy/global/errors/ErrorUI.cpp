/*
 * Turns the errors of the error handler into a screen that the player sees. OnErrorReceived drops
 * what is silenced or already on show, picks a screen type, and then either enables one of the
 * game's screens or hands over to the host. The host answers later: a press reloads, and a failure
 * falls back to the game's own screen. Initialize has to run before the first error that gets
 * through, because the context is used without a check.
 */
#include "game/legacy/global/errors/ErrorUI.h"

#include "engine/scene/Register.h"
#include "engine/streams/MessageBroker.h"
#include "game/analytics/named/Extensions.h"
#include "game/analytics/older/AnalyticsApi.h"
#include "game/core/localization/Localize.h"
#include "game/legacy/menus/ShowHidePlaqueMessage.h"

namespace legacy {

COMPONENT(ErrorUI)

using api::ErrorType;

namespace {

// Whoever has asked deals with these, unless a developer wants to see the screen.
bool IsDealtWithElsewhere(ErrorType error) {
  return error == ErrorType::LocationError || error == ErrorType::AuthError || error == ErrorType::NotFound;
}

// Whatever has no screen of its own, a lost network included, ends up at the common one.
ErrorScreenType ScreenFor(ErrorType error) {
  switch (error) {
    case ErrorType::Outdated: return ErrorScreenType::UpdateRequired;
    case ErrorType::Migrated: return ErrorScreenType::AppMigrated;
    case ErrorType::TokenError: return ErrorScreenType::RotationToken;
    default: return ErrorScreenType::CommonError;
  }
}

// Coarser than ScreenFor: a token error has its own screen in the game, but is COMMON for the
// host.
host::NativeErrorScreenType HostScreenFor(ErrorType error) {
  bool isOfVersion = error == ErrorType::Outdated || error == ErrorType::Migrated;
  return isOfVersion ? host::NativeErrorScreenType::VERSION : host::NativeErrorScreenType::COMMON;
}

}  // namespace

void ErrorUI::OnEnable() {
  AddUntilDisabled(The<api::ErrorHandler>().ErrorReceived().Subscribe(
      [this](ErrorType error, bool isByHand) { OnErrorReceived(error, isByHand); }));
}

void ErrorUI::Initialize(Ctx ctx) {
  _ctx = std::move(ctx);
  for (auto& screen : _errorScreens) {
    screen->Initialize({.Reload = _ctx.Reload, .NativeCallback = _ctx.NativeCallback});
  }
}

// The reference points into _errorScreens and lasts only as long as that list is unchanged. A
// missing type throws here, while the template overload answers an empty Ref.
const Ref<ErrorScreen>& ErrorUI::GetScreen(ErrorScreenType type) const {
  auto screen = std::ranges::find(_errorScreens, type, [](auto& screen) { return screen->Type(); });
  if (screen == _errorScreens.end()) throw ArgumentError(fmt::format("There is no screen {}", NameOf(type)));
  return *screen;
}

void ErrorUI::ShowScreen(ErrorScreenType type) {
  auto& screen = GetScreen(type);
  screen->SendToFront();
  screen->Enable();
}

void ErrorUI::HideAll() {
  for (auto& screen : _errorScreens) screen->Disable();
}

void ErrorUI::SetButtonCallback(ErrorScreenType type, std::function<void()> callback) {
  GetScreen(type)->SetButtonCallback(std::move(callback));
}

void ErrorUI::OnErrorReceived(ErrorType error, bool isByHand) {
  Log::Warning("<color=red>{}</color>", NameOf(error));
  // The filter is optional, so it is tested before it is called. An error raised by hand passes
  // both kinds of silence.
  bool isSilent = IsDealtWithElsewhere(error) || (_isQuiet && _isQuiet(error));
  if (isSilent && !isByHand) return;
  // A lost network is noticed again every few seconds.
  auto type = ScreenFor(error);
  // Both halves are needed. The same error is told again once its screen has gone, and a different
  // error gets through even if it shares the screen, as when a lost network follows a common error
  // and the words have to change.
  if (_error == error && IsOnShow(type)) return;
  _error = error;

  // TellOf also writes to the common screen and reports its showing, so it mustn't run for the
  // other types. These go to the host with empty texts.
  auto texts = type == ErrorScreenType::CommonError ? TellOf(error) : host::NativeErrorScreenTexts();
  The<MessageBroker>().Publish(ShowHidePlaqueMessage::Hide);
  if (_ctx.UseNative->Value()) {
    // Nobody awaits this task; it goes on by itself while the player looks at the host's screen.
    ShowOnHost(error, std::move(texts));
  } else {
    ShowScreen(type);
  }
}

// For the host the type doesn't matter: any screen that it has on show counts.
bool ErrorUI::IsOnShow(ErrorScreenType type) const {
  return _ctx.UseNative->Value() ? _ctx.NativeErrorScreen->IsOnShow() : GetScreen(type)->IsEnabled();
}

host::NativeErrorScreenTexts ErrorUI::TellOf(ErrorType error) {
  using analytics::AnalyticsEvents;
  // For errors other than a lost network both texts stay unset. The host then gets none, and the
  // game's screen gets "", for which it picks its usual words.
  host::NativeErrorScreenTexts texts;
  bool isOffline = error == ErrorType::InternetError;
  if (isOffline) {
    texts.Header = core::Localize("{@ui_error_offline_header}").ToString();
    texts.Body = core::Localize("{@ui_error_offline_body}").ToString();
  }
  // Filled in even when the host is going to draw, because ShowOnHost may fall back to this
  // screen.
  auto& screen = GetScreen(ErrorScreenType::CommonError);
  screen->SetText(texts.Header.value_or(""), 0);
  screen->SetText(texts.Body.value_or(""), 1);
  SendBasicAnalyticsEvent(The<analytics::AnalyticsApi>(), isOffline ? AnalyticsEvents::internet_error_screen_shown
                                                                    : AnalyticsEvents::common_error_screen_show);
  return texts;
}

Task<> ErrorUI::ShowOnHost(ErrorType error, host::NativeErrorScreenTexts texts) {
  if (_ctx.NativeErrorScreen->IsOnShow()) co_return Log::Error("native error screen is already on show");
  auto pressed = _ctx.NativeErrorScreen->ShowScreenAndWaitButtonClick(HostScreenFor(error), std::move(texts));
  // True means that the player pressed the button. The reload follows directly, so a callback set
  // for one of the game's screens plays no part here.
  if (co_await pressed) co_return _ctx.Reload->Execute();
  Log::Error("show error screen fail");
  // Nobody would tell the player.
  if (IsRunning()) ShowScreen(ScreenFor(error));
}

}  // namespace legacy
