#pragma once

namespace network {

enum class ClientErrorType {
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
};
BOOST_DESCRIBE_ENUM(ClientErrorType, UnknownError, ServerError, InternetError, LocationError, WhitelistError, AuthError,
                    Timeout, Outdated, NotFound, Migrated, OutOfSync)

// Why a call to the backend has failed.
struct ClientErrorData {
  ClientErrorType Error = ClientErrorType::UnknownError;
  // None when no response came.
  std::optional<int> HttpCode;
  // The "code" in the body of the response.
  std::optional<std::string> ServerCode;
  // What we made of it when there was no response: "disconnect", "request error".
  std::optional<std::string> ClientReason;

  // The backend no longer takes the player's token.
  bool IsTokenExpired() const { return HttpCode == 401; }

  bool operator==(const ClientErrorData&) const = default;
};

}  // namespace network
