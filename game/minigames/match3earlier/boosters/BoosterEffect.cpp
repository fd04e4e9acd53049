/*
 * Shows and sounds the brush, the eraser and the hook. The first two play once for a given time,
 * while a hook stays in `_grips` from `PlayHook` on. `FollowPieces` runs every frame: it moves
 * each hook along with its piece, notices when the hold ends, and later hands the hook back to the
 * pool through `Release`.
 */
#include "game/minigames/match3earlier/boosters/BoosterEffect.h"

#include "engine/streams/Timers.h"
#include "engine/tweens/Sequence.h"
#include "game/minigames/match3/boosters/BoosterFx.h"

namespace minigames::match3earlier {

using match3::BoosterType;

BoosterEffect::BoosterEffect(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, EveryFrame().Subscribe([this] { FollowPieces(); }));
}

const Ref<SceneObject>& BoosterEffect::TemplateOf(BoosterType type) const {
  return _ctx.Templates->Boosters->Find(type)->Vfx;
}

void BoosterEffect::PlayTool(BoosterType type, IntVec2 cell, float duration) {
  auto tool = _ctx.Effects->Show(TemplateOf(type), Vec3(cell, 0));
  tool->GetComponent<match3::BoosterFx>()->Play(duration, Directions::Down);
}

void BoosterEffect::PlayBrush(IntVec2 cell, float duration) {
  PlayTool(BoosterType::RowColumn, cell, duration);
  if (_ctx.Audio) _ctx.Audio->Brush();
}

void BoosterEffect::Paint(IntVec2 cell, float delay) {
  New<Sequence>()->AppendInterval(delay)->Append(this, [this, cell] {
    _ctx.Effects->Show(_ctx.Templates->BrushStroke, Vec3(cell, 0))->Play(_ctx.Templates->BrushPaint);
  });
}

void BoosterEffect::PlayEraser(IntVec2 cell, float duration) {
  PlayTool(BoosterType::Cell, cell, duration);
  if (_ctx.Audio) _ctx.Audio->Eraser();
}

void BoosterEffect::PlayHook(const Ref<GamePiece>& piece) {
  constexpr float GrabTime = 0.2f;
  auto hook = _ctx.Effects->Take(TemplateOf(BoosterType::Swap), piece->GetTransform().Position());
  // `End` starts out empty, so the hook holds on until `FollowPieces` gives it a time.
  _grips.push_back({piece, hook->GetComponent<match3::HookFx>()});
  _grips.back().Hook->PlayStartAnimation(GrabTime);
  if (_ctx.Audio) _ctx.Audio->HookGrab();
}

// Polled every frame, so a hook learns of its end from the state of channel and piece, not from a
// call.
bool BoosterEffect::IsHeld(const Ref<GamePiece>& piece) const {
  return _ctx.Channels->CurrentBooster->Value() == BoosterType::Swap && piece && piece->IsEndPoint() &&
         !piece->IsMarkedDestroy();
}

void BoosterEffect::FollowPieces() {
  // So that it is seen to take the piece along.
  constexpr float ShareOfSwap = 0.9f;
  double now = The<Clock>().Time();
  std::erase_if(_grips, [&](Grip& grip) {
    if (grip.Piece) grip.Hook->GetTransform().SetPosition(grip.Piece->GetTransform().Position());
    // Set once, so the time doesn't move on with later frames. A piece that is still there gives
    // the hook 0.9 of its swap: with a `SwapDuration` of 0.2 it lets go after 0.18 s. Without a
    // piece the hook goes in this same frame.
    if (!grip.End && !IsHeld(grip.Piece)) grip.End = now + (grip.Piece ? ShareOfSwap * grip.Piece->SwapDuration : 0);
    if (!grip.End || now < *grip.End) return false;
    Release(grip);
    return true;
  });
}

void BoosterEffect::Release(const Grip& grip) {
  grip.Hook->PlayEndAnimation();
  _ctx.Effects->Release(grip.Hook, grip.Hook->EndDuration);
  if (_ctx.Audio) _ctx.Audio->HookRelease();
}

}  // namespace minigames::match3earlier
