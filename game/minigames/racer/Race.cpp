/*
 * Runs one race from the drawn strokes to the finish. The first usable stroke gives the player
 * wheels, sets the bot going and turns the state to Gameplay; later ones only change the wheels. A
 * timer sets the bot's pace and publishes how far both cars are. The state decides what each
 * handler may still do.
 */
#include "game/minigames/racer/Race.h"

#include "engine/streams/Timers.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/minigames/racer/cars/AutoWheel.h"
#include "game/minigames/racer/cars/Car.h"
#include "game/minigames/racer/course/Zones.h"

namespace minigames::racer {

using frame::GameState;

namespace {

float CoveredShare(const LevelDescription::Racer& racer) {
  float finish = racer.Lane.FinishAt();
  // The distance to the finish is taken without its sign: with a start at 0 and a finish at 100,
  // cars at 90 and at 110 both give 1 - 10 / 100 = 0.9.
  return 1 - std::abs(finish - racer.Car->Place().x) / (finish - Lane::Start);
}

}  // namespace

Race::Race(Ctx ctx) : _ctx(std::move(ctx)) {
  constexpr float TimeBetweenSamples = 0.1f;
  auto& level = *_ctx.Level;
  _ctx.RideProgress->Set({});
  _playerRescue = AddTo(this, New<Rescue>(level.Player()));
  AddTo(this, New<Rescue>(level.Bot()));
  AddTo(this, _ctx.DrawComplete.Subscribe([this](const std::vector<Vec2>& stroke) { UsePlayerWheel(stroke); }));
  for (auto* racer : {&level.Player(), &level.Bot()}) {
    AddTo(this, racer->Lane.GetFinish()->Reached().Subscribe([this] { Finish(); }));
  }
  AddTo(this, Interval(TimeBetweenSamples).Subscribe([this] { Update(); }));
}

void Race::UsePlayerWheel(const std::vector<Vec2>& stroke) {
  auto wheel = Wheel::Drawn(stroke);
  if (wheel.IsEmpty() || _ctx.GameState->Value() == GameState::GameOver) return;
  _ctx.Level->Player().Car->SetWheels(wheel);
  if (_ctx.GameState->Value() == GameState::Gameplay) return;
  // The state is not Gameplay yet, so this sets the bot's pace and leaves the progress alone.
  Update();
  auto bot = _ctx.Level->Bot();
  auto draw = [car = bot.Car](const std::vector<Vec2>& line) { car->SetWheels(Wheel::Drawn(line)); };
  AddTo(this, New<AutoWheel>({.Racer = bot, .Draw = draw}))->Start();
  _ctx.GameState->Set(GameState::Gameplay);
}

void Race::Update() {
  if (_ctx.GameState->Value() == GameState::GameOver || !_ctx.Level) return;
  auto &player = _ctx.Level->Player(), &bot = _ctx.Level->Bot();
  float share = CoveredShare(bot);
  bot.Car->SpeedCoef = _ctx.Level->BotPace() * _ctx.BotSpeed.At(std::clamp(share, 0.0f, 1.0f));
  if (_ctx.GameState->Value() == GameState::Gameplay) _ctx.RideProgress->Set({CoveredShare(player), share});
}

void Race::Finish() {
  if (_ctx.GameState->Value() != GameState::Gameplay) return;
  auto &player = *_ctx.Level->Player().Car, &bot = *_ctx.Level->Bot().Car;
  // Cars side by side count as a loss, since the comparison is strict.
  bool isWon = player.Place().x > bot.Place().x;
  player.Stop();
  bot.Stop();
  // The last sample can be some 0.1 s old and below 1, so a winner's progress is filled up here.
  if (isWon) _ctx.RideProgress->Set({1, _ctx.RideProgress->Value().Bot});
  TryInvoke(_ctx.Finish, isWon);
}

}  // namespace minigames::racer
