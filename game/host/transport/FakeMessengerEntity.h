#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/core/entity/IContent.h"
#include "game/host/INativeClient.h"

namespace host {

class HostMessageListenerView;
class IMessageLogger;

// A bridge with both its ends in the game, for playing without a host. Whatever is sent arrives within the call.
class FakeMessengerEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<IContent<HostMessageListenerView>> ListenerViewContent;
    Ref<IMessageLogger> Logger;
    float DefaultRequestTimeout = 0;
  };

  explicit FakeMessengerEntity(Ctx ctx);

  // The game's end.
  const Ref<INativeClient>& Client() const { return _client; }
  // The end of whoever plays the host.
  const Ref<INativeClient>& FakeClient() const { return _fakeClient; }

 private:
  Ref<INativeClient> _client, _fakeClient;
};

}  // namespace host
