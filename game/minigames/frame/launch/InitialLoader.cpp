/*
 * Asks the mediator for a level as soon as it starts, loads the game's scene in the callback that
 * it passes along, and leaves the game again if the answer is anything but `Started`.
 */
#include "game/minigames/frame/launch/InitialLoader.h"

#include "engine/assets/SceneLoader.h"
#include "engine/scene/Register.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/minigames/frame/mediator/MiniGameTovnikMediator.h"

namespace minigames::frame {

COMPONENT(InitialLoader)

void InitialLoader::Fields(engine::Fields& f) {
  f("GameId", GameId);
  f("GameScene", GameScene);
}

void InitialLoader::OnDestroy() { TryInvoke(The<MiniGameTovnikMediator>().GameLoadedAction); }

Task<> InitialLoader::StartFirstLevel() {
  auto open = [this](std::optional<int>) { The<SceneLoader>().Load(GameScene); };
  auto start = co_await The<MiniGameTovnikMediator>().StartNewLevel(GameId, OnBehalfOf(this, open));
  // This may be destroyed during the wait, and `GameId` with it.
  if (!IsDestroyed() && start != LevelStart::Started) The<MiniGameTovnikMediator>().ExitMiniGame(GameId);
}

}  // namespace minigames::frame
