/*
 * Joins a sender and a listener into one party that can be muted either way.
 */
#include "game/host/messaging/BaseMessenger.h"

namespace host {

BaseMessenger::BaseMessenger(Ref<IMessageSender> sender, Ref<IMessageListener> listener)
    : _sender(std::move(sender)), _listener(std::move(listener)) {
  SetCanListen(true);
}

void BaseMessenger::SetCanListen(bool canListen) {
  if (canListen == CanListen() || _isDisposed) return;
  // Cleared before the disposal, so CanListen is already false while that runs.
  if (!canListen) return std::exchange(_listening, nullptr)->Dispose();
  _listening = _listener->MessageReceived().Subscribe([this](const NativeMessage& message) {
    // What the message sets off may end the whole bridge.
    Ref<Object> self = this;
    OnMessageReceived(message);
  });
}

void BaseMessenger::SendMessage(const NativeMessage& message) {
  if (CanSend()) _sender->SendMessage(message);
}

void BaseMessenger::Dispose() {
  // Must come first: once _isDisposed is set, SetCanListen returns early and the subscription
  // would remain.
  SetCanListen(false);
  _isDisposed = true;
}

}  // namespace host
