#pragma once

#include "engine/net/Transport.h"

namespace engine {

// Runs all WebSockets on one thread, with Boost.Beast. That compiles slowly, so no other file includes it.
class BeastSockets {
 public:
  explicit BeastSockets(std::filesystem::path trusted);
  ~BeastSockets();

  void Open(SocketLine& line);

 private:
  struct Worker;

  std::shared_ptr<Worker> _worker;
};

}  // namespace engine
