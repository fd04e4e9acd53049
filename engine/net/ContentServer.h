#pragma once

#include "engine/base/Runtime.h"

namespace engine {

// Where static files, catalogs, videos and pictures are served. Whoever starts the game says so, once for all.
class ContentServer final : public Module {
 public:
  // Scheme and host, without a "/" at the end.
  const std::string& Address() const { return _address; }
  void SetAddress(std::string address);

  // "videos/intro.mp4" gives "https://content.example/videos/intro.mp4".
  std::string UrlOf(std::string_view path) const;

 private:
  std::string _address;
};

}  // namespace engine
