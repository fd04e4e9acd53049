/*
 * Loads sound banks as text assets through the keyed loader and registers them with `Sounds`.
 * `Load` starts one `LoadAsset` per key, waits for all of them and then registers the results in
 * order. `_loadedBanks` holds the names that this object registered, which is what `Unload` takes
 * away.
 */
#include "game/content/sound/BaseSoundBanksLoader.h"

#include "engine/assets/TextAsset.h"
#include "engine/base/Log.h"
#include "engine/sound/Sounds.h"
#include "game/content/KeyedAssetLoader.h"

namespace content {

BaseSoundBanksLoader::BaseSoundBanksLoader(Ref<KeyedAssetLoader> keyedAssetLoader, bool unloadOnDispose,
                                           int retriesCount, int timeOutInSec)
    : _keyedAssetLoader(std::move(keyedAssetLoader)),
      _unloadOnDispose(unloadOnDispose),
      _retriesCount(retriesCount),
      _timeoutInSec(timeOutInSec) {}

Task<> BaseSoundBanksLoader::Load(std::vector<std::string> banksKeys) {
  _disposal.ThrowIfCancelled();
  if (_keyedAssetLoader->IsDisposed()) {
    Log::Error("Sound banks were requested after the keyed asset loader was disposed");
    throw ObjectDisposed("KeyedAssetLoader");
  }
  std::vector<Task<Ref<TextAsset>>> loads;
  for (auto& key : banksKeys) loads.push_back(LoadAsset(key, _retriesCount, _timeoutInSec));
  auto banks = co_await WhenAll(std::move(loads));
  // Disposal during the wait must stop here, or banks would be registered after `Unload` had run.
  _disposal.ThrowIfCancelled();
  for (auto& bank : banks) Register(*bank);
}

Task<Ref<TextAsset>> BaseSoundBanksLoader::LoadAsset(std::string key, int retryCount, int timeOutInSeconds) {
  for (int attempt = 1;; ++attempt) {
    try {
      auto load = _keyedAssetLoader->LoadAssetAsync<TextAsset>(key);
      auto bank = co_await Cancellable(WithTimeout(load, float(timeOutInSeconds)), _disposal);
      if (!bank) throw OperationCancelled(fmt::format("The sound bank {} was unloaded on its way", key));
      co_return bank;
    } catch (const OperationCancelled&) {
      // Disposal and unloading are final, so they skip the retries.
      throw;
    } catch (const std::exception& failure) {
      // With a count of 5, attempts 1 to 4 warn and go on, and the fifth throws. A count of 0
      // still makes one attempt.
      if (attempt >= retryCount) {
        Log::Error("The sound bank {} could not be loaded: {}", key, failure.what());
        throw;
      }
      Log::Warning("Loading the sound bank {} again, retry {}", key, attempt);
    }
  }
}

void BaseSoundBanksLoader::Register(const TextAsset& bank) {
  // Names and not keys count, so `town` and `again/town` are one bank.
  if (_loadedBanks.contains(bank.Name())) return;
  The<Sounds>().LoadBank(bank);
  // Noted only after `LoadBank` succeeds, so a broken bank isn't unloaded later.
  _loadedBanks.insert(bank.Name());
  Log::Info("Sound bank loaded: {}", bank.Name());
}

void BaseSoundBanksLoader::Unload() {
  for (auto& name : std::exchange(_loadedBanks, {})) {
    The<Sounds>().UnloadBank(name);
    Log::Info("Sound bank unloaded: {}", name);
  }
}

void BaseSoundBanksLoader::OnDispose() {
  _disposal.Cancel();
  if (_unloadOnDispose) Unload();
}

}  // namespace content
