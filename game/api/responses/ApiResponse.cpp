/*
 * Judges an HTTP exchange while the response is constructed: status, unpacked text, success and
 * message are settled there. Unpacking comes first, because the check for a web page has to see
 * plain text. `StartResponse` lets the base decide, then overrules it for a conflict.
 */
#include "game/api/responses/ApiResponse.h"

#include "engine/base/Utf8.h"
#include "engine/files/Gzip.h"
#include "game/network/json/ParseErrors.h"

namespace api {

namespace {

constexpr int NotModified = 304, Conflict = 409;
constexpr size_t DebugStringLength = 500;

// Most transports unpack by themselves, and leave the header as it was.
std::string Unpacked(const HttpResponse& response) {
  constexpr std::string_view gzipMark = "\x1F\x8B";
  // Both signs are needed, as a body that the transport has unpacked no longer begins with the
  // mark.
  if (response.Headers.Find("Content-Encoding") != "gzip" || !response.Body.starts_with(gzipMark)) return response.Body;
  try {
    return Gunzip(response.Body);
  } catch (const GzipFailure&) {
    return response.Body;
  }
}

}  // namespace

ApiResponse::ApiResponse(const std::optional<HttpResponse>& response, std::string message) {
  if (response) {
    StatusCode = response->Status;
    Bytes = Unpacked(*response);
    Success = (response->IsSuccess() && !network::IsWebPage(Bytes)) || StatusCode == NotModified;
  }
  if (!Success && message.empty()) message = "Invalid response";
  // With a response the status follows even an empty message, so a plain 200 gives "(200)".
  ErrorMessage = response ? fmt::format("{}({})", message, StatusCode) : std::move(message);
}

std::string ApiResponse::ToStringTrimmed() const { return network::WithoutSecrets(Excerpt(Bytes, DebugStringLength)); }

StartResponse::StartResponse(const std::optional<HttpResponse>& response, std::string message)
    : ApiResponse(response, std::move(message)) {
  if (StatusCode != Conflict) return;
  Success = true;
  ErrorMessage = fmt::format("Exception ({})", StatusCode);
}

}  // namespace api
