#pragma once

#include "engine/assets/AssetLoader.h"

namespace content {

// Holds one loaded asset until it is disposed.
class KeyedAsset final : public Object, public IDisposable {
 public:
  explicit KeyedAsset(Ref<AssetHandle> handle) : _handle(std::move(handle)) {}

  // Nothing when it is of another type.
  template <class T>
  Ref<T> GetBundle() const {
    return _handle->Asset().As<T>();
  }

  void Dispose() override { _handle->Dispose(); }

 private:
  Ref<AssetHandle> _handle;
};

}  // namespace content
