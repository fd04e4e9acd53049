#include "game/minigames/frame/visit/MiniGamesSceneLoad.h"

#include "engine/tasks/Combine.h"
#include "game/content/CatalogLoader.h"
#include "game/content/KeyedAssetLoader.h"
#include "game/content/catalogs/CatalogNames.h"
#include "game/content/catalogs/ICatalogCollection.h"
#include "game/minigames/frame/visit/SoundBanksLoader.h"

namespace minigames::frame {

Task<> MiniGamesSceneLoad::LoadMiniGameSoundBanks(std::vector<std::string> keys) {
  constexpr float Patience = 5;
  try {
    co_await WithTimeout(Load(std::move(keys)), Patience);
  } catch (const TimeoutFailure&) {
    Log::Warning("The game begins without its sounds, which are slow to come");
  } catch (const Failure&) {
    if (!IsDisposed()) Log::Exception();
  }
}

Task<> MiniGamesSceneLoad::Load(std::vector<std::string> keys) {
  auto catalog = AddTo(this, New<content::CatalogLoader>());
  co_await catalog->LoadCatalog(_catalogs->GetCatalogUrl(content::CatalogNames::Main));
  // Nobody waits for this any more when the player has left, or when it has taken too long.
  if (IsDisposed()) co_return;
  auto assets = AddTo(this, New<content::KeyedAssetLoader>());
  co_await AddTo(this, New<SoundBanksLoader>(assets))->Load(keys);
}

}  // namespace minigames::frame
