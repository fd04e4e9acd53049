#pragma once

#include "engine/host/HostLink.h"
#include "engine/scene/Component.h"
#include "engine/streams/Subject.h"

namespace host {

// The game's letter box: the host addresses its texts to the object that carries this, by its name.
class HostMessageListenerView final : public Component, public IHostMessageReceiver {
 public:
  void Fields(engine::Fields& f) override { f("ListenerName", _listenerName); }
  void OnAwake() override { SetListenerName(_listenerName); }

  const std::string& ListenerName() const { return _listenerName; }
  void SetListenerName(std::string name);

  void PushMessage(const std::string& text) override { _messageReceived.OnNext(text); }
  Observable<std::string> MessageReceived() const { return _messageReceived; }

 private:
  std::string _listenerName = "NativeListener";
  Subject<std::string> _messageReceived{this};
};

}  // namespace host
