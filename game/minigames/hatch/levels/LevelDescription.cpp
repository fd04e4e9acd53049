#include "game/minigames/hatch/levels/LevelDescription.h"

#include "engine/particles/ParticleRenderer.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "game/minigames/hatch/items/ItemSpawner.h"
#include "game/minigames/hatch/levels/NewPack.h"
#include "game/minigames/hatch/pairing/Luke.h"

namespace minigames::hatch {

COMPONENT(LevelDescription)

void LevelDescription::Fields(engine::Fields& f) {
  f("Luke", Luke);
  f("Spawner", Spawner);
  f("Pack", Pack);
  f("Stars", Stars);
  f("Puff", Puff);
  f("Blocker", Blocker);
}

}  // namespace minigames::hatch
