#include "game/minigames/match3/debug/PracticeHost.h"

#include "engine/assets/Assets.h"
#include "engine/files/GameFolder.h"
#include "engine/scene/Register.h"
#include "game/content/KeyedAssetLoader.h"
#include "game/minigames/match3/root/BoardHost.h"

namespace match3 {

COMPONENT(PracticeHost)

void PracticeHost::OnAwake() {
  auto& host = The<BoardHost>();
  if (const char* level = std::getenv("TOWN_LEVEL")) {
    host.TestLevels = *level == 't';
    host.LevelNumber = std::atoi(level + *host.TestLevels);
  }
  // There is no content server to get the sounds from.
  The<Assets>().AddFolder(MadeFolder() / "catalogs/main");
  host.AssetLoader = AddTo(this, New<content::KeyedAssetLoader>());
}

}  // namespace match3
