#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/core/entity/IContent.h"
#include "game/host/INativeClient.h"
#include "game/host/transport/HostSenders.h"

namespace host {

class HostMessageListenerView;

// The bridge to the host application.
class MessengerEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<IContent<HostMessageListenerView>> ListenerViewContent;
    Ref<IMessageLogger> Logger;
    host::AndroidSenderConfig AndroidSenderConfig;
    float DefaultRequestTimeout = 0;
  };

  explicit MessengerEntity(Ctx ctx);

  const Ref<INativeClient>& Client() const { return _client; }

 private:
  Ref<INativeClient> _client;
};

// Makes one end of a bridge: two messengers on the same sender and listener, which end with the owner.
Ref<INativeClient> MakeClient(BaseDisposable& owner, const Ref<IMessageSender>& sender,
                              const Ref<IMessageListener>& listener, float defaultRequestTimeout);

}  // namespace host
