#pragma once

namespace standins::backend {

class Backend;

// Carries HTTP and WebSocket between one port of the loopback address and the backend, all on one thread.
class Server {
 public:
  // A connection that is idle for longer than this is closed.
  explicit Server(std::chrono::milliseconds patience = std::chrono::minutes(5));
  ~Server();

  // 0 takes any that is free. Answers the port, or nothing when it is taken.
  std::optional<uint16_t> Listen(uint16_t port);
  // Lets the standard input end the server: whoever holds the other end of that pipe can't leave it behind.
  void EndWithInput();

  // Until it is told to end.
  void Run(Backend& backend);
  // From any thread.
  void Stop();
  void Push(int64_t player, const std::string& text);

 private:
  class Loop;

  std::unique_ptr<Loop> _loop;
};

}  // namespace standins::backend
