#pragma once

#include "engine/net/Http.h"
#include "game/api/responses/ResponseJson.h"

namespace api {

// What a request has come to: what the server said, or that it said nothing.
class ApiResponse : public Object {
 public:
  // Without a response, the message tells why there is none.
  explicit ApiResponse(const std::optional<HttpResponse>& response, std::string message = {});

  // Null when there is none.
  Json GetJson() const { return ParseBytesToJson(Bytes); }
  // See `ParseBytesToObject`.
  template <class T>
  T GetObject() const {
    return ParseBytesToObject<T>(Bytes);
  }

  // For the log: the beginning, without secrets.
  std::string ToStringTrimmed() const;

  bool Success = false;
  int StatusCode = 0;  // none without a response
  std::string ErrorMessage;
  std::string Bytes;  // unpacked
  // Makes the same request once more.
  std::function<void()> RepeatRequest;
};

// The start of a user who has started already is none the worse for it.
class StartResponse final : public ApiResponse {
 public:
  StartResponse(const std::optional<HttpResponse>& response, std::string message);
};

class DestroyVehicleResponse final : public ApiResponse {
 public:
  using ApiResponse::ApiResponse;

  // Of the vehicle that was to go.
  int64_t CardInstanceId = 0;
};

}  // namespace api
