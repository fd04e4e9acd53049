#pragma once

#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"

namespace content {
class ICatalogCollection;
}

namespace minigames::frame {

// What a minigame needs of the content server: the catalog that all of them share, and its own banks of sounds. These
// go with it.
class MiniGamesSceneLoad final : public BaseDisposable {
 public:
  explicit MiniGamesSceneLoad(Ref<content::ICatalogCollection> catalogs) : _catalogs(std::move(catalogs)) {}

  // Never fails, and lets nobody wait for long: a silent game is better than none. Sounds that can't be had yet are
  // tried again while it is played, and heard from then on.
  Task<> LoadMiniGameSoundBanks(std::vector<std::string> keys);

 private:
  // Answers whether there is nothing left to do.
  Task<bool> TryLoad(std::vector<std::string> keys);

  Ref<content::ICatalogCollection> _catalogs;
};

}  // namespace minigames::frame
