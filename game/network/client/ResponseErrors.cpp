/*
 * Turns a failed response into the error that listeners get. The type comes from the status and a
 * search through the raw body, the server code from parsing that body as JSON. The two are
 * independent, so a body that is no JSON can still have a known type.
 */
#include "game/network/client/ResponseErrors.h"

#include "engine/data/FieldType.h"

namespace network {

namespace {

// An empty Code is found in any text, even an empty one, so such a row catches its whole status
// and has to stand after the more specific rows for it.
struct KnownError {
  int Status;
  std::string_view Code;
  ClientErrorType Type;
};

// The first that fits counts.
constexpr KnownError KnownErrors[] = {
    {400, "mini-game-level-out-of-sync", ClientErrorType::OutOfSync},
    {400, "", ClientErrorType::ServerError},
    {401, "", ClientErrorType::AuthError},
    {403, "forbidden-location", ClientErrorType::LocationError},
    {403, "user-not-in-whitelist", ClientErrorType::WhitelistError},
    {403, "kelvor-oauth-exception", ClientErrorType::AuthError},
    {404, "", ClientErrorType::NotFound},
};

// A missing or null code gives nothing, and so does a body that can't be parsed. A code that is no
// string is turned into text: 17 becomes "17".
std::optional<std::string> ServerCodeIn(std::string_view body) {
  try {
    auto data = ParseWireJson(body);
    auto code = data.find("code");
    if (code == data.end() || code->is_null()) return {};
    return code->is_string() ? code->get<std::string>() : ToText(*code);
  } catch (const BadData&) {
    // Such as a gateway's page.
    return {};
  }
}

}  // namespace

// The search is case-sensitive. A 403 has no catch-all row, so without a known code it ends as
// UnknownError, as does a status that isn't listed.
ClientErrorType GetClientErrorType(int status, std::string_view errorText) {
  for (auto& known : KnownErrors) {
    if (known.Status == status && errorText.find(known.Code) != std::string_view::npos) return known.Type;
  }
  return ClientErrorType::UnknownError;
}

ClientErrorData ErrorOf(const HttpResponse& response) {
  return {.Error = GetClientErrorType(response.Status, response.Body),
          .HttpCode = response.Status,
          .ServerCode = ServerCodeIn(response.Body)};
}

}  // namespace network
