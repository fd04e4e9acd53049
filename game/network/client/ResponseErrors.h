#pragma once

#include "engine/net/Http.h"
#include "game/network/http/ClientErrorData.h"

namespace network {

// The backend's codes count wherever they stand in the text.
ClientErrorType GetClientErrorType(int status, std::string_view errorText);

// What a response that is no success says.
ClientErrorData ErrorOf(const HttpResponse& response);

}  // namespace network
