#pragma once

#include "engine/net/WebSocket.h"
#include "engine/streams/Command.h"
#include "engine/streams/SerialDisposable.h"
#include "game/core/entity/BaseDisposable.h"

namespace network {

// Keeps a socket to the push service open from `Connect` until `Disconnect` or its disposal. One that closes or fails
// is opened again at once; if that doesn't last, each further try waits longer.
class ReconnectingSocket : public BaseDisposable {
 public:
  // Without an id, as the user of the last time. Does nothing while there is no host.
  void Connect(std::optional<std::string> uid = {});
  void Disconnect();
  void Reconnect();

  bool IsConnected() const { return _socket && _socket->IsOpen(); }

  Ref<ReadOnlyCommand<>> OnSocketOpened() const { return _onSocketOpened; }
  Ref<ReadOnlyCommand<>> OnSocketClosed() const { return _onSocketClosed; }
  Ref<ReadOnlyCommand<std::string>> OnSocketError() const { return _onSocketError; }
  Ref<ReadOnlyCommand<std::string>> OnMessageReceived() const { return _onMessageReceived; }
  Ref<ReadOnlyCommand<std::string>> OnBinaryMessageReceived() const { return _onBinaryMessageReceived; }

 protected:
  // Both are asked for each connection.
  virtual std::string Host() const = 0;
  virtual std::string Token() const = 0;

 private:
  void OnDispose() override;
  void Open();
  void OnOpened();
  void OnEnded(const std::function<void()>& tell);
  void Retry();

  const Ref<Command<>> _onSocketOpened = AddTo(this, New<Command<>>());
  const Ref<Command<>> _onSocketClosed = AddTo(this, New<Command<>>());
  const Ref<Command<std::string>> _onSocketError = AddTo(this, New<Command<std::string>>());
  const Ref<Command<std::string>> _onMessageReceived = AddTo(this, New<Command<std::string>>());
  const Ref<Command<std::string>> _onBinaryMessageReceived = AddTo(this, New<Command<std::string>>());
  // For the next try, or for the moment from which a socket counts as lasting.
  const Ref<SerialDisposable> _timer = AddTo(this, New<SerialDisposable>());
  Ref<WebSocket> _socket;
  std::string _uid;
  bool _autoConnection = false;
  double _nextPause = 0;
};

}  // namespace network
