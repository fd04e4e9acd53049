/*
 * Gets a game going when its scene starts. The entry point joins the visit that opened the scene,
 * or makes its own when there is none, and hands it MakeGame, which Begin calls at once to build
 * the root.
 */
#include "game/minigames/frame/visit/EntryPoint.h"

#include "engine/assets/Assets.h"
#include "engine/assets/SceneLoader.h"
#include "engine/files/GameFolder.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "game/app/scenes/SceneNames.h"
#include "game/content/sound/HoldSoundBank.h"
#include "game/minigames/frame/levels/MiniGameInitializer.h"
#include "game/minigames/frame/mediator/MiniGameTovnikMediator.h"
#include "game/minigames/frame/visit/ArcadeGameConfig.h"
#include "game/minigames/frame/visit/Visit.h"

namespace minigames::frame {

EntryPoint::~EntryPoint() = default;

// A game that overrides this has to call it as well, or Config and HomeScene are left out.
void EntryPoint::Fields(engine::Fields& f) {
  f("Config", Config);
  f("HomeScene", HomeScene);
}

void EntryPoint::OnStart() {
  auto visit = Visit::Current();
  if (!visit) visit = PlayByItself();
  visit->Begin([this](const VisitChannels& channels) { return MakeGame(channels); });
}

Ref<Visit> EntryPoint::PlayByItself() {
  auto& scene = *Owner().GetScene();
  // The visit ends that.
  bool isEmulated = The<MiniGameTovnikMediator>().IsEmulator->Value();
  std::string home(isEmulated ? app::SceneNames::Emulator : HomeScene.empty() ? scene.Path() : HomeScene);
  auto visit = AddTo(
      this, New<Visit>({.GameId = std::string(scene.Name()), .GoHome = [home] { The<SceneLoader>().Load(home); }}));
  std::optional<int> level;
  if (isEmulated) {
    // Read before the call of Start, which overwrites StartLevel with the level it settles on.
    level = The<MiniGameInitializer>().StartLevel;
  } else if (const char* number = std::getenv("TOWN_LEVEL")) {
    // The variable counts from 1 and the visit from 0: 7 gives 6, while 0 or text without a number
    // gives 0.
    level = std::max(0, std::atoi(number) - 1);
  }
  visit->Start(level);

  // There is no content server to get the sounds from.
  The<Assets>().AddFolder(MadeFolder() / "catalogs/main");
  for (auto& bank : Config->SoundBanks) AddTo(this, content::HoldSoundBank(bank));
  return visit;
}

}  // namespace minigames::frame
