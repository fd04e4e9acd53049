/*
 * Answers each drop that is a match with a splash from a pool, placed and sized like the block. A
 * splash goes back when it has stopped, and all of them do when the game turns idle.
 */
#include "game/minigames/stack/effects/PerfectSplash.h"

#include "engine/base/WeakRef.h"

namespace minigames::stack {

PerfectSplash::PerfectSplash(Ctx ctx)
    : _pool(AddTo(this, New<content::TemplatePool<PerfectSplashVfxView>>(ctx.VfxViewTemplate, nullptr, true))) {
  AddTo(this, ctx.BlockDropped.Subscribe([this](const BlockDropInfo& drop) {
    if (drop.Result == BlockDropResult::Match) PlaySplash(drop.View);
  }));
  AddTo(this, ctx.GameState->Subscribe([this](frame::GameState state) {
    if (state == frame::GameState::Idle) _pool->ReleaseAll();
  }));
}

void PerfectSplash::PlaySplash(const Ref<BlockView>& block) {
  auto splash = _pool->Get();
  splash->GetTransform().SetPosition(block->Position());
  splash->SetScale(block->GetRect());
  // The splash holds this subscription itself, so a strong reference in it would form a ring.
  splash->AddUntilDisabled(splash->Stopped().Subscribe([this, splash = WeakRef(splash)] {
    if (auto shown = splash.Lock()) _pool->Release(shown);
  }));
}

}  // namespace minigames::stack
