#pragma once

#include "engine/base/Enum.h"

namespace match3 {

// Each has the name of its event in the bank.
enum class ObstacleSound { Stone, Stucco, Tape, Web, Nut, Canister, Portal, InfectionGrown, InfectionCured, Carpet };
BOOST_DESCRIBE_ENUM(ObstacleSound, Stone, Stucco, Tape, Web, Nut, Canister, Portal, InfectionGrown, InfectionCured,
                    Carpet)

// The sounds of the board.
class IAudio {
 public:
  virtual ~IAudio() = default;

  virtual void Rocket() = 0;
  virtual void Bomb() = 0;
  virtual void Airplane() = 0;
  virtual void Cube() = 0;
  virtual void ChipDestroy() = 0;
  virtual void HookGrab() = 0;
  virtual void HookRelease() = 0;
  virtual void Brush() = 0;
  virtual void Eraser() = 0;
  virtual void TaskCount() = 0;
  virtual void Swipe(bool isToRight) = 0;
  virtual void Obstacle(ObstacleSound sound) = 0;
};

}  // namespace match3
