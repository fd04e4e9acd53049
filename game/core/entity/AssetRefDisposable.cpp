#include "game/core/entity/AssetRefDisposable.h"

#include "engine/assets/Assets.h"

namespace core {

void AssetRefDisposable::Dispose() {
  for (auto reference = _assetRefs.rbegin(); reference != _assetRefs.rend(); ++reference) {
    if (*reference) (*reference)->Release();
  }
  The<Assets>().UnloadUnused();
}

}  // namespace core
