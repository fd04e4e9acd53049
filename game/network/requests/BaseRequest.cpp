/*
 * Joins version, path, sub-path and query into the address that a request hands to its client.
 */
#include "game/network/requests/BaseRequest.h"

#include "game/core/ext/StringExtensions.h"

namespace network {

BaseRequest::BaseRequest(Ref<INetworkClient> client, std::string_view ver, std::string_view path)
    : _client(std::move(client)) {
  // Tests the member, as the argument has been moved from by now.
  if (!_client) throw ArgumentNull("client");
  while (path.starts_with('/')) path.remove_prefix(1);
  // An empty version brings no slash, so the path never starts with one.
  _fullPath = fmt::format("{}{}{}", ver, IsEmpty(ver) ? "" : "/", path);
}

std::string BaseRequest::GetFullPathWithArgs(const SubPath& path, const RequestParamHelper& args) const {
  std::string fullPath = _fullPath;
  if (IsNotEmpty(path.Text())) fullPath += "/" + path.Text();
  if (IsNotEmpty(args.ToString())) fullPath += "?" + args.ToString();
  return fullPath;
}

}  // namespace network
