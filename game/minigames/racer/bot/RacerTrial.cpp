#include "game/minigames/racer/bot/RacerTrial.h"

#include "engine/assets/Assets.h"
#include "engine/base/Lifetime.h"
#include "engine/frame/Clock.h"
#include "engine/frame/FrameLoop.h"
#include "engine/physics/Physics.h"
#include "game/minigames/racer/cars/AutoWheel.h"
#include "game/minigames/racer/cars/Car.h"

namespace minigames::racer {

using frame::GameState;

RacerTrial::Outcome RacerTrial::Play() const {
  // What the player sees ahead, and how long a stroke takes.
  constexpr float Foresight = 5, DrawingTime = 0.5f, TimeScale = 1.5f, Longest = 60;
  Lifetime life;
  auto step = [this] { The<FrameLoop>().Step(1 / FramesPerSecond); };
  auto provider = The<Assets>().Load<RacerGameProvider>("config/minigames/racer/GameProvider");
  auto level = LevelDescription::Build(*provider, Level);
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
  driver->Start();
  std::map<std::string, float> pace;
  while (!outcome.IsWon && outcome.Seconds < Longest) {
    step();
    outcome.Seconds += 1 / FramesPerSecond;
    auto& piece = *level->Player().Lane.At(level->Player().Car->Place().x).Piece;
    pace[piece.Owner().Name()] += 1 / FramesPerSecond / piece.Length;
  }
  outcome.Progress = progress->Value();
  outcome.SlowestPiece = std::ranges::max_element(pace, {}, [](auto& piece) { return piece.second; })->first;
  driver->Dispose();
  race->Dispose();
  level->Owner().Destroy();
  The<Clock>().SetTimeScale(1);
  step();
  return outcome;
}

}  // namespace minigames::racer
