/*
 * Puts the stack game together and joins its parts through shared state. The shell owns the game's
 * state, which gameplay, score, camera, effects and sounds are given; dropped blocks reach the
 * score and the show through _blockDropped, and the tower's variables are shared in the same way.
 * A press leads from Idle to Gameplay, the gameplay ends the level through the shell, and a return
 * to Idle sets the level anew.
 */
#include "game/minigames/stack/StackGameEntity.h"

#include "engine/draw/Camera.h"
#include "game/minigames/frame/levels/Scores.h"
#include "game/minigames/stack/GameInput.h"
#include "game/minigames/stack/effects/CameraMovement.h"
#include "game/minigames/stack/effects/PerfectSplash.h"
#include "game/minigames/stack/rules/StackGameplayEntity.h"
#include "game/minigames/stack/screens/StackUiEntity.h"
#include "game/minigames/stack/sounds/StackSoundsBind.h"

namespace minigames::stack {

using frame::GameState;

// The order matters: the level, the presses and the camera view are there before the gameplay that
// takes them, and the shell comes before all that ask for its state.
StackGameEntity::StackGameEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  _level->Set(GetLevel());
  // Presses during a pause are dropped here, once for both the gameplay and the start of the game.
  _press = AddTo(this, New<GameInput>())->Press->Where([pause = _ctx.Visit.Actions->Pause] { return !pause->Value(); });
  _cameraView = AddTo(this, content::AsTemplateContent(_ctx.GameProvider->CameraView))->Get();
  AddShell();
  AddGameplay();
  AddShow();
  FollowState();
}

// Each is like the last, but for its goal.
StackLevel StackGameEntity::GetLevel() const {
  auto& config = *_ctx.GameProvider->GameConfig;
  // The goal grows with the level up to a limit: with the default config, level 10 asks for 20 + 2
  // * 10 = 40 points.
  return {
      .Speed = {2, 0.015f},
      .Wind = WindRule{12, 15, 15, 20, 1.5f},
      .ExtraBlocks = {{BlockType::Bonus, {3, 4, 20, 22}}, {BlockType::Stinky, {8, 10, 5, 6}}},
      .Target = std::min(config.FirstTarget + config.TargetIncrement * _ctx.Visit.Level->Value(), config.MostTarget)};
}

void StackGameEntity::AddShell() {
  using namespace frame::SharedWidgetId;
  using namespace StackWidgetId;
  // IsWon is a function and not a value, so the shell gets the score as it stands when it asks.
  _shell = AddTo(this, New<frame::GameShell>({.Visit = _ctx.Visit,
                                              .Camera = Camera::Main(),
                                              .HelpFolder = "minigames/stack/help",
                                              .HelpKey = "{}_StackGameOnboards",
                                              .HelpPages = {},
                                              .Idle = {HelpButton, QuitButton, PressStart},
                                              .Gameplay = {HelpButton, QuitButton, StackWidgetId::Score, Sign},
                                              .GoneAtTheEnd = {Boost},
                                              .BeforeHelp = PressStart,
                                              .IsWon = [this] { return _score->ScoreReached->Value(); },
                                              .Features = {.Sky = true}}));
}

void StackGameEntity::AddGameplay() {
  auto& provider = *_ctx.GameProvider;
  // The pool is made first because the gameplay takes its blocks from it.
  auto blocks = AddTo(this, New<BlockPool>(provider.BlocksTemplates, nullptr, true));
  AddTo(this, New<CameraMovement>({&_cameraView->GetTransform(), _shell->State(), _variables}));
  AddTo(this, New<StackGameplayEntity>({.GameProvider = _ctx.GameProvider,
                                        .BlockViewPool = blocks,
                                        .Press = _press,
                                        .Pause = _ctx.Visit.Actions->Pause,
                                        .GameState = _shell->State(),
                                        .GameplayVariables = _variables,
                                        .Level = _level,
                                        .BlockDropped = _blockDropped,
                                        .FinishLevel = [this] {
                                          constexpr float TimeToSee = 1;
                                          // Whether the level is won is read only when the
                                          // gameplay ends it, from the same property that IsWon
                                          // uses.
                                          _shell->Finish(_score->ScoreReached->Value(), TimeToSee);
                                        }}));
  // The score isn't told of points by the gameplay directly: it gets the dropped blocks and the
  // size of the tower, and keeps the result in _score, where the screens, the sounds and the shell
  // find it.
  AddTo(this, New<ScoreKeeper>({.Config = provider.GameConfig,
                                .Score = _score,
                                .BlockDropped = _blockDropped,
                                .StackSize = _variables->StackSize,
                                .GameState = _shell->State(),
                                .Level = _level,
                                .Pause = _ctx.Visit.Actions->Pause}));
}

void StackGameEntity::AddShow() {
  AddTo(this, New<PerfectSplash>({_ctx.GameProvider->PerfectSplash, _blockDropped, _shell->State()}));
  AddTo(this, New<StackUiEntity>({_shell, _ctx.GameProvider, _level, _score, _variables, _blockDropped}));
  // The emitters are made from their template first, since the sounds are bound to this copy and
  // not to the template.
  auto emitters = AddTo(this, content::AsTemplateContent(_ctx.GameProvider->SoundEmitters))->Get();
  AddTo(this, New<StackSoundsBind>({.Emitters = emitters,
                                    .BlockDropped = _blockDropped,
                                    .Score = _score,
                                    .GameState = _shell->State(),
                                    .WindActive = _variables->WindActive}));
}

void StackGameEntity::FollowState() {
  AddTo(this, _press.Subscribe([this] {
    // Only Idle may lead to Gameplay here, so a press that drops a block, or one after the end,
    // doesn't start the game again.
    if (_shell->State()->Value() == GameState::Idle) _shell->State()->Set(GameState::Gameplay);
  }));
  // The tower is built anew also when the level is the same.
  AddTo(this, _shell->State()->Changes().Subscribe([this](GameState state) {
    // The level is worked out again because the visit may have moved on to the next one. Beyond
    // the highest goal, even different levels are equal.
    if (state == GameState::Idle) _level->SetAndNotify(GetLevel());
    // A lost game adds no score.
    if (state == GameState::GameOver && _score->ScoreReached->Value()) frame::AddScore(_score->Score->Value());
  }));
}

}  // namespace minigames::stack
