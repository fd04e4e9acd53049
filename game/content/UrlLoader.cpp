/*
 * Waits until the file is on the device, then returns its path.
 */
#include "game/content/UrlLoader.h"

namespace content {

Task<std::string> UrlLoader::Load(std::string url, CancellationToken cancellationToken) {
  co_await LoadInternal(url, cancellationToken);
  co_return GetPersistentPath(url);
}

}  // namespace content
