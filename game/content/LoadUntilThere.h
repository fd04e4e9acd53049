#pragma once

#include "engine/base/Log.h"
#include "engine/tasks/UntilAnswered.h"
#include "game/content/KeyedAssetLoader.h"

namespace content {

// One try of the next function. That there is no such asset is an answer, too.
template <class T>
Task<std::optional<Ref<T>>> LoadIfReachable(Ref<KeyedAssetLoader> loader, std::string assetKey) {
  try {
    co_return co_await LoadOrForget<T>(loader, assetKey);
  } catch (const MissingAsset&) {
    Log::Exception();
    co_return nullptr;
  }
}

// Loads what nobody waits for, such as a picture, however long that takes: as long as its owner lasts, which may end
// before the loader. Ends without one when there is none with this key, which is told.
template <class T>
Task<Ref<T>> LoadUntilThere(const Object& owner, Ref<KeyedAssetLoader> loader, std::string assetKey) {
  auto asset = co_await UntilAnswered(owner, [=] { return LoadIfReachable<T>(loader, assetKey); });
  co_return *asset;
}

}  // namespace content
