#include "game/api/screens/UserMenuParser.h"

#include "game/api/endpoints/PlayerRequests.h"
#include "game/api/requests/Api.h"
#include "game/api/screens/ReadOnPool.h"

namespace api {

Task<> UserMenuParser::Load() {
  auto menu = co_await ReadOnPool<UserMenuData>(The<Api>().Get<ApiUserMenu>()->Execute());
  if (IsDisposed()) co_return;
  Data = menu.value_or(UserMenuData());
  DataIsReady(menu.has_value());
}

}  // namespace api
