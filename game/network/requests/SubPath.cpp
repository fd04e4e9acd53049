#include "game/network/requests/SubPath.h"

#include "engine/net/Url.h"
#include "game/core/ext/StringExtensions.h"

namespace network {

std::string SubPath::Escape(std::string_view value) {
  // Dots that are escaped only once still lead to another endpoint.
  if (value == ".") return "%252E";
  if (value == "..") return "%252E%252E";
  return IsEmpty(value) ? "" : EscapeForUrl(value);
}

}  // namespace network
