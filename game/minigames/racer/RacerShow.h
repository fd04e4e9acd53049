#pragma once

#include "engine/particles/ParticleRenderer.h"
#include "engine/sound/SoundEmitter.h"
#include "game/minigames/frame/shell/GameState.h"

namespace minigames::racer {

class Car;
class Race;

// What is heard of a race, and what flies about in it.
class RacerShow final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnUpdate() override;

  void Follow(const Ref<Car>& car, Race& race, const Ref<ReadOnlyProperty<frame::GameState>>& state);
  void ShowEnd(bool isWon);

  // The car's motor starts with its first wheel.
  Ref<SoundEmitter> Theme, Motor;
  // When the car gets a wheel or is brought back, while it drives, and when it has won.
  Ref<ParticleRenderer> Puff, Dust, Confetti;

 private:
  void Pop(const char* sound);

  Ref<Car> _car;
};

}  // namespace minigames::racer
