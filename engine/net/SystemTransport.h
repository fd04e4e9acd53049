#pragma once

#include "engine/net/Transport.h"

namespace engine {

class BeastSockets;
class CurlClient;

// Real sockets, on threads of their own that start when they are first needed. Certificates are always verified.
class SystemTransport final : public Transport {
 public:
  // With a file of certificates, it trusts these in place of the system's.
  explicit SystemTransport(std::filesystem::path trusted = {});
  ~SystemTransport() override;

  void Send(Ref<HttpLine> line) override;
  void Open(Ref<SocketLine> line) override;
  bool IsReachable() const override;

 private:
  std::filesystem::path _trusted;
  std::unique_ptr<CurlClient> _http;
  std::unique_ptr<BeastSockets> _sockets;
};

}  // namespace engine
