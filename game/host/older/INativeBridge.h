#pragma once

#include "engine/streams/Command.h"
#include "engine/tasks/CompletionSource.h"
#include "game/host/older/NativeResponses.h"

namespace host {

// The way to the host that the older town knows: one text for each message, and answers that are known by their type.
//
//     _ctx.NativeBridge->SendToNative(CreateTypeData(GameTypes::USER_LOGOUT));
//     auto user = co_await _ctx.NativeBridge->Ask<UserResponse>(CreateTypeData(GameTypes::USER_REQUEST));
//
// NativeBridgeJsonBuilder.h has the messages.
class INativeBridge {
 public:
  virtual ~INativeBridge() = default;

  void SendToNative(const std::string& message) { Send(message, {}, {}); }

  // The callback gets the next answer of its type, whoever has asked for it. A purchase that has failed may be tried
  // again, so that one is heard until it has not. What the callback belongs to may end first: see `OnBehalfOf`.
  template <class Response>
  void SendToNative(const std::string& message, std::type_identity_t<std::function<void(const Response&)>> callback) {
    Send(message, Response(), [callback = std::move(callback)](const INativeResponse& response) {
      if (callback) callback(std::get<Response>(response));
    });
  }

  // The host may take as long as it likes.
  template <class Response>
  Task<Response> Ask(const std::string& message) {
    CompletionSource<Response> answer;
    SendToNative<Response>(message, [answer](const Response& response) { answer.Complete(response); });
    return answer.GetTask();
  }

 protected:
  using Callback = std::function<void(const INativeResponse&)>;

  // Without a callback nothing is expected, otherwise another response of the kind of this blank one.
  virtual void Send(const std::string& message, const INativeResponse& expected, Callback callback) = 0;
};

// Those of one kind among all that the host tells.
template <class Response>
Observable<Response> Only(const Ref<ReadOnlyCommand<INativeResponse>>& responses) {
  return responses->Where([](const INativeResponse& response) { return std::holds_alternative<Response>(response); })
      .Select([](const INativeResponse& response) { return std::get<Response>(response); });
}

}  // namespace host
