#pragma once

#include "engine/streams/Observable.h"
#include "game/host/messaging/NativeMessage.h"

namespace host {

class IMessageSender {
 public:
  virtual ~IMessageSender() = default;
  virtual void SendMessage(const NativeMessage& message) = 0;
};

class IMessageListener {
 public:
  virtual ~IMessageListener() = default;
  virtual Observable<NativeMessage> MessageReceived() const = 0;
};

// One party of a conversation over a sender and a listener. It speaks and listens until it is disposed.
class BaseMessenger : public Object, public IDisposable {
 public:
  bool CanListen() const { return bool(_listening); }
  void SetCanListen(bool canListen);

  bool CanSend() const { return _canSend && !_isDisposed; }
  void SetCanSend(bool canSend) { _canSend = canSend; }

  // Dropped while it can't send.
  void SendMessage(const NativeMessage& message);

  void Dispose() override;

 protected:
  BaseMessenger(Ref<IMessageSender> sender, Ref<IMessageListener> listener);
  ~BaseMessenger() override { SetCanListen(false); }

  virtual void OnMessageReceived(const NativeMessage& message) = 0;

 private:
  Ref<IMessageSender> _sender;
  Ref<IMessageListener> _listener;
  Ref<IDisposable> _listening;
  bool _canSend = true;
  bool _isDisposed = false;
};

}  // namespace host
