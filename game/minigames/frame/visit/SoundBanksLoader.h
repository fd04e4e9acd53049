#pragma once

#include "game/content/sound/BaseSoundBanksLoader.h"

namespace minigames::frame {

// Brings the sounds of a minigame, and reports how long each bank takes.
class SoundBanksLoader final : public content::BaseSoundBanksLoader {
 public:
  explicit SoundBanksLoader(Ref<content::KeyedAssetLoader> keyedAssetLoader, bool unloadOnDispose = true)
      : BaseSoundBanksLoader(std::move(keyedAssetLoader), unloadOnDispose, RetriesCount, TimeOutInSec) {}

 private:
  static constexpr int RetriesCount = 5, TimeOutInSec = 15;

  Task<Ref<TextAsset>> LoadAsset(std::string key, int retryCount, int timeOutInSeconds) override;
};

}  // namespace minigames::frame
