/*
 * Keeps one handle from the first load until its release, so that repeated loads share it.
 */
#include "engine/assets/AssetReference.h"

namespace engine {

Ref<AssetHandle> AssetByKey::Load(const Target& target) {
  if (!_handle) _handle = The<AssetLoader>().Load(target, _key);
  return _handle;
}

void AssetByKey::Release() {
  if (auto handle = std::exchange(_handle, nullptr)) handle->Dispose();
}

}  // namespace engine
