#pragma once

#include "engine/tasks/Cancellation.h"
#include "game/content/sound/ISoundBanksLoader.h"
#include "game/core/entity/BaseDisposable.h"

namespace engine {
class TextAsset;
}

namespace content {

class KeyedAssetLoader;

// Brings the sound banks of a scene from the catalogs to `Sounds`, and takes them away again when it is disposed.
class BaseSoundBanksLoader : public BaseDisposable, public ISoundBanksLoader {
 public:
  // Each bank has `retriesCount` attempts in all, of `timeOutInSec` each. The assets stay with the keyed loader.
  BaseSoundBanksLoader(Ref<KeyedAssetLoader> keyedAssetLoader, int retriesCount, int timeOutInSec)
      : BaseSoundBanksLoader(std::move(keyedAssetLoader), true, retriesCount, timeOutInSec) {}
  BaseSoundBanksLoader(Ref<KeyedAssetLoader> keyedAssetLoader, bool unloadOnDispose, int retriesCount,
                       int timeOutInSec);

  // Fails when one of them can't be had, and is cancelled when this is disposed meanwhile.
  Task<> Load(std::vector<std::string> banksKeys) override;
  void Unload() override;

 protected:
  void OnDispose() override;
  virtual Task<Ref<TextAsset>> LoadAsset(std::string key, int retryCount, int timeOutInSeconds);

 private:
  void Register(const TextAsset& bank);

  Ref<KeyedAssetLoader> _keyedAssetLoader;
  tsl::ordered_set<std::string> _loadedBanks;
  bool _unloadOnDispose;
  int _retriesCount;
  int _timeoutInSec;
  CancellationSource _disposal;
};

}  // namespace content
