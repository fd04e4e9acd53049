/*
 * Parses the texts that the listener view receives, logs them and passes them on as messages.
 */
#include "game/host/transport/HostMessageListener.h"

#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "game/host/transport/HostMessageListenerView.h"
#include "game/host/transport/MessageLogger.h"

namespace host {

HostMessageListener::HostMessageListener(const Ref<IContent<HostMessageListenerView>>& listenerView,
                                         Ref<IMessageLogger> logger)
    : _logger(std::move(logger)) {
  auto view = listenerView->Get();
  The<World>().KeptScene().Add(&view->Owner());
  AddTo(this, view->MessageReceived().Subscribe([this](const std::string& text) { Receive(text); }));
}

void HostMessageListener::Receive(const std::string& text) {
  auto message = NativeMessage::Parse(text);
  // A text that fails to parse is neither logged nor passed on. Logging before the subscribers run
  // puts a request ahead of the response they may send.
  if (_logger) _logger->Log(message, MessageOperation::Receive);
  _messageReceived.OnNext(message);
}

}  // namespace host
