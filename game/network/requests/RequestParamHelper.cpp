/*
 * Collects escaped pairs into the text of a query.
 */
#include "game/network/requests/RequestParamHelper.h"

#include "engine/base/Log.h"
#include "engine/net/Url.h"
#include "game/core/ext/StringExtensions.h"

namespace network {

RequestParamHelper& RequestParamHelper::AddParam(std::string_view name, std::string_view value) {
  if (IsEmpty(name) || IsEmpty(value)) {
    Log::Error("Invalid arguments");
  } else {
    // The separator depends on what was really added, so a first argument that was left out leaves
    // no leading `&`.
    _query += fmt::format("{}{}={}", _query.empty() ? "" : "&", EscapeForUrl(name), EscapeForUrl(value));
  }
  return *this;
}

}  // namespace network
