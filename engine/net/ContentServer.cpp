/*
 * Cuts slashes off the end of the address, because `UrlOf` puts one before the path.
 */
#include "engine/net/ContentServer.h"

namespace engine {

void ContentServer::SetAddress(std::string address) {
  // If there are only slashes or nothing at all, `npos` + 1 is 0 and everything is erased.
  address.erase(address.find_last_not_of('/') + 1);
  _address = std::move(address);
}

std::string ContentServer::UrlOf(std::string_view path) const { return fmt::format("{}/{}", _address, path); }

}  // namespace engine
