#pragma once

#include <sys/types.h>

namespace engine {

// A real HTTP proxy on this machine, which serves only who logs in. It names itself, "tinyproxy", in a header "Via".
class LoopbackProxy {
 public:
  static constexpr auto Login = "ann", Password = "opensesame";

  // Returns when it listens.
  LoopbackProxy();
  LoopbackProxy(const LoopbackProxy&) = delete;
  ~LoopbackProxy();

  int Port() const { return _port; }

 private:
  int _port;
  std::filesystem::path _settings;
  pid_t _process;
};

}  // namespace engine
