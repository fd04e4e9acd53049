#include "game/minigames/strap/GameEntity.h"

#include "engine/draw/Camera.h"
#include "engine/streams/Timers.h"
#include "game/minigames/frame/widgets/ButtonWidget.h"
#include "game/minigames/strap/levels/Delivery.h"
#include "game/minigames/strap/looks/Demonstration.h"
#include "game/minigames/strap/looks/Stage.h"
#include "game/minigames/strap/rope/Builder.h"
#include "game/minigames/strap/rope/InputHandler.h"
#include "game/minigames/strap/screens/TapeWidget.h"

namespace minigames::strap {

using frame::GameState;
using namespace frame::SharedWidgetId;

namespace {

constexpr auto Tape = "Tape", Start = "Start", Hint = "Hint", Notice = "Notice";

}  // namespace

GameEntity::GameEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  AddShell();
  _levels = AddTo(this, New<frame::LevelSet>({.State = _shell->State(),
                                              .Level = _ctx.Visit.Level,
                                              .Count = LevelsList::Count(),
                                              .PlayedOnce = 1,
                                              .Make = [this](int number) { return MakeLevel(number); }}));
  AddTo(this, _driveOff->Subscribe([this] { DriveOff(); }));
}

void GameEntity::AddShell() {
  _shell = AddTo(this, New<frame::GameShell>({.Visit = _ctx.Visit,
                                              .Camera = Camera::Main(),
                                              .HelpFolder = "minigames/strap/help",
                                              .HelpKey = "QTradoryIsOnboardingShownOnce",
                                              .Idle = {HelpButton, Tape, QuitButton, Start, Hint, Notice},
                                              .Gameplay = {HelpButton, Tape, QuitButton, Start, Notice},
                                              .BeforeHelp = Hint,
                                              .TimeScale = 1}));
  auto& screens = *_shell->Screens();
  screens.Add<TapeWidget>(Tape, "minigames/strap/Tape",
                          TapeWidget::Ctx{.Left = _tapeLeft, .Level = _ctx.Visit.Level, .RanOut = _tapeRanOut});
  screens.Add<frame::ButtonWidget>(Start, "minigames/strap/Start", _driveOff);
  screens.Add<frame::HintWidget>(Hint, "minigames/strap/Hint", _hint);
  screens.Add<frame::HintWidget>(Notice, "minigames/strap/Notice", _notice->Now);
}

Ref<SceneObject> GameEntity::MakeLevel(int number) {
  constexpr int LastLesson = 2;
  auto taping = The<Assets>().Load<Taping>(Taping::KeyOf(number));
  auto& text = LevelsList::Find(number);
  auto level = Delivery::Load(text, taping->OnTheRoll(number));
  _hint->Set({text.Advice()});
  Follow(level);
  if (number <= LastLesson) _ctx.Demonstration->Begin(level, taping->Strips.at(0));
  return &level->Owner();
}

void GameEntity::Follow(const Ref<Delivery>& level) {
  constexpr double TimeToRead = 2.5;
  auto builder = level->Builder;
  auto showTape = [this, builder] { _tapeLeft->Set(builder->LeftRatio()); };
  showTape();
  // These end with the level.
  AddTo(this, builder->LengthChanged().Subscribe(showTape));
  AddTo(this, builder->RanOut().Subscribe([this] { _tapeRanOut->Execute(); }));
  AddTo(this, builder->Failed().Subscribe([this](Builder::Mishap mishap) {
    using enum Builder::Mishap;
    auto* reason = mishap == OnIce           ? "{@mg_strap_hint_ice}"
                   : mishap == TooLittleTape ? "{@mg_strap_hint_short}"
                                             : "{@mg_strap_hint}";
    _notice->Say({reason}, Timer(TimeToRead));
  }));
  AddTo(this, builder->Placed().Subscribe([this] {
    _shell->State()->Set(GameState::Gameplay);
    _notice->Hush();
  }));
  AddTo(this, level->Finished().Subscribe([this](bool isWon) { End(isWon); }));
  if (_hand) _hand->Dispose();
  _hand = AddTo(this, New<InputHandler>({.Builder = builder, .InPause = _ctx.Visit.Actions->Pause}));
  _ctx.Stage->Follow(level);
}

void GameEntity::DriveOff() {
  auto object = _levels->CurrentLevel->Value();
  auto level = object ? object->GetComponent<Delivery>() : nullptr;
  if (!level || !level->IsPacking()) return;
  _hand->Dispose();
  _shell->State()->Set(GameState::Gameplay);
  level->DriveOff();
  _notice->Hush();
  _shell->Screens()->Route({.WidgetsIds = {HelpButton, QuitButton}});
}

void GameEntity::End(bool isWon) {
  constexpr float TimeToCheer = 1.6f, TimeToSee = 1.8f;
  _shell->Finish(isWon, isWon ? TimeToCheer : TimeToSee);
}

}  // namespace minigames::strap
