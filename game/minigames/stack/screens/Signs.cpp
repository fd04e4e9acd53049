/*
 * Picks the one sign to show and publishes it in Now. Passing news, of the goal reached or the end
 * of the game, is kept apart in _news. Changes of the news, the state, the coming block or the
 * wind lead to Update, which chooses anew.
 */
#include "game/minigames/stack/screens/Signs.h"

#include "engine/assets/Assets.h"
#include "engine/streams/Timers.h"

namespace minigames::stack {

using frame::GameState;

namespace {

frame::Hint OfTheWin() { return {"{@mg_stack_sign_won}", The<Assets>().Load<Sprite>("trophy")}; }

}  // namespace

Signs::Signs(Ctx ctx) : _ctx(std::move(ctx)) {
  // The sign of the end makes room for the card, and would look out from behind it.
  constexpr float TimeToCheer = 2.5f, TimeToSeeTheEnd = 0.9f;
  AddTo(this, _ctx.BlockDropped.Subscribe([this](const BlockDropInfo& drop) { _lastDropped = drop.Type; }));
  auto update = [this] { Update(); };
  AddTo(this, _news->Now->Changes().Subscribe(update));
  AddTo(this, _ctx.GameState->Subscribe([this](GameState state) {
    // Drops what is left of the last game's news, so it can't show up before the next one.
    if (state == GameState::Idle) _news->Hush();
    if (state == GameState::GameOver) _news->Say(OfTheEnd(), Timer(TimeToSeeTheEnd));
    Update();
  }));
  AddTo(this, _ctx.Variables->ComingType->Subscribe(update));
  AddTo(this, _ctx.Variables->WindActive->Subscribe(update));
  AddTo(this, _ctx.Score->ScoreReached->Changes().Subscribe([this](bool isReached) {
    if (isReached) _news->Say(OfTheWin(), Timer(TimeToCheer));
  }));
}

void Signs::Update() {
  // Outside of play the coming block doesn't matter, and the news alone is shown.
  Now->Set(_ctx.GameState->Value() == GameState::Gameplay ? OfTheNextBlock() : _news->Now->Value());
}

frame::Hint Signs::OfTheNextBlock() const {
  auto& variables = *_ctx.Variables;
  // The order is the priority. If a stinky block comes just as the goal is reached, its warning
  // hides the cheer. Once the cheer has passed, the win still shows whenever there is no bonus or
  // wind to tell of.
  if (variables.ComingType->Value() == BlockType::Stinky) return {"{@mg_stack_sign_stinky}"};
  // The wind can wait.
  if (_news->IsThere()) return _news->Now->Value();
  if (variables.ComingType->Value() == BlockType::Bonus) return {"{@mg_stack_sign_bonus}"};
  if (variables.WindActive->Value()) return {"{@mg_stack_sign_wind}"};
  return _ctx.Score->ScoreReached->Value() ? OfTheWin() : frame::Hint();
}

frame::Hint Signs::OfTheEnd() const {
  // With the goal reached, the end isn't a failure, so the sign stays blank.
  if (_ctx.Score->ScoreReached->Value()) return {};
  return {_lastDropped == BlockType::Stinky ? "{@mg_stack_sign_stank}" : "{@mg_stack_sign_missed}"};
}

}  // namespace minigames::stack
