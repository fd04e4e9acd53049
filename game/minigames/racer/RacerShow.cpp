/*
 * Turns the events of a race into sounds and particles. Follow connects the player's car, the race
 * and the game state to them, OnUpdate passes the car's speed on to the running motor, and ShowEnd
 * marks the result. The subscriptions belong to the race and end with it, while the component
 * itself serves the next one.
 */
#include "game/minigames/racer/RacerShow.h"

#include "engine/physics/Body.h"
#include "engine/physics/Contacts.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/sound/Sounds.h"
#include "game/minigames/racer/Race.h"
#include "game/minigames/racer/cars/Car.h"

namespace minigames::racer {

COMPONENT(RacerShow)

using frame::GameState;

void RacerShow::Fields(engine::Fields& f) {
  f("Theme", Theme);
  f("Motor", Motor);
  f("Puff", Puff);
  f("Dust", Dust);
  f("Confetti", Confetti);
}

void RacerShow::OnUpdate() {
  if (_car && Motor->IsPlaying()) Motor->SetParameter("Speed", _car->Speed());
}

void RacerShow::Follow(const Ref<Car>& car, Race& race, const Ref<ReadOnlyProperty<GameState>>& state) {
  constexpr float HardBump = 4.5f;
  _car = car;
  // Follow is called again for each race, and music that is already playing is to go on without a
  // new start.
  if (!Theme->IsPlaying()) Theme->Play();
  AddTo(&race, car->OnWheelsSet().Subscribe([this] { Pop("event:/MiniGames/Racer/Wheel"); }));
  AddTo(&race, car->OnLeap().Subscribe([this] { Pop("event:/MiniGames/Racer/Spring"); }));
  AddTo(&race, race.PlayerRescued().Subscribe([this] { Pop("event:/MiniGames/Racer/Rescue"); }));
  for (auto& wheel : car->Wheels) {
    AddTo(&race, wheel->Owner().GetComponent<Contacts>()->Begun().Subscribe([](const Contact& contact) {
      // Contacts at a speed of 4.5 or less stay silent, so a wheel that merely rolls along makes
      // no noise.
      if (contact.Speed > HardBump) The<Sounds>().Play("event:/MiniGames/Racer/Bump");
    }));
  }
  AddTo(&race, state->Subscribe([this](GameState now) {
    bool isDriving = now == GameState::Gameplay;
    isDriving ? Motor->Play() : Motor->Stop();
    isDriving ? Dust->Play() : Dust->Stop();
  }));
}

void RacerShow::ShowEnd(bool isWon) {
  if (isWon) Confetti->Play();
  The<Sounds>().Play(isWon ? "event:/MiniGames/Racer/Won" : "event:/MiniGames/Racer/Lost");
}

void RacerShow::Pop(const char* sound) {
  Puff->Play();
  The<Sounds>().Play(sound);
}

}  // namespace minigames::racer
