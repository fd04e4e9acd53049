#include "game/minigames/frame/visit/MiniGamesSceneLoad.h"

#include "game/content/CatalogLoader.h"
#include "game/content/KeyedAssetLoader.h"
#include "game/content/catalogs/CatalogNames.h"
#include "game/content/catalogs/ICatalogCollection.h"
#include "game/minigames/frame/visit/SoundBanksLoader.h"

namespace minigames::frame {

Task<> MiniGamesSceneLoad::LoadMiniGameSoundBanks(std::vector<std::string> keys) {
  auto catalog = AddTo(this, New<content::CatalogLoader>());
  co_await catalog->LoadCatalog(_catalogs->GetCatalogUrl(content::CatalogNames::Main));
  ThrowIfDisposed();
  auto assets = AddTo(this, New<content::KeyedAssetLoader>());
  co_await AddTo(this, New<SoundBanksLoader>(assets))->Load(keys);
}

}  // namespace minigames::frame
