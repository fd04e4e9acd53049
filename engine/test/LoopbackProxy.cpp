/*
 * Starts tinyproxy as a child process on a free port, with a settings file written for it, and
 * ends both in the destructor. The constructor polls the port until a connection succeeds.
 */
#include "engine/test/LoopbackProxy.h"

#include <netinet/in.h>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>
#include <csignal>

#include "engine/files/File.h"
#include "engine/test/LoopbackServer.h"

namespace engine {

namespace {

int FreePort() {
  // The temporary server gets its port from the system and gives it back when this statement ends.
  return LoopbackServer([](auto&) {}).Port();
}

bool IsListenedTo(int port) {
  sockaddr_in address{.sin_family = AF_INET, .sin_port = htons(uint16_t(port)), .sin_addr = {htonl(INADDR_LOOPBACK)}};
  int probe = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
  bool isConnected = connect(probe, reinterpret_cast<sockaddr*>(&address), sizeof address) == 0;
  close(probe);
  return isConnected;
}

}  // namespace

LoopbackProxy::LoopbackProxy()
    : _port(FreePort()), _settings(std::filesystem::temp_directory_path() / fmt::format("town-proxy-{}.conf", _port)) {
  WriteFile(_settings,
            fmt::format("Port {}\nListen 127.0.0.1\nBasicAuth {} {}\nLogLevel Critical\n", _port, Login, Password));
  _process = fork();
  if (_process == 0) {
    // Takes the proxy along if the tests die without running the destructor.
    prctl(PR_SET_PDEATHSIG, SIGKILL);
    execlp("tinyproxy", "tinyproxy", "-d", "-c", _settings.c_str(), nullptr);
    // Reached when tinyproxy can't be run; leaves without the exit handlers copied from the
    // parent.
    _exit(1);
  }
  while (!IsListenedTo(_port)) {
    // waitpid gives 0 while the child still runs, so anything else means that it has ended.
    if (_process < 0 || waitpid(_process, nullptr, WNOHANG) != 0) throw Failure("tinyproxy could not be started");
    std::this_thread::sleep_for(std::chrono::milliseconds(2));
  }
}

LoopbackProxy::~LoopbackProxy() {
  kill(_process, SIGKILL);
  // Collects the ended child, which would otherwise remain as a zombie.
  waitpid(_process, nullptr, 0);
  std::error_code ignored;
  std::filesystem::remove(_settings, ignored);
}

}  // namespace engine
