/*
 * Judges a reply by its status first, and by its body only where the status leaves the matter
 * open.
 */
#include "game/network/client/IsInVain.h"

#include "engine/data/Json.h"

namespace network {

bool IsInVain(int status, const std::string& body) {
  constexpr int Unauthorized = 401, Forbidden = 403, TimedOut = 408, TooMany = 429, ServerError = 500;
  // Has to come first: a 401 may have an empty body, which the parse below would count as in vain.
  if (status == Unauthorized) return false;
  bool isOfTheWay = status == 0 || status == Forbidden || status == TimedOut || status == TooMany;
  // With exceptions off, text that can't be parsed gives a discarded value, which is no object. So
  // an empty body is in vain even with a 200.
  return isOfTheWay || status >= ServerError || !Json::parse(body, nullptr, false).is_object();
}

}  // namespace network
