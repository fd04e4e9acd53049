/*
 * Runs the strap game: it makes the levels, follows the one being played and sends the van off.
 * The level set calls MakeLevel for a number, which loads a Delivery and gives it to Follow; that
 * ties its builder to the tape display, to the state and to a new input handler. The start button
 * runs the command that leads to DriveOff, and the level's Finished then ends the round through
 * the shell. The shell has to come first, as the level set and the handlers use its state.
 */
#include "game/minigames/strap/GameEntity.h"

#include "engine/draw/Camera.h"
#include "game/minigames/frame/widgets/ButtonWidget.h"
#include "game/minigames/frame/widgets/LevelProgressWidget.h"
#include "game/minigames/strap/levels/Delivery.h"
#include "game/minigames/strap/looks/Demonstration.h"
#include "game/minigames/strap/looks/Stage.h"
#include "game/minigames/strap/rope/Builder.h"
#include "game/minigames/strap/rope/InputHandler.h"

namespace minigames::strap {

using frame::GameState;
using namespace frame::SharedWidgetId;

namespace {

constexpr auto Tape = "Tape", Start = "Start", Hint = "Hint";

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
  // Hint is listed for Idle but not for Gameplay, so the advice goes away with the first strip or
  // when the van drives off.
  _shell = AddTo(this, New<frame::GameShell>({.Visit = _ctx.Visit,
                                              .Camera = Camera::Main(),
                                              .HelpFolder = "minigames/strap/help",
                                              .HelpKey = "QTradoryIsOnboardingShownOnce",
                                              .Idle = {HelpButton, Tape, QuitButton, Start, Hint},
                                              .Gameplay = {HelpButton, Tape, QuitButton, Start},
                                              .GoneAtTheEnd = {HelpButton},
                                              .BeforeHelp = HelpButton,
                                              .AsksToLeave = false,
                                              .TimeScale = 1}));
  auto& screens = *_shell->Screens();
  screens.Add<frame::LevelProgressWidget>(Tape, "minigames/strap/Tape", _tapeLeft, _ctx.Visit.Level);
  screens.Add<frame::ButtonWidget>(Start, "minigames/strap/Start", _driveOff);
  screens.Add<frame::HintWidget>(Hint, "minigames/strap/Hint", _hint);
}

Ref<SceneObject> GameEntity::MakeLevel(int number) {
  auto taping = The<Assets>().Load<Taping>(Taping::KeyOf(number));
  auto& text = LevelsList::Find(number);
  // The roll depends on the number of the level, so the same text with another number may come
  // with a different amount of tape.
  auto level = Delivery::Load(text, taping->OnTheRoll(number));
  _hint->Set({text.Advice()});
  Follow(level);
  _ctx.Stage->ChooseSky(number);
  // That one never comes again once it is won.
  if (number == 1) _ctx.Demonstration->Begin(level, taping->Strips.at(0));
  // DriveOff finds the Delivery again as a component of this object.
  return &level->Owner();
}

void GameEntity::Follow(const Ref<Delivery>& level) {
  auto builder = level->Builder;
  auto showTape = [this, builder] { _tapeLeft->Set(builder->LeftRatio()); };
  // Shows the new roll at once; otherwise the display would keep what was left in the level before
  // until the first strip.
  showTape();
  // These end with the level.
  AddTo(this, builder->LengthChanged().Subscribe(showTape));
  // The first strip starts the game. Later ones set the same state again.
  AddTo(this, builder->Placed().Subscribe([this] { _shell->State()->Set(GameState::Gameplay); }));
  AddTo(this, level->Finished().Subscribe([this](bool isWon) {
    // Until all that falls out has come to rest.
    constexpr float TimeToCheer = 1.4f, TimeToSee = 2;
    _shell->Finish(isWon, isWon ? TimeToCheer : TimeToSee);
  }));
  // The old handler still draws with the builder of the level before, so it goes before the new
  // one comes.
  if (_hand) _hand->Dispose();
  _hand = AddTo(this, New<InputHandler>({.Builder = builder, .InPause = _ctx.Visit.Actions->Pause}));
  _ctx.Stage->Follow(level);
}

void GameEntity::DriveOff() {
  auto object = _levels->CurrentLevel->Value();
  auto level = object ? object->GetComponent<Delivery>() : nullptr;
  // Does nothing between levels, or when the level is no longer being packed, as with a second tap
  // on the button.
  if (!level || !level->IsPacking()) return;
  // Goes first, so that no strip can be drawn while the van drives.
  _hand->Dispose();
  _shell->State()->Set(GameState::Gameplay);
  level->DriveOff();
  // Comes after the change of state, since the list for Gameplay has Tape and Start in it and this
  // one leaves them out.
  _shell->Screens()->Route({.WidgetsIds = {HelpButton, QuitButton}});
}

}  // namespace minigames::strap
