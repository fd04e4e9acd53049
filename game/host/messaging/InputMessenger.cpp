/*
 * Holds each incoming request under its track id while a handler works on it. OnMessageReceived
 * stores it and passes it on with a callback; once that is called, OnRequestHandleComplete removes
 * the entry and sends the response. When the handler throws, the entry goes too, so the same id
 * can come again and be handled anew.
 */
#include "game/host/messaging/InputMessenger.h"

#include "engine/base/Lifetime.h"
#include "game/host/messaging/InputRequestHandler.h"

namespace host {

InputMessenger::InputMessenger(Ref<IMessageSender> sender, Ref<IMessageListener> listener,
                               Ref<IMessageHandler> requestHandler, UnhandledLogLevel unhandledLogLevel)
    : BaseMessenger(std::move(sender), std::move(listener)),
      _requestHandler(std::move(requestHandler)),
      _unhandledLogLevel(unhandledLogLevel) {}

std::vector<NativeMessage> InputMessenger::PendingRequests() const {
  std::vector<NativeMessage> messages;
  for (auto& [trackId, request] : _pendingRequests) messages.push_back(request);
  return messages;
}

void InputMessenger::OnMessageReceived(const NativeMessage& message) {
  if (message.Type() != MessageType::Request) return;
  // The entry goes in before the handler runs, as the handler may answer within the call. While it
  // is there, a second delivery of the id stops here.
  bool isRepeat = !_pendingRequests.emplace(message.TrackId(), message).second;
  if (isRepeat) return;

  try {
    _requestHandler->HandleMessage(
        message, OnBehalfOf(this, [this](const NativeMessage& response) { OnRequestHandleComplete(response); }));
  } catch (const UnhandledMessageException& unhandled) {
    _pendingRequests.erase(unhandled.UnhandledRequest.TrackId());
    ReportUnhandled(unhandled.what());
  } catch (const std::exception& failure) {
    _pendingRequests.erase(message.TrackId());
    Log::Error("{}", failure.what());
  }
}

void InputMessenger::OnRequestHandleComplete(const NativeMessage& response) {
  _pendingRequests.erase(response.TrackId());
  SendMessage(response);
}

void InputMessenger::ReportUnhandled(std::string_view line) const {
  if (_unhandledLogLevel == UnhandledLogLevel::Warning) return Log::Warning("{}", line);
  Log::Error("{}", line);
  // This leaves OnMessageReceived, as the catch clause beside the calling one doesn't catch it.
  throw std::out_of_range(std::string(line));
}

}  // namespace host
