#include "game/minigames/stack/sounds/StackSoundsBind.h"

namespace minigames::stack {

using frame::GameState;

namespace {

auto Loop(Ref<SoundEmitter> emitter) {
  return [emitter](bool isOn) { isOn ? emitter->Play() : emitter->Stop(); };
}

}  // namespace

StackSoundsBind::StackSoundsBind(Ctx ctx) : _ctx(std::move(ctx)) {
  auto& emitters = *_ctx.Emitters;
  emitters.Theme->Play();
  AddTo(this, _ctx.BlockDropped.Subscribe([this](const BlockDropInfo& drop) { OnDropped(drop); }));
  AddTo(this, _ctx.Score->PerfectStreak->Subscribe([this](int streak) { OnPerfect(streak); }));
  AddTo(this, _ctx.GameState->Subscribe([this](GameState state) {
    if (state == GameState::GameOver) OnOver();
  }));
  AddTo(this, _ctx.Score->BoostActive->Subscribe(Loop(emitters.BonusClock)));
  AddTo(this, _ctx.WindActive->Subscribe(Loop(emitters.Wind)));
  AddTo(this, _ctx.Score->ScoreReached->Subscribe([this](bool isReached) {
    if (isReached && _ctx.GameState->Value() == GameState::Gameplay) _ctx.Emitters->ScoreConfetti->Play();
  }));
}

void StackSoundsBind::OnDropped(const BlockDropInfo& drop) const {
  auto& emitters = *_ctx.Emitters;
  if (drop.Result == BlockDropResult::NonOverlap) return emitters.Miss->Play();
  emitters.Drop->Play();
  // A smelly one ends the game, which is heard as well.
  if (drop.Type == BlockType::Bonus) emitters.Bonus->Play();
}

// Who takes a win home may still hear that they have reached the goal.
void StackSoundsBind::OnOver() const {
  auto& emitters = *_ctx.Emitters;
  auto& end = _ctx.Score->ScoreReached->Value() ? emitters.ScoreConfetti : emitters.Lose;
  if (!end->IsPlaying()) end->Play();
}

// Each one in a row is a step higher.
void StackSoundsBind::OnPerfect(int streak) const {
  constexpr int HighestPitch = 10;
  if (streak <= 0) return;
  auto& perfect = *_ctx.Emitters->Perfect;
  perfect.Play();
  perfect.SetParameter("PerfectPingPitch", float(std::min(streak, HighestPitch)));
}

}  // namespace minigames::stack
