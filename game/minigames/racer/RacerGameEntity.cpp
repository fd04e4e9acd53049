/*
 * Puts the racer together from the shared shell, a set of levels and one Race at a time. Strokes
 * go from the canvas widget through _drawComplete to the race, and progress comes back through
 * _rideProgress to the progress widget. Levels, race and show all use the shell's state, so the
 * shell has to be made first.
 */
#include "game/minigames/racer/RacerGameEntity.h"

#include "engine/draw/Camera.h"
#include "game/minigames/racer/RacerShow.h"
#include "game/minigames/racer/RacerStage.h"
#include "game/minigames/racer/cars/Car.h"
#include "game/minigames/racer/cars/Feelings.h"
#include "game/minigames/racer/screens/RacerWidgets.h"

namespace minigames::racer {

using frame::GameState;

RacerGameEntity::RacerGameEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  AddShell();
  AddLevels();
}

void RacerGameEntity::AddShell() {
  using namespace frame::SharedWidgetId;
  using namespace CabboWidgetId;
  constexpr float DesiredTimeScale = 1.5f;
  _shell =
      AddTo(this, New<frame::GameShell>({.Visit = _ctx.Visit,
                                         .Camera = Camera::Main(),
                                         .HelpFolder = "minigames/racer/help",
                                         .HelpKey = "CabboGameOnboardings",
                                         .Idle = {HelpButton, QuitButton, LevelProgressBar, DrawCanvas, DrawToStart},
                                         .Gameplay = {HelpButton, QuitButton, LevelProgressBar, DrawCanvas, Sign},
                                         .GoneAtTheEnd = {Sign},
                                         .BeforeHelp = DrawToStart,
                                         .TimeScale = DesiredTimeScale}));
  auto& screens = *_shell->Screens();
  // The properties handed to the widgets are made along with the fields, before the constructor's
  // body runs. They belong to this object and not to a race, so the widgets stay connected from
  // one race to the next.
  screens.Add<RaceProgressWidget>(LevelProgressBar, "minigames/racer/Progress", _rideProgress);
  screens.Add<DrawCanvasWidget>(DrawCanvas, "minigames/racer/DrawCanvas", _drawComplete, _shell->State());
  screens.Add<frame::SimpleWidget<DrawToStartWidgetView>>(DrawToStart, "minigames/racer/DrawToStart");
  screens.Add<frame::HintWidget>(Sign, "minigames/racer/Sign", _sign);
}

void RacerGameEntity::AddLevels() {
  // A copy for the lambda below, which then needs neither this object nor its _ctx.
  auto provider = _ctx.GameProvider;
  _levels = AddTo(this, New<frame::LevelSet>({.State = _shell->State(),
                                              .Level = _ctx.Visit.Level,
                                              .Count = int(provider->Levels->Courses.size()),
                                              .Make = [provider](int number) {
                                                // Levels are numbered from 1 and courses from 0, so
                                                // level 1 takes Courses.at(0).
                                                auto level = LevelDescription::Build(
                                                    *provider, provider->Levels->Courses.at(size_t(number - 1)));
                                                level->AddCountry(*provider);
                                                return Ref(&level->Owner());
                                              }}));
  AddTo(this, _levels->CurrentLevel->Subscribe([this](const Ref<SceneObject>& level) { BeginRace(level); }));
}

void RacerGameEntity::BeginRace(const Ref<SceneObject>& level) {
  constexpr float TimeToSee = 2.5f;
  // The old race goes first, together with the subscriptions and the Feelings that were added to
  // it. Otherwise both races would answer to the same strokes.
  if (_race) _race->Dispose();
  _race = nullptr;
  _sign->Set({});
  // Without a level there is nothing to start, but by now the old race is gone and the sign is
  // empty.
  if (!level) return;
  auto description = level->GetComponent<LevelDescription>();
  _race = AddTo(this, New<Race>({.Level = description,
                                 .BotSpeed = _ctx.GameProvider->BotSpeed,
                                 .GameState = _shell->State(),
                                 .RideProgress = _rideProgress,
                                 .DrawComplete = _drawComplete,
                                 .Finish = [this, description](bool isWon) {
                                   if (!isWon) ShowWinner(*description->Bot().Car);
                                   _ctx.Show->ShowEnd(isWon);
                                   _feelings->ShowEnd(isWon);
                                   _shell->Finish(isWon, TimeToSee);
                                 }}));
  // Added to the race, so it ends with it. The Finish callback above reads _feelings only once a
  // race ends, and by then it is set.
  _feelings = AddTo(_race, New<Feelings>(description));
  auto car = description->Player().Car;
  _ctx.Stage->Follow(*car);
  // The show adds its subscriptions to the race, so the race has to exist by now.
  _ctx.Show->Follow(car, *_race, _shell->State());
}

void RacerGameEntity::ShowWinner(const Car& rival) {
  // The stage keeps one target, so this takes the camera off the player's car, and with a cut.
  _ctx.Stage->Follow(rival);
  _sign->Set({"{@mg_racer_lost}"});
}

}  // namespace minigames::racer
