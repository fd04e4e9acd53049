#pragma once

#include "game/content/TemplatePool.h"
#include "game/minigames/merge/config/RootConfigPack.h"
#include "game/minigames/merge/display/BurstPool.h"
#include "game/minigames/merge/display/GridDisplayView.h"
#include "game/minigames/merge/rules/GameChannels.h"

namespace minigames::merge {

// Lets the energy of a used item fly to its counter, bit by bit.
class GridCollectDisplayLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<GridDisplayView> View;
    Ref<GameChannels> Channels;
    CollectFxTemplatesConfig Templates;
    // Where the counter is, in the world.
    Ref<Transform> EnergyCollectTarget;
  };

  explicit GridCollectDisplayLogic(Ctx ctx);

  // How many bits are seen of so much.
  static int ItemsCountToSpawnCount(int amount);

 private:
  void PlayCollectEnergy(IntVec2 cell, int amount);
  void LetFly(Vec3 start, int index);

  Ctx _ctx;
  Ref<BurstPool> _energyFx;
  Ref<content::TemplatePool<SceneObject>> _energyObjects;
};

}  // namespace minigames::merge
