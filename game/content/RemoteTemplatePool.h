#pragma once

#include "engine/tasks/Task.h"
#include "game/content/BaseTemplatePool.h"

namespace content {

// A pool whose templates come from a function that loads them.
class RemoteTemplatePool final : public BaseTemplatePool<SceneObject> {
 public:
  using LoadAsset = std::function<Task<Ref<SceneObject>>(std::string key)>;

  RemoteTemplatePool(LoadAsset loadAssetAsync, Transform* parent);

  // Ends without one when there is no template, or when the pool is disposed meanwhile.
  Task<Ref<SceneObject>> GetAsync(std::string key = "");

  void Dispose() override;

 private:
  LoadAsset _loadAssetAsync;
  bool _isDisposed = false;
};

}  // namespace content
