/*
 * Translates methods and statuses into text and keeps the headers of a message. Headers are a list
 * in which no name stands twice, in whatever case: the constructor goes through `Set`, which
 * removes a name before it adds it. `Set` also refuses line breaks and zeros, since a line break
 * would end the header early and make the rest look like another one.
 */
#include "engine/net/Http.h"

#include "engine/base/Text.h"

namespace engine {

namespace {

// In the order of `HttpMethod`.
constexpr std::string_view Verbs[] = {"GET", "HEAD", "POST", "PUT", "DELETE"};

// clang-format off
constexpr std::pair<int, std::string_view> StatusNames[] = {
    {100, "Continue"}, {101, "SwitchingProtocols"}, {102, "Processing"}, {103, "EarlyHints"},
    {200, "OK"}, {201, "Created"}, {202, "Accepted"}, {203, "NonAuthoritativeInformation"}, {204, "NoContent"},
    {205, "ResetContent"}, {206, "PartialContent"}, {207, "MultiStatus"}, {208, "AlreadyReported"}, {226, "IMUsed"},
    {300, "MultipleChoices"}, {301, "MovedPermanently"}, {302, "Found"}, {303, "SeeOther"}, {304, "NotModified"},
    {305, "UseProxy"}, {307, "TemporaryRedirect"}, {308, "PermanentRedirect"},
    {400, "BadRequest"}, {401, "Unauthorized"}, {402, "PaymentRequired"}, {403, "Forbidden"}, {404, "NotFound"},
    {405, "MethodNotAllowed"}, {406, "NotAcceptable"}, {407, "ProxyAuthenticationRequired"}, {408, "RequestTimeout"},
    {409, "Conflict"}, {410, "Gone"}, {411, "LengthRequired"}, {412, "PreconditionFailed"},
    {413, "RequestEntityTooLarge"}, {414, "RequestUriTooLong"}, {415, "UnsupportedMediaType"},
    {416, "RequestedRangeNotSatisfiable"}, {417, "ExpectationFailed"}, {421, "MisdirectedRequest"},
    {422, "UnprocessableEntity"}, {423, "Locked"}, {424, "FailedDependency"}, {426, "UpgradeRequired"},
    {428, "PreconditionRequired"}, {429, "TooManyRequests"}, {431, "RequestHeaderFieldsTooLarge"},
    {451, "UnavailableForLegalReasons"},
    {500, "InternalServerError"}, {501, "NotImplemented"}, {502, "BadGateway"}, {503, "ServiceUnavailable"},
    {504, "GatewayTimeout"}, {505, "HttpVersionNotSupported"}, {506, "VariantAlsoNegotiates"},
    {507, "InsufficientStorage"}, {508, "LoopDetected"}, {510, "NotExtended"}, {511, "NetworkAuthenticationRequired"}};
// clang-format on

bool BreaksLine(std::string_view text) { return text.find_first_of({"\r\n\0", 3}) != std::string_view::npos; }

}  // namespace

// The number of a method is its place in `Verbs`, so a new method needs its verb at the same
// place.
std::string_view VerbOf(HttpMethod method) { return Verbs[size_t(method)]; }

// Case matters: "POST" is found at place 2 and becomes the method with that number, while "post"
// gives nothing.
std::optional<HttpMethod> MethodOf(std::string_view verb) {
  auto found = std::ranges::find(Verbs, verb);
  if (found == std::end(Verbs)) return {};
  return HttpMethod(found - Verbs);
}

// A status that is not in the table is named by its number: 299 gives "299".
std::string StatusName(int status) {
  for (auto [number, name] : StatusNames) {
    if (number == status) return std::string(name);
  }
  return std::to_string(status);
}

HttpHeaders::HttpHeaders(std::initializer_list<Header> headers) {
  // Of two headers with the same name the later one stays.
  for (auto& [name, value] : headers) Set(name, value);
}

// Answers a copy, which outlasts later changes. A header with an empty value is found, unlike one
// that is missing.
std::optional<std::string> HttpHeaders::Find(std::string_view name) const {
  for (auto& [known, value] : _headers) {
    if (EqualsIgnoringCase(known, name)) return value;
  }
  return {};
}

void HttpHeaders::Set(std::string name, std::string value) {
  // The value may be a secret, so the message leaves it out.
  if (BreaksLine(name) || BreaksLine(value)) throw ArgumentError(fmt::format("The header {} has a line break", name));
  // Comes after the check, so a refused value leaves the old header in place. The new one goes to
  // the end: setting A again in A, B gives B, A.
  Remove(name);
  _headers.emplace_back(std::move(name), std::move(value));
}

void HttpHeaders::Remove(std::string_view name) {
  std::erase_if(_headers, [&](const Header& header) { return EqualsIgnoringCase(header.first, name); });
}

}  // namespace engine
