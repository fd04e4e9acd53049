#pragma once

#include "engine/base/Log.h"
#include "game/content/KeyedAssetLoader.h"
#include "game/network/client/Retry.h"

namespace content {

// One try of the next function: nothing when it was in vain.
template <class T>
Task<std::optional<Ref<T>>> LoadIfReachable(Ref<KeyedAssetLoader> loader, std::string assetKey) {
  try {
    co_return co_await LoadOrForget<T>(loader, assetKey);
  } catch (const MissingAsset&) {
    Log::Exception();
    co_return nullptr;
  }
}

// Loads what nobody waits for, such as a picture, however long that takes. Ends without one when there is none with
// this key, which is told, and when the loader is disposed.
template <class T>
Task<Ref<T>> LoadUntilThere(Ref<KeyedAssetLoader> loader, std::string assetKey) {
  auto asset = co_await network::UntilAnswered(*loader, [=] { return LoadIfReachable<T>(loader, assetKey); });
  co_return asset.value_or(nullptr);
}

}  // namespace content
