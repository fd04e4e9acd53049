#pragma once

#include "game/content/KeyedAssetLoader.h"
#include "game/content/TemplatePool.h"

namespace town::map {

// Makes the views of one kind of item: a container from a pool, with a copy of the item's model at the origin of its
// `AssetRoot`. What else a kind needs is done in `SetUp`.
template <class Container>
class ItemViewFactory : public BaseDisposable {
 public:
  ItemViewFactory(Ref<content::KeyedAssetLoader> assetLoader, Ref<content::TemplatePool<Container>> containerPool)
      : _assetLoader(std::move(assetLoader)), _containerPool(std::move(containerPool)) {}

  // The model must have been loaded. A failure leaves nothing behind.
  Ref<Container> Get(const std::string& assetKey) {
    if (!_assetLoader->IsAssetLoaded(assetKey)) {
      throw std::out_of_range(fmt::format("Asset {} is not downloaded, you must preload it", assetKey));
    }
    auto original = _assetLoader->template LoadAssetAsync<SceneObject>(assetKey).Result();
    auto container = _containerPool->Get();
    auto model = Instantiate(original, container->AssetRoot.Get());
    model->GetTransform().SetLocalPosition({0, 0, 0});
    _views[container.Identity()] = {container, model};
    try {
      SetUp(container, model, assetKey);
    } catch (...) {
      Release(container);
      throw;
    }
    return container;
  }

  // Throws for a container that is not from `Get`.
  void Release(Ref<Container> container) {
    auto model = _views.at(container.Identity()).Model;
    _views.erase(container.Identity());
    if (model) {
      // It stays until the frame ends, and the container may be handed out again before that.
      model->SetActive(false);
      model->Destroy();
    }
    if (container) TearDown(container);
    _containerPool->Release(container);
  }

 protected:
  virtual void SetUp(const Ref<Container>& container, const Ref<SceneObject>& model, const std::string& assetKey) = 0;
  virtual void TearDown(const Ref<Container>&) {}

 private:
  struct View {
    Ref<Container> Holder;
    Ref<SceneObject> Model;
  };

  void OnDispose() final {
    while (!_views.empty()) Release(_views.back().second.Holder);
  }

  Ref<content::KeyedAssetLoader> _assetLoader;
  Ref<content::TemplatePool<Container>> _containerPool;
  tsl::ordered_map<const Object*, View> _views;
};

}  // namespace town::map
