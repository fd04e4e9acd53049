/*
 * Wraps a client so that its calls go out marked as quiet.
 */
#include "game/network/json/INetworkClient.h"

namespace network {

namespace {

class QuietClient final : public Object, public INetworkClient {
 public:
  explicit QuietClient(Ref<INetworkClient> client) : _client(std::move(client)) {}

  Task<bool> Call(JsonCall call) override {
    // JsonClient copies the mark into its HttpCall, where the layers below read it before they
    // tell their owners.
    call.IsQuiet = true;
    return _client->Call(std::move(call));
  }

 private:
  Ref<INetworkClient> _client;
};

}  // namespace

Ref<INetworkClient> Quietly(Ref<INetworkClient> client) { return New<QuietClient>(std::move(client)); }

}  // namespace network
