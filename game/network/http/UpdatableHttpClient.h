#pragma once

#include "engine/base/DateTime.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/network/http/IHttpClient.h"

namespace network {

// Drops the client below it when that has reached an age, so that no connection is used for ever. The next call makes a
// new one, and calls under way run to their end.
//
// It still sends after its disposal, so that what a scene reports as it closes arrives.
class UpdatableHttpClient final : public BaseDisposable, public IDisposableHttpClient {
 public:
  using Factory = std::function<Ref<IDisposableHttpClient>()>;

  UpdatableHttpClient(TimeSpan updateTime, Factory clientFabric);

  ResponseTask SendAsync(HttpCall call) override { return GetClient()->SendAsync(std::move(call)); }

 private:
  Ref<IDisposableHttpClient> GetClient();
  void CheckDropClient();

  TimeSpan _updateTime;
  Factory _clientFabric;
  Ref<IDisposableHttpClient> _currClient;
  DateTime _clientCreateTime;
};

}  // namespace network
