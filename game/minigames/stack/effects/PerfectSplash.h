/*
 * Ties dropped blocks and the game state to splash views, which it takes from a pool built for one
 * template and plays around a given block.
 */
#pragma once

#include "game/minigames/frame/shell/GameState.h"
#include "game/minigames/stack/effects/PerfectSplashVfxView.h"
#include "game/minigames/stack/rules/StackBlocks.h"

namespace minigames::stack {

// Celebrates perfect drops.
class PerfectSplash final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<PerfectSplashVfxView> VfxViewTemplate;
    Observable<BlockDropInfo> BlockDropped;
    Ref<ReadOnlyProperty<frame::GameState>> GameState;
  };

  explicit PerfectSplash(Ctx ctx);

 private:
  void PlaySplash(const Ref<BlockView>& block);

  Ref<content::TemplatePool<PerfectSplashVfxView>> _pool;
};

}  // namespace minigames::stack
