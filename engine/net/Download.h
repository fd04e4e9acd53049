#pragma once

#include "engine/net/Network.h"

namespace engine {

// The file at an address. Throws like `Network::Send`, and `TransportFailure` also for a status that is no success.
Task<std::string> Download(std::string url, HttpOptions options = {});

// Begins a download once more a moment after it has failed: on a bad line, one of many is easily lost.
Task<std::string> InTwoTries(std::function<Task<std::string>()> download);

}  // namespace engine
