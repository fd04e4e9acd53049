#pragma once

#include "engine/net/Http.h"

namespace engine {

// Not even a connection came about. The server knows nothing of the request, which may be sent again whatever it does.
class ConnectFailure final : public TransportFailure {
 public:
  using TransportFailure::TransportFailure;
};

}  // namespace engine
