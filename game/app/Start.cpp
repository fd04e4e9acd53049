#include "game/app/Start.h"

#include "engine/assets/SceneLoader.h"

namespace app {

void Start() { The<SceneLoader>().Load(BootScene); }

}  // namespace app
