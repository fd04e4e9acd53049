#include "game/api/screens/UserMenuParser.h"

#include "game/api/endpoints/PlayerRequests.h"
#include "game/api/requests/Api.h"
#include "game/api/screens/ReadOnPool.h"

namespace api {

// A request that can't even be sent, as before anybody is signed in, fails here and not in the task.
void UserMenuParser::OnRequestData() { Load(The<Api>().Get<ApiUserMenu>()->Execute(OnFailure())); }

Task<> UserMenuParser::Load(Task<Ref<ApiResponse>> answer) {
  auto menu = co_await ReadOnPool<UserMenuData>(answer);
  if (IsDisposed()) co_return;
  if (menu) {
    Data = menu;
  } else {
    OnRequestFailed();
  }
  DataIsReady(menu.has_value());
}

}  // namespace api
