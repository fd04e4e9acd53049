#pragma once

struct ssl_st;
struct ssl_ctx_st;

namespace engine {

// A real server on this machine that does byte for byte what a test tells it, also what no proper server would.
class LoopbackServer {
 public:
  // One connection.
  class Peer {
   public:
    Peer(int socket, ssl_st* tls) : _socket(socket), _tls(tls) {}

    // Fewer bytes when the other side has hung up.
    std::string Read(size_t count);
    // The head of a request and its body; empty when the other side has hung up.
    std::string ReadRequest();
    void Write(std::string_view bytes);
    void WriteResponse(std::string_view status, std::string_view body, std::string_view headers = "");

   private:
    int _socket;
    ssl_st* _tls;
  };

  // Runs on a thread of its own for each connection, which closes when it returns.
  using Script = std::function<void(Peer&)>;

  explicit LoopbackServer(Script script);
  // With TLS. It signs a certificate for this host itself, and writes it to a file for those who want to trust it.
  LoopbackServer(Script script, std::string_view host, const std::filesystem::path& certificate);
  ~LoopbackServer();

  int Port() const { return _port; }
  std::string UrlOf(std::string_view scheme, std::string_view path = "") const {
    return fmt::format("{}://127.0.0.1:{}/{}", scheme, _port, path);
  }
  int Connections() const { return _connections; }

 private:
  void Start();
  void Accept();
  void Serve(int socket);

  Script _script;
  ssl_ctx_st* _tls = nullptr;
  int _listener = -1;
  int _port = 0;
  std::atomic<int> _connections = 0;
  std::thread _thread;
};

}  // namespace engine
