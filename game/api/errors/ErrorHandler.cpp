/*
 * Translates a failed response into an `ErrorType` and passes it to the subscribers. A table maps
 * the status, and for some also the "errorCode" of the body, to a type. `ParseError` first drops
 * statuses that the table doesn't have, then logs, then raises what `MeaningOf` finds, if
 * anything. The debug panel feeds the same stream, with its flag set.
 */
#include "game/api/errors/ErrorHandler.h"

#include "engine/base/Log.h"
#include "game/api/responses/ApiResponse.h"
#include "game/core/debug/DebugPanelWrapper.h"

namespace api {

namespace {

// Stands for any code that isn't empty, so it has to come after the specific codes of its status.
constexpr std::string_view AnyCode = "*";

struct KnownError {
  // 0 where no response came at all.
  int Status;
  std::string_view Code;  // the "errorCode" in the body; empty where none is asked for
  ErrorType Type;
};

// The first that fits counts.
constexpr KnownError KnownErrors[] = {
    {0, "", ErrorType::UnknownError},
    {400, "mini-game-level-out-of-sync", ErrorType::OutOfSync},
    {401, "", ErrorType::TokenError},
    {403, "forbidden-location", ErrorType::LocationError},
    {403, "user-not-in-whitelist", ErrorType::LocationError},
    {403, "kelvor-oauth-exception", ErrorType::AuthError},
    {403, AnyCode, ErrorType::UnknownError},
    {404, "", ErrorType::NotFound},
    {500, "", ErrorType::ServerError},
};

// Gives an empty text when the code is missing or null, or when the body can't be read as JSON, so
// callers needn't tell these apart.
std::string ErrorCodeIn(const std::string& body) {
  try {
    auto data = ParseWireJson(body);
    auto* code = HasNotNullChild(data, "errorCode");
    return code ? FromJson<std::string>(*code) : "";
  } catch (const BadData&) {
    // Such as a gateway's page.
    return {};
  }
}

// An entry without a code fits whatever the body says. `AnyCode` needs some code: a 403 with
// "other" fits it, a 403 with {} fits nothing.
bool Fits(const KnownError& known, const std::string& code) {
  return known.Code.empty() || known.Code == code || (known.Code == AnyCode && !code.empty());
}

}  // namespace

ErrorHandler::ErrorHandler() {
  auto debug = New<DebugPanelWrapper>();
  debug->AddField(
      "Error Type", [this] { return _debugError; }, [this](ErrorType type) { _debugError = type; }, "Error Handler");
  // Passes true, where `RaiseError` passes false, so subscribers can tell the two apart.
  debug->AddOption("Invoke Error", [this] { _errorReceived.OnNextEach(_debugError, true); }, "Error Handler");
}

std::optional<ErrorType> ErrorHandler::MeaningOf(const ApiResponse& response) {
  auto code = ErrorCodeIn(response.Bytes);
  auto meant = [&](const KnownError& known) { return known.Status == response.StatusCode && Fits(known, code); };
  auto known = std::ranges::find_if(KnownErrors, meant);
  // A known status can still end here without a meaning, such as a 400 with a code that isn't in
  // the table.
  return known == std::end(KnownErrors) ? std::nullopt : std::optional(known->Type);
}

void ErrorHandler::ParseError(std::string_view requestName, const ApiResponse& response) {
  int status = response.StatusCode;
  // Statuses such as 204 or 402 leave here without a log line. A 403 without a code goes on and is
  // logged, though it raises nothing.
  if (std::ranges::find(KnownErrors, status, &KnownError::Status) == std::end(KnownErrors)) return;
  Log::Warning("Request Error :: <color=red>{} :: {}</color>", requestName,
               status == 0 ? "null request" : std::to_string(status));

  if (auto type = MeaningOf(response)) RaiseError(*type);
}

}  // namespace api
