#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/host/older/INativeBridge.h"

namespace host {

// Calls the host, and hands what it answers to whoever has asked.
class NativeBridge final : public BaseDisposable, public INativeBridge {
 public:
  static constexpr auto HostClass = "com.tovnik.host.CommunicationBridge", HostMethod = "onMessage";

  // Everything that the host tells comes by the command.
  explicit NativeBridge(const Ref<ReadOnlyCommand<INativeResponse>>& responses);

 private:
  struct Asker {
    INativeResponse Expected;
    INativeBridge::Callback Callback;
  };

  void Send(const std::string& message, const INativeResponse& expected, INativeBridge::Callback callback) override;
  void HandOver(const INativeResponse& response);
  void OnDispose() override { _askers.clear(); }

  std::vector<Asker> _askers;
};

// The bridge of the older town, for those who are given none. While that town isn't running, and it never does beside
// the present one, all that is sent here goes nowhere.
class NativeBridgeInstance final : public Module {
 public:
  template <class... Arguments>
  void SendToNative(Arguments&&... arguments) const {
    if (Bridge) Bridge->SendToNative(std::forward<Arguments>(arguments)...);
  }
  template <class Response, class Callback>
  void SendToNative(const std::string& message, Callback callback) const {
    if (Bridge) Bridge->SendToNative<Response>(message, std::move(callback));
  }

  Ref<INativeBridge> Bridge;
};

}  // namespace host
