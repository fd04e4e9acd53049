#pragma once

#include "engine/scene/Component.h"
#include "engine/tasks/Task.h"

namespace content {
class KeyedAssetLoader;
}

namespace tools {

// Lets a developer load things of a catalog, give them back and end it all. Each of the three switches turns off again
// when it is acted upon.
class ComponentLoader : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnStart() override { Start(); }
  void OnUpdate() override;
  void OnDestroy() override;

  Task<> InstantiateResources();
  // From now on, the switches do nothing.
  void DisposeResources();

 protected:
  virtual void Init() = 0;
  virtual Task<> Instantiate() = 0;
  virtual void Release() = 0;
  virtual void Dispose() = 0;

  // As many as are wanted, of those with this beginning. The same each time, and perhaps some of them twice.
  std::vector<std::string> GetRandomKeys(std::string_view prefix) const;

  Ref<content::KeyedAssetLoader> Loader;

 private:
  Task<> Start();

  bool _instantiate = false, _release = false, _dispose = false;
  // Below the content server.
  std::string _catalogPath = "catalogs/main/latest/catalog.json";
  int _count = 6;
  bool _isLoading = false, _isDisposed = false;
};

}  // namespace tools
