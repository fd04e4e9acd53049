/*
 * Begins the game by having the SceneLoader load the given scene.
 */
#include "game/app/Start.h"

#include "engine/assets/SceneLoader.h"

namespace app {

void Start(std::string_view bootScene) { The<SceneLoader>().Load(bootScene); }

}  // namespace app
