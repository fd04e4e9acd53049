#pragma once

#include "game/content/BaseTemplatePool.h"
#include "game/content/KeyedAssetLoader.h"

namespace content {

// A pool that loads each template by its key when it is first asked for it.
template <class T>
class KeyedTemplatePool final : public BaseTemplatePool<T> {
 public:
  KeyedTemplatePool(Transform* parent, bool worldPosStays) : BaseTemplatePool<T>(parent, worldPosStays) {}

  // Ends without one when the pool is disposed meanwhile, or when the template can't be loaded, which is logged.
  Task<Ref<T>> Get(std::string key) {
    Ref<T> original;
    try {
      original = co_await Load(key);
    } catch (const ObjectDisposed&) {
      throw;
    } catch (...) {
      Log::Exception();
    }
    if (!original) co_return nullptr;
    co_return this->GetOrCreateInstance(key, original);
  }

  Task<Ref<T>> Load(std::string key) { return _assetLoader->LoadAssetAsync<T>(std::move(key)); }

  void Dispose() override {
    BaseTemplatePool<T>::Dispose();
    _assetLoader->Dispose();
  }

 private:
  Ref<KeyedAssetLoader> _assetLoader = New<KeyedAssetLoader>();
};

}  // namespace content
