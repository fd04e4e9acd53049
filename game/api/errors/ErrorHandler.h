#pragma once

#include "engine/base/Runtime.h"
#include "engine/streams/Subject.h"

namespace api {

class ApiResponse;

enum class ErrorType {
  UnknownError,
  ServerError,
  InternetError,
  LocationError,
  WhitelistError,
  AuthError,
  Timeout,
  Outdated,
  NotFound,
  Migrated,
  OutOfSync,
  TokenError,
};
BOOST_DESCRIBE_ENUM(ErrorType, UnknownError, ServerError, InternetError, LocationError, WhitelistError, AuthError,
                    Timeout, Outdated, NotFound, Migrated, OutOfSync, TokenError)

// Where all failures of the first generation's API end up, for whoever decides what the player sees.
class ErrorHandler final : public Module {
 public:
  ErrorHandler();

  // The flag tells that a developer has invoked the error by hand.
  Observable<ErrorType, bool> ErrorReceived() const { return _errorReceived; }

  // What a response means to the player. Most that are no success mean nothing.
  static std::optional<ErrorType> MeaningOf(const ApiResponse& response);
  // Raises it.
  void ParseError(std::string_view requestName, const ApiResponse& response);
  void RaiseError(ErrorType type) { _errorReceived.OnNextEach(type, false); }

 private:
  Subject<ErrorType, bool> _errorReceived;
  ErrorType _debugError = ErrorType::LocationError;
};

}  // namespace api
