/*
 * Has the host log the user out first, and makes the player anonymous only after its answer.
 */
#include "game/app/authorization/LogoutLogic.h"

#include "game/host/requests/Requests.h"

namespace app {

LogoutLogic::LogoutLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.UserLogout.Subscribe([this] { OnUserLogout(); }));
}

Task<> LogoutLogic::OnUserLogout() {
  co_await host::UserLogoutRequest(_ctx.NativeClient->Output()).Send();
  // The logic may have been disposed during the wait.
  if (!IsDisposed()) _ctx.SetAnonymous->Execute(host::LogoutReason::User);
}

}  // namespace app
