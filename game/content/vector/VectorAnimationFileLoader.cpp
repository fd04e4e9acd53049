/*
 * Turns fetched data into a vector animation; the fetching itself is left to LoadInternal, which
 * hands the data to ProcessData.
 */
#include "game/content/vector/VectorAnimationFileLoader.h"

#include "engine/vector/VectorAnimation.h"

namespace content {

VectorAnimationFileLoader& VectorAnimationFileLoader::SetCacheId(int cacheId) {
  _cacheId = cacheId;
  return *this;
}

Task<Ref<VectorAnimation>> VectorAnimationFileLoader::Load(std::string url, CancellationToken cancellationToken) {
  Ref<VectorAnimation> animation;
  // The id is copied here, so a later SetCacheId doesn't reach this load. The animation can be
  // captured by reference because it lives in this coroutine, which waits for the call to end.
  co_await LoadInternal(url, cancellationToken,
                        [&animation, cacheId = _cacheId](auto& data) { animation = ProcessData(data, cacheId); });
  co_return animation;
}

Ref<VectorAnimation> VectorAnimationFileLoader::ProcessData(std::string_view data, int cacheId) {
  return New<VectorAnimation>(data, cacheId);
}

}  // namespace content
