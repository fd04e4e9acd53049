#pragma once

#include "game/content/BaseFileLoader.h"

namespace engine {
class VectorAnimation;
}

namespace content {

// Fetches a vector animation by its address. One that can't be read is not kept on the device.
class VectorAnimationFileLoader final : public BaseFileLoader<Ref<VectorAnimation>> {
 public:
  // For the loads that begin from now on: `loader->SetCacheId(3).Load(url)`.
  VectorAnimationFileLoader& SetCacheId(int cacheId);

  Task<Ref<VectorAnimation>> Load(std::string url, CancellationToken cancellationToken = {}) override;

  static Ref<VectorAnimation> ProcessData(std::string_view data, int cacheId);

 private:
  int _cacheId = 0;
};

}  // namespace content
