#include "game/minigames/stack/screens/Signs.h"

#include "engine/assets/Assets.h"
#include "engine/streams/Timers.h"

namespace minigames::stack {

using frame::GameState;

Signs::Signs(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.BlockDropped.Subscribe([this](const BlockDropInfo& drop) { _lastDropped = drop.Type; }));
  auto update = [this] { Update(); };
  AddTo(this, _ctx.GameState->Subscribe([this](GameState state) {
    if (state == GameState::Idle) Now->Set({});
    if (state == GameState::Gameplay) Update();
    if (state == GameState::GameOver) ShowTheEnd();
  }));
  AddTo(this, _ctx.Variables->ComingType->Subscribe(update));
  AddTo(this, _ctx.Variables->WindRises->Subscribe(update));
  AddTo(this, _ctx.Variables->WindActive->Subscribe(update));
  AddTo(this, _ctx.Score->ScoreReached->Changes().Subscribe([this](bool isReached) {
    if (isReached) Cheer();
  }));
}

void Signs::Cheer() {
  constexpr float TimeToSee = 2.5f;
  _isCheering = true;
  Update();
  AddTo(this, Timer(TimeToSee).Subscribe([this] {
    _isCheering = false;
    Update();
  }));
}

// It makes room for the card, and would look out from behind it.
void Signs::ShowTheEnd() {
  constexpr float TimeToSee = 0.9f;
  Now->Set(OfTheEnd());
  AddTo(this, Timer(TimeToSee).Subscribe([this] {
    if (_ctx.GameState->Value() == GameState::GameOver) Now->Set({});
  }));
}

void Signs::Update() {
  if (_ctx.GameState->Value() == GameState::Gameplay) Now->Set(OfTheNextBlock());
}

frame::Hint Signs::OfTheNextBlock() const {
  auto& variables = *_ctx.Variables;
  frame::Hint won{"{@mg_stack_sign_won}", The<Assets>().Load<Sprite>("trophy")};
  if (variables.ComingType->Value() == BlockType::Stinky) return {"{@mg_stack_sign_stinky}"};
  if (_isCheering) return won;
  if (variables.ComingType->Value() == BlockType::Bonus) return {"{@mg_stack_sign_bonus}"};
  if (variables.WindActive->Value()) return {"{@mg_stack_sign_wind}"};
  if (variables.WindRises->Value()) return {"{@mg_stack_sign_breeze}"};
  return _ctx.Score->ScoreReached->Value() ? won : frame::Hint();
}

frame::Hint Signs::OfTheEnd() const {
  if (_ctx.Score->ScoreReached->Value()) return {};
  return {_lastDropped == BlockType::Stinky ? "{@mg_stack_sign_stank}" : "{@mg_stack_sign_missed}"};
}

}  // namespace minigames::stack
