#pragma once

#include "engine/tasks/CompletionSource.h"
#include "game/host/messaging/BaseMessenger.h"

namespace host {

// Sends requests and ends each with its response, or when that takes too long.
class OutputMessenger final : public BaseMessenger {
 public:
  // Time-outs are seconds of real time. One that is not above 0 never expires.
  static constexpr float InfiniteTimeout = -1;

  OutputMessenger(Ref<IMessageSender> sender, Ref<IMessageListener> listener, float defaultTimeout);

  // A response with an error counts like any other. Ends with `OperationCancelled` when none comes in time.
  Task<NativeMessage> SendRequest(NativeMessage message, std::optional<float> timeout = {});

  std::vector<NativeMessage> PendingRequests() const;

 private:
  struct Request {
    NativeMessage Message;
    CompletionSource<NativeMessage> TaskCompletionSource;
  };

  void OnMessageReceived(const NativeMessage& message) override;
  static Task<NativeMessage> WaitResponse(Task<NativeMessage> response, float timeout);

  std::map<NativeMessage::Id, Request> _pendingRequests;
  float _defaultTimeout;
};

}  // namespace host
