/*
 * Turns what happens to the two cars into moods on their drivers' faces. New wheels and leaps show
 * at once through subscriptions, while trouble and changes of the lead are found by a look every
 * 0.1 seconds. ShowEnd ends those looks, so that they don't replace the final faces.
 */
#include "game/minigames/racer/cars/Feelings.h"

#include "engine/streams/Timers.h"
#include "game/minigames/racer/cars/Car.h"
#include "game/minigames/racer/cars/Driver.h"

namespace minigames::racer {

using frame::Mood;

namespace {

constexpr float TimeBetweenLooks = 0.1f, Moment = 0.7f;

}  // namespace

Feelings::Feelings(Ref<LevelDescription> level) : _racers{{{level->Player().Car}, {level->Bot().Car}}} {
  for (auto& [car, waiting] : _racers) {
    AddTo(this, car->OnWheelsSet().Subscribe([face = car->Driver->Face] { face->Show(Mood::Happy, Moment); }));
    AddTo(this, car->OnLeap().Subscribe([face = car->Driver->Face] { face->Show(Mood::Happy, 2 * Moment); }));
  }
  AddTo(this, Interval(TimeBetweenLooks).Subscribe([this] { Look(); }));
}

void Feelings::Look() {
  constexpr float Slow = 0.7f, Patience = 0.6f;
  if (_hasEnded) return;
  for (auto& [car, waiting] : _racers) {
    // Leaves the whole look, so nobody is compared until both cars drive.
    if (!car || !car->IsDriving()) return;
    waiting = car->Speed() < Slow ? waiting + TimeBetweenLooks : 0;
    if (waiting > Patience || car->IsOutOfBounds || car->IsOnItsBack()) car->Driver->Face->Show(Mood::Scared, Moment);
  }
  CompareWith(_racers[0], _racers[1]);
}

void Feelings::CompareWith(const Racer& player, const Racer& bot) {
  constexpr float Lead = 0.8f;
  float lead = player.Car->Place().x - bot.Car->Place().x;
  // A lead under 0.8 changes nothing, which keeps the faces from flickering side by side. The
  // empty optional equals neither value, so the first clear lead counts as a change.
  if (std::abs(lead) < Lead || _isAhead == lead > 0) return;
  _isAhead = lead > 0;
  (lead > 0 ? player : bot).Car->Driver->Face->Show(Mood::Happy, 2 * Moment);
  (lead > 0 ? bot : player).Car->Driver->Face->Show(Mood::Scared, Moment);
}

void Feelings::ShowEnd(bool isWon) {
  constexpr float Long = 60;
  _hasEnded = true;
  _racers[0].Car->Driver->Face->Show(isWon ? Mood::Happy : Mood::Scared, Long);
  _racers[1].Car->Driver->Face->Show(isWon ? Mood::Scared : Mood::Happy, Long);
}

}  // namespace minigames::racer
