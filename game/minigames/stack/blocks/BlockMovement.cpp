/*
 * Moves the current block along the axis by speed times the seconds of the frame, as long as the
 * game isn't paused. A new current view starts the travel and a drop ends it.
 */
#include "game/minigames/stack/blocks/BlockMovement.h"

#include "engine/streams/Timers.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/minigames/stack/rules/RectUtils.h"

namespace minigames::stack {

BlockMovement::BlockMovement(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.CurrentBlockView->Subscribe([this](const Ref<BlockView>& view) { _moving = view; }));
  // Forgotten at once, so that no later frame shifts a block that has already landed.
  AddTo(this, _ctx.BlockDropped.Subscribe([this](const BlockDropInfo&) { _moving = nullptr; }));
  AddTo(this, EveryFrame().Subscribe([this] { Move(); }));
}

void BlockMovement::Move() {
  if (!_moving || _ctx.Pause->Value()) return;
  auto& variables = *_ctx.Variables;
  Vec3 axis = variables.Axis->Value();
  _moving->Translate(axis * variables.Speed->Value() * The<Clock>().DeltaTime());
  if (RectUtils::IsBoundsReached(_moving->GetRect(), _ctx.LevelRect, axis)) TryInvoke(_ctx.HitsBounds);
}

}  // namespace minigames::stack
