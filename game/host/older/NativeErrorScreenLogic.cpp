/*
 * Asks the host to draw an error screen and waits until its button is pressed.
 * ShowScreenAndWaitButtonClick holds the single slot `_handler`, Show fills it and sends the
 * request, and a later message from the host completes the handler's result. Success, failure and
 * disposal alike go through DropHandler, which frees the slot for the next screen.
 */
#include "game/host/older/NativeErrorScreenLogic.h"

#include "engine/data/Records.h"
#include "engine/tasks/CompletionSource.h"
#include "game/host/handlers/NativeMessages.h"
#include "game/host/handlers/Serve.h"
#include "game/host/older/NativeEntity.h"
#include "game/host/requests/HostOutgoingMessages.h"

namespace host {

// Waits for the button of the screen that is shown.
class NativeErrorScreenLogic::Handler final : public MessageHandler<NativeMessages::ErrorAction> {
 public:
  explicit Handler(NativeErrorScreenType type) : _type(type) {}

  Task<bool> GetResult() const { return _result.GetTask(); }
  void GiveUp() { _result.Complete(false); }

  // The host wants no answer to this.
  void HandleMessage(const NativeMessage& request, const OnComplete&) override {
    auto type = ParseEnum<NativeErrorScreenType>(TextOf(request.At("errorType")), LetterCase::Exact);
    if (request.Error()) {
      Log::Error("{}", request.Error()->ToLogString());
    } else if (!type) {
      Log::Error("can't parse errorType as NativeErrorScreenType");
    } else if (type != _type) {
      Log::Error("wrong screen type, expected: {}, got: {}", NameOf(_type), NameOf(*type));
    }
    // A wrong or unreadable type ends the wait with false and doesn't wait for a better one: while
    // LOCATION is shown, a press for COMMON logs an error and completes with false.
    _result.Complete(!request.Error() && type == _type);
  }

 private:
  NativeErrorScreenType _type;
  CompletionSource<bool> _result{Completion::Certain};
};

Task<bool> NativeErrorScreenLogic::ShowScreenAndWaitButtonClick(NativeErrorScreenType type,
                                                                NativeErrorScreenTexts texts) {
  if (_handler) {
    Log::Error("native error screen is already on show");
    co_return false;
  }
  bool isPressed = false;
  // A request that gets no answer in time throws. Catching it here lets DropHandler still run,
  // without which later screens would be refused as already on show.
  try {
    isPressed = co_await Show(type, std::move(texts));
  } catch (...) {
    Log::Exception();
  }
  DropHandler();
  co_return isPressed;
}

Task<bool> NativeErrorScreenLogic::Show(NativeErrorScreenType type, NativeErrorScreenTexts texts) {
  // Taken once, so that the handler is registered with the same client that is asked, even if the
  // emulation choice changes meanwhile.
  auto client = _ctx.Native->Client();
  // Registered before the request goes out, so that a press which comes early still finds its
  // handler. The local reference keeps the handler alive across the waits, as disposal clears the
  // member.
  auto handler = _handler = New<Handler>(type);
  _serving = Serve(*client, handler);
  auto response = co_await client->Output()->SendRequest(
      NativeMessage::CreateRequest(HostOutgoingMessages::ShowError, {{"errorType", NameOf(type)},
                                                                     {"buttonText", ToJson(texts.Button)},
                                                                     {"bodyText", ToJson(texts.Body)},
                                                                     {"headerText", ToJson(texts.Header)}}));
  if (response.Error()) {
    Log::Error("{}", response.Error()->ToLogString());
    co_return false;
  }
  co_return co_await handler->GetResult();
}

void NativeErrorScreenLogic::DropHandler() {
  // Both members are emptied before they are used, so a second call, such as the one from a wait
  // that disposal has just ended, does nothing.
  if (auto serving = std::exchange(_serving, nullptr)) serving->Dispose();
  if (auto handler = std::exchange(_handler, nullptr)) handler->GiveUp();
}

}  // namespace host
