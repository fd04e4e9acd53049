/*
 * Runs one tween cycle over a set of materials: next texture, fade in, wait, fade out, and again.
 * Enabling the view starts a new cycle and disabling it cancels the current one. The texture index
 * outlives a cycle, so the next one goes on with the following poster.
 */
#include "game/ui/billboards/PosterChangeLogic.h"

#include "engine/tweens/Sequence.h"
#include "engine/tweens/Tweens.h"

namespace ui::billboards {

PosterChangeLogic::PosterChangeLogic(Ctx ctx)
    : _ctx(std::move(ctx)),
      _posterId(_ctx.Properties.PosterProperty),
      _transitionId(_ctx.Properties.TransitionProperty) {
  AddTo(this, _ctx.View->EnabledChanged().Subscribe([this](bool isEnabled) {
    // Needed on enabling too, or the cycle that the constructor started could run beside the new
    // one.
    Cancel(_loopTween);
    if (isEnabled) PlayAnimation();
  }));
  PlayAnimation();
}

void PosterChangeLogic::OnDispose() { Cancel(_loopTween); }

void PosterChangeLogic::PlayAnimation() {
  SetTransition(0);
  auto cycle = New<Sequence>()->Append(this, [this] { SetNextTexture(); })->Append(Fade(0, 1));
  if (_ctx.Textures.size() > 1) cycle->AppendInterval(_ctx.ShowTime)->Append(Fade(1, 0))->SetLoops(Tween::Endless);
  _loopTween = cycle;
}

Ref<Tween> PosterChangeLogic::Fade(float from, float to) {
  return Tween::FromTo(this, from, to, _ctx.TransitionTime, [this](float value) { SetTransition(value); });
}

void PosterChangeLogic::SetTransition(float value) {
  for (auto& material : _ctx.Materials) material->SetFloat(_transitionId, value);
}

void PosterChangeLogic::SetNextTexture() {
  if (_ctx.Textures.empty()) return;
  for (auto& material : _ctx.Materials) material->SetTexture(_posterId, _ctx.Textures[_textureIndex]);
  // With three textures it goes 0, 1, 2, 0.
  _textureIndex = (_textureIndex + 1) % _ctx.Textures.size();
}

}  // namespace ui::billboards
