#pragma once

#include "engine/net/Network.h"

namespace engine {

// The file at an address. Throws like `Network::Send`, and `TransportFailure` also for a status that is no success.
Task<std::string> Download(std::string url, HttpOptions options = {});

// The same for one of many: on a bad line, one is easily lost, and comes with the second try.
Task<std::string> DownloadInTwoTries(std::string url, HttpOptions options = {});

}  // namespace engine
