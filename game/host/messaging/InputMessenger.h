#pragma once

#include "game/host/messaging/BaseMessenger.h"
#include "game/host/messaging/IMessageHandler.h"

namespace host {

enum class UnhandledLogLevel : uint8_t { Warning, Error };

// Hands the requests that come in to a handler and sends back its responses. What nobody serves, or what fails, stays
// unanswered.
class InputMessenger final : public BaseMessenger {
 public:
  InputMessenger(Ref<IMessageSender> sender, Ref<IMessageListener> listener, Ref<IMessageHandler> requestHandler,
                 UnhandledLogLevel unhandledLogLevel);

  std::vector<NativeMessage> PendingRequests() const;

 private:
  void OnMessageReceived(const NativeMessage& message) override;
  void OnRequestHandleComplete(const NativeMessage& response);
  void ReportUnhandled(std::string_view line) const;

  Ref<IMessageHandler> _requestHandler;
  std::map<NativeMessage::Id, NativeMessage> _pendingRequests;
  UnhandledLogLevel _unhandledLogLevel;
};

}  // namespace host
