/*
 * Ties each outgoing request to a task that ends with its response. SendRequest stores the request
 * with a completion source, sends it and waits; OnMessageReceived finds the entry by track id and
 * completes the source, which lets SendRequest remove the entry and return. A time-out or a
 * failure to send removes it as well.
 */
#include "game/host/messaging/OutputMessenger.h"

#include "engine/tasks/Combine.h"

namespace host {

OutputMessenger::OutputMessenger(Ref<IMessageSender> sender, Ref<IMessageListener> listener, float defaultTimeout)
    : BaseMessenger(std::move(sender), std::move(listener)), _defaultTimeout(defaultTimeout) {}

Task<NativeMessage> OutputMessenger::SendRequest(NativeMessage message, std::optional<float> timeout) {
  if (message.Type() != MessageType::Request) throw ArgumentError("Trying to send response message as request");
  Request request{.Message = message};
  // Stored before sending, so that an answer given within SendMessage finds it. A duplicate throws
  // outside the try, which would otherwise erase the entry of the first request.
  if (!_pendingRequests.emplace(message.TrackId(), request).second) {
    throw ArgumentError(fmt::format("The request {} is waiting for its response already", message.Name()));
  }

  try {
    SendMessage(message);
    auto response = co_await WaitResponse(request.TaskCompletionSource.GetTask(), timeout.value_or(_defaultTimeout));
    _pendingRequests.erase(message.TrackId());
    co_return response;
  } catch (...) {
    _pendingRequests.erase(message.TrackId());
    // A cancellation that nobody awaits leaves no trace of its own.
    Log::Warning("Request {} has failed: {}", message.Name(), Describe(std::current_exception()));
    throw;
  }
}

Task<NativeMessage> OutputMessenger::WaitResponse(Task<NativeMessage> response, float timeout) {
  // A time-out of 0 or less, like InfiniteTimeout, gets no delay to race against.
  if (timeout <= 0) return response;
  return AwaitUnless(response, Delay(timeout, TimeKind::Awake), OperationCancelled("No answer came in time"));
}

std::vector<NativeMessage> OutputMessenger::PendingRequests() const {
  std::vector<NativeMessage> messages;
  for (auto& [trackId, request] : _pendingRequests) messages.push_back(request.Message);
  return messages;
}

void OutputMessenger::OnMessageReceived(const NativeMessage& message) {
  if (message.Type() != MessageType::Response) return;
  auto pending = _pendingRequests.find(message.TrackId());
  // Late, repeated or foreign responses end here.
  if (pending == _pendingRequests.end()) return;
  // A copy, as completing it removes the entry.
  auto source = pending->second.TaskCompletionSource;
  source.Complete(message);
}

}  // namespace host
