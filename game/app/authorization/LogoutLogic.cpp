#include "game/app/authorization/LogoutLogic.h"

#include "game/host/requests/Requests.h"

namespace app {

LogoutLogic::LogoutLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.UserLogout.Subscribe([this] { OnUserLogout(); }));
}

Task<> LogoutLogic::OnUserLogout() {
  // However late: a host that has signed the player out won't renew their token.
  auto request = host::NativeMessage::CreateRequest(host::HostOutgoingMessages::UserLogout);
  co_await _ctx.NativeClient->Output()->SendRequest(request, host::OutputMessenger::InfiniteTimeout);
  if (!IsDisposed()) _ctx.SetAnonymous->Execute(host::LogoutReason::User);
}

}  // namespace app
