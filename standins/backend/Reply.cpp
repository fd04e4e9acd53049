#include "standins/backend/Reply.h"

namespace standins::backend {

HttpResponse Respond(std::string contentType, std::string body, int status) {
  return {.Status = status, .Headers = {{"Content-Type", std::move(contentType)}}, .Body = std::move(body)};
}

HttpResponse Respond(const Json& data, int status) {
  return Respond("application/json; charset=utf-8", data.is_null() ? "{}" : ToText(data), status);
}

HttpResponse RespondWithError(int status, std::string_view code, std::string_view explanation) {
  // The two generations of the game look for the code under different keys.
  return Respond(Json{{"code", code}, {"errorCode", code}, {"message", explanation}}, status);
}

}  // namespace standins::backend
