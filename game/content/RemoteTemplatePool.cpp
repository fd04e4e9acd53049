/*
 * Hands out a copy that was given back if there is one, and otherwise loads the template and
 * copies it. A waiting copy spares the call to the loading function.
 */
#include "game/content/RemoteTemplatePool.h"

namespace content {

RemoteTemplatePool::RemoteTemplatePool(LoadAsset loadAssetAsync, Transform* parent)
    : BaseTemplatePool(parent, true), _loadAssetAsync(std::move(loadAssetAsync)) {
  if (!_loadAssetAsync) throw NullReference("The function that loads templates is missing");
}

Task<Ref<SceneObject>> RemoteTemplatePool::GetAsync(std::string key) {
  auto instance = TakeReleased(key);
  if (!instance) {
    auto original = co_await _loadAssetAsync(key);
    // The pool may have been disposed during the wait, and a copy made now would come too late for
    // `Dispose` to destroy it.
    if (_isDisposed || !original) co_return nullptr;
    instance = CreateInstance(original);
  }
  co_return AddInstance(instance, key);
}

void RemoteTemplatePool::Dispose() {
  _isDisposed = true;
  BaseTemplatePool::Dispose();
}

}  // namespace content
