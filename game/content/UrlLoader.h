#pragma once

#include "game/content/BaseFileLoader.h"

namespace content {

// Tells where on the device the file of an address lies, for who reads it by itself, as a video player does.
class UrlLoader final : public BaseFileLoader<std::string> {
 public:
  Task<std::string> Load(std::string url, CancellationToken cancellationToken = {}) override;
};

}  // namespace content
