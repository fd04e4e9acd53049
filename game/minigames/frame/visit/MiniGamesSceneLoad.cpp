/*
 * Loads a minigame's sound banks without holding the game up for long. The first try is raced
 * against a delay of five seconds, and is also handed to a repeating task that goes on until
 * TryLoad answers true.
 */
#include "game/minigames/frame/visit/MiniGamesSceneLoad.h"

#include "engine/tasks/UntilAnswered.h"
#include "game/content/CatalogLoader.h"
#include "game/content/KeyedAssetLoader.h"
#include "game/content/catalogs/CatalogNames.h"
#include "game/content/catalogs/ICatalogCollection.h"
#include "game/minigames/frame/visit/SoundBanksLoader.h"

namespace minigames::frame {

Task<> MiniGamesSceneLoad::LoadMiniGameSoundBanks(std::vector<std::string> keys) {
  constexpr float Patience = 5;
  auto first = TryLoad(keys);
  // The first call hands out the try already under way, so it isn't started twice; later calls
  // make a new one.
  UntilAnswered(*this,
                [=, this, attempt = first]() mutable { return attempt ? std::exchange(attempt, {}) : TryLoad(keys); });
  co_await WhenAny(first, Delay(Patience, TimeKind::Awake));
  if (!first.IsDone()) Log::Warning("The game begins without its sounds, which are slow to come");
}

Task<bool> MiniGamesSceneLoad::TryLoad(std::vector<std::string> keys) {
  // True ends the repeating, so a disposed load counts as finished.
  if (IsDisposed()) co_return true;
  auto catalog = AddTo(this, New<content::CatalogLoader>());
  auto assets = AddTo(this, New<content::KeyedAssetLoader>());
  auto banks = AddTo(this, New<SoundBanksLoader>(assets));
  try {
    co_await catalog->LoadCatalog(_catalogs->GetCatalogUrl(content::CatalogNames::Main));
    // Nobody waits for this any more when the player has left.
    if (IsDisposed()) co_return true;
    co_await banks->Load(keys);
    co_return true;
  } catch (const Failure&) {
    if (!IsDisposed()) Log::Exception();
  }
  // They would fail again.
  banks->Dispose();
  assets->Dispose();
  catalog->Dispose();
  // False asks for another try, which makes its own loaders.
  co_return IsDisposed();
}

}  // namespace minigames::frame
