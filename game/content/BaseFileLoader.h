#pragma once

#include "engine/tasks/Cancellation.h"

namespace content {

template <class T>
class IFileLoader {
 public:
  virtual ~IFileLoader() = default;
  virtual Task<T> Load(std::string url, CancellationToken cancellationToken = {}) = 0;
};

// Keeps downloaded files on the device for good, each under the path of its address, so that it crosses the network
// once. Host and query take no part in that.
class FileCache : public Object {
 public:
  // Throws `ArgumentError` for an address that is not http or https.
  virtual std::filesystem::path GetPersistentPath(std::string_view url) const;

  // For a file that turned out to be unreadable: the next load downloads it again.
  void Evict(std::string_view url) const;

 protected:
  // Looks at the bytes of a file, and throws when they are of no use.
  using Check = std::function<void(const std::string&)>;

  // The bytes of the file, from the device if they are there. What fails the check is not kept: a stored file is
  // downloaded anew, and a download fails the load.
  virtual Task<std::string> LoadInternal(std::string url, CancellationToken cancellationToken, Check check = {});

  Task<std::string> LoadFromWebRequest(std::string url);
  static Task<std::string> LoadFromPersistentCache(std::filesystem::path path, CancellationToken cancellationToken);
  static Task<> CachePersistent(std::string data, std::filesystem::path path, CancellationToken cancellationToken);

 private:
  std::string Name() const;
};

// A loader makes something of the bytes that `LoadInternal` gives it.
template <class T>
class BaseFileLoader : public FileCache, public IFileLoader<T> {};

}  // namespace content
