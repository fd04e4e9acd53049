#pragma once

#include "engine/assets/IAssetReference.h"
#include "engine/base/Disposable.h"

namespace core {

// Releases the assets that its owner has loaded through references, last first, and then has the game forget what
// nobody refers to any more.
class AssetRefDisposable final : public Object, public IDisposable {
 public:
  void Add(Ref<IAssetReference> reference) { _assetRefs.push_back(std::move(reference)); }

  void Dispose() override;

 private:
  std::vector<Ref<IAssetReference>> _assetRefs;
};

}  // namespace core
