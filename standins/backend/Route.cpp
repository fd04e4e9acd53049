/*
 * Keeps the one table of routes, which the ROUTE lines fill during static initialization. It is
 * sorted by rising openness at each insertion, so the order in which files register matters only
 * between equally open paths.
 */
#include "standins/backend/Route.h"

namespace standins::backend {

namespace {

std::vector<Route>& KnownRoutes() {
  static std::vector<Route> routes;
  return routes;
}

bool InsertRoute(Route route) {
  auto openness = [](const Route& other) { return other.Path.Openness(); };
  // Goes behind its equals: with 0, 1, 1, 2 in the table, a new 1 lands before the 2.
  auto place = std::ranges::upper_bound(KnownRoutes(), openness(route), {}, openness);
  KnownRoutes().insert(place, std::move(route));
  return true;
}

}  // namespace

const std::vector<Route>& Routes() { return KnownRoutes(); }

bool AddRoute(HttpMethod method, std::string_view path, Access access, HttpResponse (*serve)(Call&)) {
  return InsertRoute({method, PathPattern(path), access, serve});
}

bool AddRoute(HttpMethod method, std::string_view path, Access access, Json (*serve)(Call&)) {
  return InsertRoute({method, PathPattern(path), access, [serve](Call& call) { return Respond(serve(call)); }});
}

}  // namespace standins::backend
