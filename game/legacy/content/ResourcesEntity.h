#pragma once

#include "engine/base/WeakRef.h"
#include "game/content/KeyedAssetLoader.h"

namespace engine {
class Sprite;
class Texture;
class VideoClip;
}  // namespace engine

namespace legacy {

// Loads what the older town shows, by key. There is one for everybody:
//
//     auto bakery = co_await The<ResourcesStatic>().GetAsync<SceneObject>("buildings/bakery_04_01");
//     if (!bakery || IsDisposed()) co_return;
//
class ResourcesEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<content::KeyedAssetLoader> Loader;
  };

  explicit ResourcesEntity(Ctx ctx);

  // A picture, a video or a texture, which all share who ask for it; one that can't be had fails. That of the map's
  // ground outlasts `ReleaseAll`.
  template <class T>
  Task<Ref<T>> GetAsync(std::string assetKey, bool forMap = false) {
    static_assert(std::is_same_v<T, Sprite> || std::is_same_v<T, Texture> || std::is_same_v<T, VideoClip>);
    bool isOfMap = forMap && std::is_same_v<T, Texture>;
    return Load<T>(isOfMap ? _mapLoader : _ctx.Loader, std::move(assetKey));
  }

  // Has it loaded ahead.
  template <class T>
  Task<> LoadAsync(std::string assetKey) {
    co_await Load<T>(_ctx.Loader, std::move(assetKey));
  }

  // Forgets all that was loaded and ends all models that nobody has taken.
  void ReleaseAll();

 private:
  void OnDispose() override;

  template <class T>
  static Task<Ref<T>> Load(Ref<content::KeyedAssetLoader> loader, std::string assetKey) {
    try {
      co_return co_await loader->LoadAssetAsync<T>(assetKey);
    } catch (const Failure&) {
      // The next one who asks may have a better connection.
      loader->UnloadAsset(assetKey);
      throw;
    }
  }

  Task<Ref<SceneObject>> GetModel(std::string assetKey);
  // Puts the building there as soon as it can be had.
  Task<> Finish(Ref<SceneObject> scaffolding, std::string assetKey);
  Ref<SceneObject> Copy(const Ref<SceneObject>& original) const;

  Ctx _ctx;
  // Models sleep below this until somebody takes them.
  Ref<SceneObject> _root;
  Ref<content::KeyedAssetLoader> _mapLoader = AddTo(this, New<content::KeyedAssetLoader>());
};

// A model of one's own, to be put wherever one likes and destroyed in the end. Scaffolding stands in for a building
// until that can be had; for all else that can't, and when all was released meanwhile, there is nothing.
template <>
Task<Ref<SceneObject>> ResourcesEntity::GetAsync<SceneObject>(std::string assetKey, bool forMap);

// The resources that were made last, for those who are given none.
class ResourcesStatic final : public Module {
 public:
  template <class T>
  Task<Ref<T>> GetAsync(std::string assetKey, bool forMap = false) const {
    return Resources->GetAsync<T>(std::move(assetKey), forMap);
  }
  template <class T>
  Task<> LoadAsync(std::string assetKey) const {
    return Resources->LoadAsync<T>(std::move(assetKey));
  }
  void ReleaseAll() const { Resources->ReleaseAll(); }

  WeakRef<ResourcesEntity> Resources;
};

}  // namespace legacy
