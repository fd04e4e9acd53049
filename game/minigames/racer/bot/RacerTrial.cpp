/*
 * Runs a race frame by frame in a loop and gathers figures on the way. Strokes come either from an
 * AutoWheel or from the list of scribbles, and both go through the same lambda, which counts them
 * and hands them to the race's draw command. The race answers through its callbacks, which fill in
 * the outcome while the loop measures both cars. Physics and the clock are shared by the whole
 * program, so physics starts anew first and the time scale goes back to 1 at the end.
 */
#include "game/minigames/racer/bot/RacerTrial.h"

#include "engine/assets/Assets.h"
#include "engine/base/Lifetime.h"
#include "engine/frame/Clock.h"
#include "engine/frame/FrameLoop.h"
#include "engine/physics/Physics.h"
#include "game/minigames/racer/RacerGameProvider.h"
#include "game/minigames/racer/cars/AutoWheel.h"
#include "game/minigames/racer/cars/Car.h"

namespace minigames::racer {

using frame::GameState;

RacerTrial::Outcome RacerTrial::Play() const {
  constexpr float TimeScale = 1.5f, Longest = 60, InSight = 4;
  Lifetime life;
  auto step = [this] { The<FrameLoop>().Step(1 / FramesPerSecond); };
  auto provider = The<Assets>().Load<RacerGameProvider>("config/minigames/racer/GameProvider");
  // Levels count from 1, and at() throws for one that isn't there. The course is a copy, so other
  // pieces don't change the provider's list.
  auto course = provider->Levels->Courses.at(size_t(Level - 1));
  if (!Pieces.empty()) course.Pieces = Pieces;
  auto level = LevelDescription::Build(*provider, course);
  The<Physics>().StartAnew();
  The<Clock>().SetTimeScale(TimeScale);

  Outcome outcome;
  auto state = AddTo(life, New<Property<GameState>>());
  auto progress = AddTo(life, New<Property<RideProgress>>());
  auto draw = AddTo(life, New<Command<std::vector<Vec2>>>());
  auto race = AddTo(life, New<Race>({.Level = level,
                                     .BotSpeed = provider->BotSpeed,
                                     .GameState = state,
                                     .RideProgress = progress,
                                     .DrawComplete = draw,
                                     .Finish = [&](bool isWon) {
                                       outcome.IsWon = isWon;
                                       state->Set(GameState::GameOver);
                                     }}));
  AddTo(life, race->PlayerRescued().Subscribe([&] { ++outcome.Rescues; }));
  step();

  auto draws = [&](const std::vector<Vec2>& stroke) {
    ++outcome.Wheels;
    draw->Execute(stroke);
  };
  auto driver = AddTo(life, New<AutoWheel>({.Racer = level->Player(),
                                            .Foresight = Foresight,
                                            .DrawingTime = DrawingTime * TimeScale,
                                            .Always = Always,
                                            .Draw = draws}));
  // With scribbles the driver is made but not started, so the loop below is then the only one to
  // draw.
  if (Scribbles.empty()) driver->Start();
  float nextScribble = 0;
  std::map<std::string, float> pace;
  while (!outcome.IsWon && outcome.Seconds < Longest) {
    if (!Scribbles.empty() && outcome.Seconds >= nextScribble) {
      draws(Scribbles[size_t(outcome.Wheels) % Scribbles.size()]);
      nextScribble += TimeBetweenScribbles;
    }
    step();
    // Counts unscaled time, so 60 seconds at 30 frames are at most about 1800 steps.
    outcome.Seconds += 1 / FramesPerSecond;
    float player = level->Player().Car->Place().x, rival = level->Bot().Car->Place().x;
    outcome.Together += std::abs(player - rival) < InSight;
    auto& stretch = level->Player().Lane.At(player);
    auto& piece = *stretch.Piece;
    outcome.Highest = std::max(outcome.Highest, level->Player().Car->Place().y - stretch.Height);
    // Adds up seconds per unit of length, so that long pieces don't look slow: 2 seconds on a
    // piece of 10 units add 0.2. Pieces of the same name share one sum.
    pace[piece.Owner().Name()] += 1 / FramesPerSecond / piece.Length;
  }
  outcome.Progress = progress->Value();
  // Turns a count of frames into a share: 450 frames in sight during 30 seconds at 30 frames give
  // 0.5.
  outcome.Together /= outcome.Seconds * FramesPerSecond;
  outcome.SlowestPiece = std::ranges::max_element(pace, {}, [](auto& piece) { return piece.second; })->first;
  // Driver and race use the level's cars, so they go before it does.
  driver->Dispose();
  race->Dispose();
  level->Owner().Destroy();
  The<Clock>().SetTimeScale(1);
  step();
  return outcome;
}

}  // namespace minigames::racer
