#pragma once

#include "engine/net/Transport.h"

namespace engine {

// The servers of a test. It takes the place of real sockets in the running game, and its content server is
// "https://content.test". A request is answered in the next frame by the latest rule whose text is part of its address;
// without a rule it waits in `Requests`, for the test to answer it or for its time-out.
//
//     auto servers = New<FakeTransport>();
//     servers->Answer("v1/user", R"({"name": "Ann"})");
//     servers->Answer("v1/shop", "", 500);
class FakeTransport final : public Transport {
 public:
  using Rule = std::function<void(HttpLine&)>;

  FakeTransport() { Install(); }
  // Again, after the game has been restarted.
  void Install();

  void Answer(std::string urlPart, std::string body, int status = 200);
  // As when the server is down.
  void Refuse(std::string urlPart);
  void Stall(std::string urlPart);
  void On(std::string urlPart, Rule rule);

  // How many requests had this in their address.
  int Count(std::string_view urlPart = "") const;
  const HttpRequest& LastRequest() const;

  void Send(Ref<HttpLine> line) override;
  void Open(Ref<SocketLine> line) override { Sockets.push_back(std::move(line)); }

  // All that came, in their order. A socket waits for the test to `Accept` it.
  std::vector<Ref<HttpLine>> Requests;
  std::vector<Ref<SocketLine>> Sockets;

 private:
  // The latest first.
  std::deque<std::pair<std::string, Rule>> _rules;
};

}  // namespace engine
