/*
 * Has the host draw the error screen and waits for the player's answer. A showing is numbered and
 * reported, then a handler is registered, the request is sent, and the handler's result is
 * awaited. Disposal drops the handler early, which ends the wait.
 */
#include "game/app/errors/NativeErrorScreenEntity.h"

#include "engine/tasks/Waits.h"
#include "game/analytics/named/AnalyticsEvents.h"
#include "game/analytics/named/IReportAnalytics.h"
#include "game/core/localization/Localize.h"
#include "game/host/requests/Requests.h"

namespace app {

namespace {

// Errors are numbered across all the fresh starts that they cause.
struct ErrorNumbers : Module {
  int Next = 0;
};

}  // namespace

Task<bool> NativeErrorScreenEntity::ShowScreenAndWaitButtonClick(ErrorScreenLocalization localeData,
                                                                 ErrorScreenAnalyticData analyticsData) {
  // Taken before the check, so a refused call leaves a gap in the reported numbers: 0, then 2 if 1
  // was refused.
  int number = The<ErrorNumbers>().Next++;
  if (std::exchange(_isEngaged, true)) {
    Log::Warning("Already trying to show native error screen");
    co_return false;
  }

  bool isPressed = false;
  try {
    Report(analyticsData, number);
    co_await Yield();
    if (!IsDisposed()) isPressed = co_await Show(std::move(localeData));
  } catch (...) {
    Log::Exception();
  }
  // Reached after an exception too, since that ends in the log; otherwise each later call would be
  // refused.
  DropHandler();
  _isEngaged = false;
  co_return isPressed;
}

Task<bool> NativeErrorScreenEntity::Show(ErrorScreenLocalization localeData) {
  // Registered before the request goes out, so that a quick press finds its handler.
  _handler = New<host::ErrorActionHandler>();
  for (auto& client : {_ctx.NativeClient, _ctx.FakeNativeClient}) {
    if (client) client->Handler()->AddHandler(_handler);
  }
  bool isShown =
      co_await host::ShowErrorRequest(_ctx.NativeClient->Output())
          .Send(Localize(localeData.ButtonLocaleKey).ToString(), Localize(localeData.MessageLocaleKey).ToString(),
                Localize(localeData.TitleLocaleKey).ToString());
  // Disposal while the request was under way has emptied _handler.
  if (!isShown || !_handler) co_return false;
  co_return co_await _handler->GetResult();
}

void NativeErrorScreenEntity::Report(const ErrorScreenAnalyticData& data, int number) {
  Json event{
      {"errorType", host::ShowErrorRequest::ErrorType},
      {"action", "show_screen"},
      {"code", NameOf(data.Code)},
      {"message", ToJson(data.Message)},
      {"name", ToJson(data.Name)},
      {"no", number},
  };
  _ctx.Analytics->ReportEvent(analytics::AnalyticsEvents::native_error_screen_event, ToText(event));
}

void NativeErrorScreenEntity::DropHandler() {
  // Both disposal and the end of a showing come here. Emptying the field first lets the second
  // call return at once, even if disposing the handler resumes the showing.
  auto handler = std::exchange(_handler, nullptr);
  if (!handler) return;
  for (auto& client : {_ctx.NativeClient, _ctx.FakeNativeClient}) {
    if (client) client->Handler()->RemoveHandler(handler);
  }
  handler->Dispose();
}

}  // namespace app
