/*
 * Ties the parts of a level's scene to the fields through which the game reaches them, and picks
 * the mat by the level's number.
 */
#include "game/minigames/hatch/levels/LevelDescription.h"

#include "engine/assets/Assets.h"
#include "engine/models/ModelRenderer.h"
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
  f("Mat", Mat);
}

void LevelDescription::ChooseMat(int level) {
  constexpr int LevelsForEach = 10, Mats = 4;
  // Levels count from 1 here: 1 to 10 get mat 1, 11 to 20 get mat 2, and 41 begins with mat 1
  // again.
  int number = (level - 1) / LevelsForEach % Mats + 1;
  Mat->SetModel(The<Assets>().Load<Model>(fmt::format("hatch/mat-{}", number)));
}

}  // namespace minigames::hatch
