#pragma once

#include "engine/sound/SoundEmitter.h"

namespace minigames::stack {

// All that is heard of the game itself. The wind and the clock go on until they are stopped.
class StackSoundEmitters final : public Component {
 public:
  void Fields(engine::Fields& f) override;

  Ref<SoundEmitter> Theme, Drop, Perfect, Bonus, Lose, Miss, ScoreConfetti, Wind, BonusClock;
};

}  // namespace minigames::stack
