#pragma once

#include "engine/assets/Assets.h"
#include "engine/assets/Catalogs.h"
#include "engine/base/Disposable.h"
#include "engine/tasks/CompletionSource.h"

namespace engine {

// An asset that is being loaded, and what holds it from then on.
class AssetHandle final : public Object, public IDisposable {
 public:
  // Ends with the load, and throws what made it fail.
  Task<> GetTask() const { return _end.GetTask(); }

  // Nothing before it is there and after it was let go.
  const Ref<Object>& Asset() const { return _asset; }

  // Until it is disposed.
  bool IsValid() const { return _isValid; }
  // Lets go of the asset. A load that has not ended yet ends without one.
  void Dispose() override;

 private:
  friend class AssetLoader;

  void Load();
  void TellProgress(float share);

  const Target* _target = nullptr;
  std::string _key;
  std::function<void(float)> _progress;
  float _share = 0;
  Ref<Object> _asset;
  CompletionSource<> _end{Completion::Certain};
  bool _isValid = true;
};

// Loads assets while the game goes on: between the frames, one after the other. What one lacks of a catalog is
// downloaded first, while the others go on.
class AssetLoader final : public Module {
 public:
  AssetLoader();

  // For how many seconds it may hold up a frame. It loads at least one asset in each, however long that takes.
  double TimePerFrame = std::numeric_limits<double>::infinity();

  // `progress` hears in every frame how much is done, from 0 to 1.
  template <class T>
  Ref<AssetHandle> Load(std::string key, std::function<void(float)> progress = {}) {
    return Load(TypeOfField<Ref<T>>.GetTarget(), std::move(key), std::move(progress));
  }
  Ref<AssetHandle> Load(const Target& target, std::string key, std::function<void(float)> progress = {});

 private:
  void LoadSome();
  Task<> LoadAfter(AssetDownload download, Ref<AssetHandle> handle);

  std::deque<Ref<AssetHandle>> _waiting;
};

}  // namespace engine
