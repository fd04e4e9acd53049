/*
 * Loads a file from the device if it is stored there, and from the network otherwise.
 * `LoadInternal` leads the way: it derives the path from the address, tries the stored file, and
 * falls back to a download that it checks, stores and returns. Reading and writing happen on the
 * thread pool.
 */
#include "game/content/BaseFileLoader.h"

#include "engine/base/Log.h"
#include "engine/files/File.h"
#include "engine/files/PersistentData.h"
#include "engine/net/Download.h"
#include "engine/net/Url.h"
#include "engine/tasks/ThreadPool.h"

namespace content {

std::filesystem::path FileCache::GetPersistentPath(std::string_view url) const {
  // In a folder of their own, so that no address names the player's preferences.
  return The<PersistentData>().PathOf("downloads" + Url::OfWeb(url).Path());
}

void FileCache::Evict(std::string_view url) const {
  std::error_code ignored;
  // A file that is missing or can't be removed is no reason to fail, so the error code is taken
  // and dropped.
  std::filesystem::remove(GetPersistentPath(url), ignored);
}

Task<std::string> FileCache::LoadInternal(std::string url, CancellationToken cancellationToken, Check check) {
  auto path = GetPersistentPath(url);
  if (std::filesystem::is_regular_file(path)) {
    try {
      auto stored = co_await LoadFromPersistentCache(path, cancellationToken);
      if (check) check(stored);
      Log::Info("[{}] loaded from persistent cache {}", Name(), path.native());
      co_return stored;
    } catch (const OperationCancelled&) {
      // A cancelled load says nothing about the file, which must not be evicted like an unreadable
      // one.
      throw;
    } catch (const std::exception& failure) {
      Log::Warning("[{}] drops the unreadable {}: {}", Name(), path.native(), failure.what());
      Evict(url);
    }
  }
  auto data = co_await LoadFromWebRequest(url);
  if (check) check(data);
  // The download takes no token, so a cancellation during it takes effect here, before the file is
  // written. The bytes are copied, as they are still to be returned.
  co_await CachePersistent(data, path, cancellationToken);
  Log::Info("[{}] loaded from web request {}", Name(), url);
  co_return data;
}

Task<std::string> FileCache::LoadFromWebRequest(std::string url) {
  try {
    co_return co_await Download(url);
  } catch (const Failure& failure) {
    Log::Warning("[{}] {}", Name(), failure.what());
    throw Failure(fmt::format("[{}] failed to load data from {}", Name(), url));
  }
}

Task<std::string> FileCache::LoadFromPersistentCache(std::filesystem::path path, CancellationToken cancellationToken) {
  cancellationToken.ThrowIfCancelled();
  auto data = co_await RunOnPool([path] { return ReadFile(path); });
  cancellationToken.ThrowIfCancelled();
  co_return data;
}

Task<> FileCache::CachePersistent(std::string data, std::filesystem::path path, CancellationToken cancellationToken) {
  cancellationToken.ThrowIfCancelled();
  co_await RunOnPool([path, data = std::move(data)] { WriteFile(path, data); });
  // The file is written by now: a cancellation ends this load, but the next one finds the file on
  // the device.
  cancellationToken.ThrowIfCancelled();
}

std::string FileCache::Name() const { return ShortTypeName(typeid(*this)); }

}  // namespace content
