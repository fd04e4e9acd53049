/*
 * Joins two clients in one process, each made from a sender and a listener. What the game sends is
 * logged and pushed as a message into the listener of the host's end. What the host's end sends
 * becomes a text, enters the game's listener view and is parsed there.
 */
#include "game/host/transport/FakeMessengerEntity.h"

#include "game/host/transport/HostMessageListener.h"
#include "game/host/transport/HostMessageListenerView.h"
#include "game/host/transport/MessengerEntity.h"

namespace host {

namespace {

class NativeListener final : public Object, public IMessageListener {
 public:
  void PushMessage(const NativeMessage& message) { _messageReceived.OnNext(message); }
  Observable<NativeMessage> MessageReceived() const override { return _messageReceived; }

 private:
  Subject<NativeMessage> _messageReceived;
};

class LoopbackHostSender final : public Object, public IMessageSender {
 public:
  explicit LoopbackHostSender(Ref<NativeListener> listener) : _listener(std::move(listener)) {}

  void SendMessage(const NativeMessage& message) override { _listener->PushMessage(message); }

 private:
  Ref<NativeListener> _listener;
};

// Speaks in texts, so that the game reads and logs them as those of a real host.
class NativeToListenerSender final : public Object, public IMessageSender {
 public:
  explicit NativeToListenerSender(Ref<HostMessageListenerView> view) : _view(std::move(view)) {}

  void SendMessage(const NativeMessage& message) override { _view->PushMessage(message.ToJson()); }

 private:
  Ref<HostMessageListenerView> _view;
};

}  // namespace

FakeMessengerEntity::FakeMessengerEntity(Ctx ctx) {
  // Shared by both ends: the fake client listens to it, and the game's sender pushes into it.
  auto hostListener = New<NativeListener>();
  // Takes the view from the same content that the game's listener subscribes to below; with
  // another view the texts would not arrive.
  auto hostSender = New<NativeToListenerSender>(ctx.ListenerViewContent->Get());
  _fakeClient = MakeClient(*this, hostSender, hostListener, ctx.DefaultRequestTimeout);

  auto sender = New<LoggingHostSender>(New<LoopbackHostSender>(hostListener), ctx.Logger);
  // The logger goes to the game's end only, so a message isn't logged a second time at the host's
  // end.
  auto listener = AddTo(this, New<HostMessageListener>(ctx.ListenerViewContent, ctx.Logger));
  _client = MakeClient(*this, sender, listener, ctx.DefaultRequestTimeout);
}

}  // namespace host
