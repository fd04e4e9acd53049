/*
 * Joins the runner's levels to a game shell, and turns what happens in a level into sounds, faces,
 * hints and an ending. The constructor makes the shell first, because the level set shares its
 * state, and gives the level set MakeLevel as its maker. Each new level is followed by
 * subscriptions to its tower, its box spawner and its finish. The box count and the hint travel to
 * the widgets through two properties that outlive the levels.
 */
#include "game/minigames/runner/GameEntity.h"

#include "engine/camera/CameraOperator.h"
#include "engine/input/Input.h"
#include "engine/particles/ParticleRenderer.h"
#include "engine/scene/Instantiate.h"
#include "engine/sound/Sounds.h"
#include "engine/streams/Timers.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"
#include "game/core/input/InputUtils.h"
#include "game/minigames/frame/looks/Face.h"
#include "game/minigames/frame/shell/GameShell.h"
#include "game/minigames/runner/backpack/BoxPicker.h"
#include "game/minigames/runner/backpack/SpawnBox.h"
#include "game/minigames/runner/finish/Finish.h"
#include "game/minigames/runner/hero/HeroTag.h"
#include "game/minigames/runner/levels/LevelDescription.h"
#include "game/minigames/runner/levels/LevelsProvider.h"
#include "game/minigames/runner/screens/BoxesWidget.h"

namespace minigames::runner {

using frame::GameState;

GameEntity::GameEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  MakeShell();
  auto levels = The<Assets>().Load<LevelsProvider>("config/minigames/runner/Levels");
  _levels = AddTo(this, New<frame::LevelSet>({.State = _shell->State(),
                                              .Level = _ctx.Visit.Level,
                                              .Count = int(levels->Levels.size()),
                                              .Make = [this](int number) { return MakeLevel(number); }}));
  // The touch is polled, so a finger that is already down when the state becomes Idle can begin
  // the run too.
  AddTo(this, EveryFrame().Subscribe([this] { LookForFirstTouch(); }));
}

void GameEntity::MakeShell() {
  using namespace frame::SharedWidgetId;
  // These names tie the lists of widgets for each state to the widgets added below, so both must
  // use the same ones.
  constexpr auto Progress = "LevelProgressBar", TouchToStart = "TouchToStart", Hint = "Hint";
  // The scene with the level may end before the game does.
  auto isWon = [this] {
    // CurrentLevel goes through _levels, which the constructor sets only after the shell is made.
    // Until then this must not be called.
    auto level = CurrentLevel();
    return level && level->Finish->IsWon();
  };
  _shell = AddTo(this, New<frame::GameShell>({.Visit = _ctx.Visit,
                                              .Camera = Camera::Main(),
                                              .HelpFolder = "minigames/runner/help",
                                              .HelpKey = "MunchetGameOnboardings",
                                              .Idle = {TouchToStart, HelpButton, Progress, QuitButton},
                                              .Gameplay = {HelpButton, Progress, QuitButton, Hint},
                                              .BeforeHelp = TouchToStart,
                                              .IsWon = isWon,
                                              .TimeScale = 1}));
  _shell->Screens()->Add<BoxesWidget>(Progress, "minigames/runner/Progress", _boxes);
  _shell->Screens()->Add<frame::SimpleWidget<frame::SimpleWidgetView>>(TouchToStart, "minigames/runner/TouchToStart");
  _shell->Screens()->Add<frame::HintWidget>(Hint, "minigames/Hint", _hint);
}

Ref<LevelDescription> GameEntity::CurrentLevel() const {
  // The level set knows plain scene objects, so the description is looked up on the object that
  // MakeLevel returned.
  auto level = _levels->CurrentLevel->Value();
  return level ? level->GetComponent<LevelDescription>() : nullptr;
}

Ref<SceneObject> GameEntity::MakeLevel(int number) {
  auto level = Instantiate(_ctx.LevelTemplate);
  level->Init(number);
  // The property outlives the level, so the reason for the last loss would otherwise still show in
  // the new one.
  _hint->Set({});
  Follow(*level);
  _ctx.Operator->Cut();
  return &level->Owner();
}

void GameEntity::LookForFirstTouch() {
  auto level = CurrentLevel();
  if (!level || _shell->State()->Value() != GameState::Idle) return;
  // One pointer on the scene is enough, even while another rests on a button. Without pointers
  // none_of is true, and nothing begins.
  if (std::ranges::none_of(The<Input>().Pointers(), core::InputUtils::TouchesScene)) return;
  // Leaving Idle makes the check above stop later frames, so StartRun is called once for each run.
  _shell->State()->Set(GameState::Gameplay);
  level->StartRun();
}

void GameEntity::Follow(const LevelDescription& level) {
  constexpr float LostLook = 1.8f, WonLook = 1;
  auto& tower = *level.Hero->BoxPicker;
  // Subscriptions end with the level that tells of these.
  AddTo(this, tower.CollectedBoxes()->Subscribe([this](int boxes) { _boxes->Set(boxes); }));
  // The callbacks hold the level by reference, so they must not outlast it.
  AddTo(this, tower.Lost().Subscribe([this, &level](int boxes) { ShowLoss(level, boxes); }));
  AddTo(this, level.Hero->SpawnBox->Landed().Subscribe([this, &level](int boxes) {
    // Equality makes the 21st box celebrate and the 22nd not. A tower that falls below 21 and
    // grows back celebrates again.
    if (boxes == BoxPicker::BoxesCountToWin) Celebrate(level);
  }));
  AddTo(this, level.Finish->TotallyFinished().Subscribe([this](bool isWon) {
    // Who didn't stay for the feast has their card already.
    if (_shell->State()->Value() == GameState::GameOver) return;
    The<Sounds>().Play(isWon ? "event:/MiniGames/Runner/Win" : "event:/MiniGames/Runner/Lose");
    // Only a loss sets the hint, and it does so before the shell is told, so the reason is there
    // when the ending begins.
    if (!isWon) _hint->Set({"{@mg_runner_too_few}"});
    _shell->Finish(isWon, isWon ? WonLook : LostLook);
  }));
}

void GameEntity::ShowLoss(const LevelDescription& level, int boxes) {
  constexpr float Duration = 0.35f, Fright = 1.2f;
  // One box gives 0.06 and five give 0.1; from fifteen on it stays at 0.2, however high the tower
  // was.
  float strength = std::min(0.05f + 0.01f * float(boxes), 0.2f);
  level.Hero->Face->Show(frame::Mood::Scared, Fright);
  The<Sounds>().Play("event:/MiniGames/Runner/Hit");
  // The next hit may come before the last one has died away, and would leave the camera askew.
  CompleteTweens(_ctx.CameraMount);
  ShakePosition(_ctx.CameraMount, Duration, {.Strength = Vec3(strength), .Vibrato = 24});
}

void GameEntity::Celebrate(const LevelDescription& level) {
  constexpr float Joy = 2.5f;
  level.Hero->Face->Show(frame::Mood::Happy, Joy);
  level.Hero->Stars->Play();
  The<Sounds>().Play("event:/MiniGames/Runner/Enough");
}

}  // namespace minigames::runner
