/*
 * Sends a named request to the host through the messenger and hands back a task for its answer.
 */
#include "game/host/requests/BaseRequest.h"

namespace host {

Task<NativeMessage> BaseRequest::Ask(std::string_view name, Json payload, std::optional<float> timeout) const {
  return Output->SendRequest(NativeMessage::CreateRequest(name, std::move(payload)), timeout);
}

Task<> BaseRequest::Tell(std::string_view name, Json payload, std::optional<float> timeout) const {
  // The task is passed as a parameter and nothing is captured, so the wait outlives the request
  // object. An error inside the answer goes unseen here, while a timeout still reaches the caller.
  return [](Task<NativeMessage> response) -> Task<> { co_await response; }(Ask(name, std::move(payload), timeout));
}

}  // namespace host
