/*
 * Passes requests to one client and WebSockets to another, each built at its first use with the
 * same certificates. Whether there is a network is read from the device's interfaces, without
 * sending anything.
 */
#include "engine/net/SystemTransport.h"

#include <ifaddrs.h>
#include <net/if.h>

#include "engine/net/ContentServer.h"
#include "engine/net/Url.h"
#include "engine/net/beast/BeastSockets.h"
#include "engine/net/curl/CurlClient.h"

namespace engine {

namespace {

// An address that can't be parsed counts as elsewhere.
bool IsOnThisMachine(std::string_view address) {
  auto url = Url::Parse(address);
  return url && (url->Host() == "localhost" || url->Host() == "127.0.0.1" || url->Host() == "::1");
}

bool HasLinkToOutside() {
  ifaddrs* first = nullptr;
  // Requests will show what can't be told here.
  if (getifaddrs(&first) != 0) return true;
  bool hasLink = false;
  // An interface may have no address at all, hence the check for null. Loopback is left out
  // because it runs without any network.
  for (auto* link = first; link; link = link->ifa_next) {
    bool hasAddress = link->ifa_addr && (link->ifa_addr->sa_family == AF_INET || link->ifa_addr->sa_family == AF_INET6);
    hasLink |= hasAddress && (link->ifa_flags & IFF_RUNNING) && !(link->ifa_flags & IFF_LOOPBACK);
  }
  freeifaddrs(first);
  return hasLink;
}

}  // namespace

SystemTransport::SystemTransport(std::filesystem::path trusted) : _trusted(std::move(trusted)) {}

// Stands here because the header only declares the two clients, and `unique_ptr` needs their whole
// types to delete them.
SystemTransport::~SystemTransport() = default;

void SystemTransport::Send(Ref<HttpLine> line) {
  if (!_http) _http = std::make_unique<CurlClient>(_trusted);
  _http->Send(*line);
}

void SystemTransport::Open(Ref<SocketLine> line) {
  if (!_sockets) _sockets = std::make_unique<BeastSockets>(_trusted);
  _sockets->Open(*line);
}

bool SystemTransport::IsReachable() const {
  // Who plays against servers on their own machine needs no network.
  return IsOnThisMachine(The<ContentServer>().Address()) || HasLinkToOutside();
}

}  // namespace engine
