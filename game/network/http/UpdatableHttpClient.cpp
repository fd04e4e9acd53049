/*
 * Makes the client below on demand and lets a timer drop it once it is old enough.
 */
#include "game/network/http/UpdatableHttpClient.h"

#include "engine/frame/Calendar.h"
#include "engine/streams/Timers.h"
#include "game/core/invoke/TryInvoke.h"

namespace network {

UpdatableHttpClient::UpdatableHttpClient(TimeSpan updateTime, Factory clientFabric)
    : _updateTime(updateTime), _clientFabric(std::move(clientFabric)) {
  if (!_clientFabric) throw ArgumentNull("clientFabric");
  // A client can outlive its age by the time between two checks: with 120 seconds, by up to about
  // five.
  AddTo(this, Interval(5, TimeKind::Real).Subscribe([this] { CheckDropClient(); }));
}

Ref<IDisposableHttpClient> UpdatableHttpClient::GetClient() {
  if (!_currClient) {
    _clientCreateTime = The<Calendar>().UtcNow();
    _currClient = TryInvoke(_clientFabric);
  }
  return _currClient;
}

void UpdatableHttpClient::CheckDropClient() {
  if (!_currClient || The<Calendar>().UtcNow() - _clientCreateTime < _updateTime) return;
  // The field is emptied first, so a call made during the disposal would get a new client.
  std::exchange(_currClient, nullptr)->Dispose();
}

}  // namespace network
