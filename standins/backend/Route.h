#pragma once

#include "standins/backend/Call.h"
#include "standins/backend/Reply.h"

// A route is its method, its path and a body that has the `call`. Nothing else has to know of it.
//
//     ROUTE(Post, "v1/level-up/{level}/reward") {
//       ...
//       return {{"commonPart", Grant(call, reward)}};
//     }
//
// `return {};` answers an empty object.
#define ROUTE(method, path) ROUTE_OF(Json, method, path, Player)
// For what the backend's starter may ask. A "{player}" in the path names the player of the call.
#define CONTROL_ROUTE(method, path) ROUTE_OF(Json, method, "control/" path, Starter)
// For all else. The result is `Json` or `HttpResponse`, the access a member of `Access`.
#define ROUTE_OF(Result, method, path, access) STANDINS_ROUTE(__COUNTER__, Result, method, path, access)

#define STANDINS_ROUTE(...) STANDINS_ROUTE_AS(__VA_ARGS__)
#define STANDINS_ROUTE_AS(number, Result, method, path, access)          \
  static Result Route##number(Call& call);                               \
  [[maybe_unused]] static const bool isRouted##number =                  \
      AddRoute(HttpMethod::method, path, Access::access, Route##number); \
  static Result Route##number([[maybe_unused]] Call& call)

namespace standins::backend {

// Who may call a route.
enum class Access {
  Anyone,       // a token is looked at only when one comes
  Player,       // "Authorization: OAuth TOKEN", or "Bearer TOKEN" from the game's older part
  MergePlayer,  // "Authorization: Bearer TOKEN" alone, with the same token
  Starter,      // "Authorization: Bearer TOKEN", with the token that the backend was started with
};

struct Route {
  HttpMethod Method;
  PathPattern Path;
  Access Who;
  std::function<HttpResponse(Call&)> Serve;
};

// In the order in which they are tried.
const std::vector<Route>& Routes();

bool AddRoute(HttpMethod method, std::string_view path, Access access, HttpResponse (*serve)(Call&));
bool AddRoute(HttpMethod method, std::string_view path, Access access, Json (*serve)(Call&));

}  // namespace standins::backend
