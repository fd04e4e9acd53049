#pragma once

#include "engine/streams/Subject.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/core/entity/IContent.h"
#include "game/host/messaging/BaseMessenger.h"

namespace host {

class HostMessageListenerView;
class IMessageLogger;

// Reads the host's texts as messages. What is no message fails in the hands of whoever delivered it.
class HostMessageListener final : public BaseDisposable, public IMessageListener {
 public:
  // The logger may be missing.
  HostMessageListener(const Ref<IContent<HostMessageListenerView>>& listenerView, Ref<IMessageLogger> logger);

  Observable<NativeMessage> MessageReceived() const override { return _messageReceived; }

 private:
  void Receive(const std::string& text);

  Ref<IMessageLogger> _logger;
  Subject<NativeMessage> _messageReceived{this};
};

}  // namespace host
