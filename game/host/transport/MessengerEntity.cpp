/*
 * Builds the game's end of the bridge from a logged Android sender and a listener on the given
 * view.
 */
#include "game/host/transport/MessengerEntity.h"

#include "game/host/messaging/InputMessenger.h"
#include "game/host/transport/HostMessageListener.h"

namespace host {

MessengerEntity::MessengerEntity(Ctx ctx) {
  auto sender = New<LoggingHostSender>(New<AndroidHostSender>(ctx.AndroidSenderConfig), ctx.Logger);
  auto listener = AddTo(this, New<HostMessageListener>(ctx.ListenerViewContent, ctx.Logger));
  _client = MakeClient(*this, sender, listener, ctx.DefaultRequestTimeout);
}

Ref<INativeClient> MakeClient(BaseDisposable& owner, const Ref<IMessageSender>& sender,
                              const Ref<IMessageListener>& listener, float defaultRequestTimeout) {
  // Shared by the input messenger and the client; with one each, what is set through the client
  // would not reach the messenger.
  auto handler = New<InputRequestHandler>();
  AddTo(&owner, New<InputMessenger>(sender, listener, handler, UnhandledLogLevel::Warning));
  auto output = AddTo(&owner, New<OutputMessenger>(sender, listener, defaultRequestTimeout));
  // The owner ends the messengers but not the client, which is of use only as long as they live.
  return New<NativeClient>(output, handler);
}

}  // namespace host
