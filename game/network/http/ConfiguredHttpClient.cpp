/*
 * Does the set-up once, in the constructor, so that a call needs only its address completed and
 * its content type filled in.
 */
#include "game/network/http/ConfiguredHttpClient.h"

#include "game/core/ext/StringExtensions.h"

namespace network {

ConfiguredHttpClient::ConfiguredHttpClient(Ctx ctx) : _ctx(std::move(ctx)) {
  if (_ctx.Host.empty()) throw ArgumentNull("Host");
  _ctx.Host.erase(_ctx.Host.find_last_not_of('/') + 1) += '/';

  _baseClient = AddTo(this, New<TemporaryHttpClient>(_ctx.Proxy));
  _baseClient->Timeout = _ctx.RequestTimeout;
  // The cast drops the fraction, so 90.7 is announced as "timeout=90".
  if (_ctx.KeepAliveTime > 0) AddHeader("Keep-Alive", fmt::format("timeout={}", int(_ctx.KeepAliveTime)));
  AddHeader("Authorization", _ctx.UserToken);
  AddHeader("X-Metrovo-DeviceID", _ctx.XDeviceId);
  AddHeader("X-Metrovo-UUID", _ctx.XUuid);
}

void ConfiguredHttpClient::AddHeader(std::string name, std::string value) {
  if (IsNotEmpty(value)) _baseClient->Headers.Set(std::move(name), std::move(value));
}

ResponseTask ConfiguredHttpClient::SendAsync(HttpCall call) {
  call.Path = _ctx.Host + call.Path;
  if (call.HasContent()) call.ContentType = _ctx.ContentType;
  return _baseClient->SendAsync(std::move(call));
}

}  // namespace network
