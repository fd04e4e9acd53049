/*
 * Prepares the shared services that a level relies on when its scene is started by itself. OnAwake
 * picks the level from the environment, then gives the mediator its sound loader, its way out and
 * some coins.
 */
#include "game/minigames/match3earlier/debug/PracticeHost.h"

#include "engine/assets/Assets.h"
#include "engine/assets/SceneLoader.h"
#include "engine/files/GameFolder.h"
#include "engine/host/Application.h"
#include "engine/scene/Register.h"
#include "game/content/KeyedAssetLoader.h"
#include "game/minigames/frame/mediator/MiniGameTovnikMediator.h"
#include "game/minigames/match3/data/SaveSystem.h"
#include "game/minigames/match3earlier/GlobalCtx.h"

namespace minigames::match3earlier {

COMPONENT(PracticeHost)

void PracticeHost::Fields(engine::Fields& f) { f("WayBack", WayBack); }

void PracticeHost::OnAwake() {
  auto& mediator = The<frame::MiniGameTovnikMediator>();
  if (const char* level = std::getenv("TOWN_LEVEL")) {
    mediator.IsTest->Set(*level == 't');
    // "t2" skips its first letter and gives 2. Text without a number gives 0, which is raised to
    // 1.
    int number = std::max(std::atoi(level + (*level == 't')), 1);
    auto& saved = The<match3::SaveSystem>().Progress().LevelData;
    // The saved number counts from 0, so level 7 is stored as 6.
    saved.Number = number - 1;
    saved.SetFakeNumber(number);
    // The ones after it come as they do.
    unsetenv("TOWN_LEVEL");
  }
  // There is no content server to get the sounds from.
  The<Assets>().AddFolder(MadeFolder() / "catalogs/main");
  mediator.KeyedAssetLoader = AddTo(this, New<content::KeyedAssetLoader>());
  // The scene's name is copied, so leaving works even when this component is gone.
  auto leave = [wayBack = WayBack] {
    wayBack.empty() ? The<Application>().Quit() : void(The<SceneLoader>().Load(wayBack));
  };
  mediator.SetupMiniGameContexts(leave, true);
  constexpr int Coins = 300;
  mediator.CommonResForLvl->Set(Coins);
  // There is nobody who would count them.
  The<GlobalCtx>().Boosters = nullptr;
}

}  // namespace minigames::match3earlier
