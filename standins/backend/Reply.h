#pragma once

#include "engine/data/Json.h"
#include "engine/net/Http.h"
#include "standins/common/Engine.h"

namespace standins::backend {

// What the backend says to a request, and how that is to reach the client.
struct Reply {
  enum class Delivery {
    Whole,
    CutOff,  // the line breaks in the middle of the body
    Never,   // the line stays open and silent
  };

  HttpResponse Response;
  Delivery How = Delivery::Whole;
  float DelaySeconds = 0;
  // Set when the request opens a socket: the player whose notifications go there.
  std::optional<int64_t> Listener;
};

// The status with which a socket is let in.
constexpr int SwitchingProtocols = 101;

HttpResponse Respond(std::string contentType, std::string body, int status = 200);
HttpResponse Respond(const Json& data, int status = 200);
HttpResponse RespondWithError(int status, std::string_view code, std::string_view explanation);

}  // namespace standins::backend
