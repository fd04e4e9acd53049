#include "game/minigames/frame/visit/SoundBanksLoader.h"

#include "engine/assets/TextAsset.h"
#include "game/analytics/older/LoadingAnalytics.h"

namespace minigames::frame {

Task<Ref<TextAsset>> SoundBanksLoader::LoadAsset(std::string key, int retryCount, int timeOutInSeconds) {
  // It ends with this function, all tries included.
  auto timing = New<analytics::LoadingAnalytics>("S3: Load FMOD Bank: " + key, float(timeOutInSeconds));
  co_return co_await BaseSoundBanksLoader::LoadAsset(key, retryCount, timeOutInSeconds);
}

}  // namespace minigames::frame
