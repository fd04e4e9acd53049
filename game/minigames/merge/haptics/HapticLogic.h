#pragma once

#include "game/core/entity/BaseDisposable.h"

namespace minigames::merge {

enum class HapticType { LIGHT, MEDIUM, HEAVY, SOFT, SELECTION };
BOOST_DESCRIBE_ENUM(HapticType, LIGHT, MEDIUM, HEAVY, SOFT, SELECTION)

// What the player feels.
enum class HapticCue { OrderCompleted, NoEnergy, Merge, GeneratorUse, BoardIsFull };

// Shakes the device for what happens in the game; bad news shake it twice.
class HapticLogic final : public BaseDisposable {
 public:
  // Has the host shake it once.
  explicit HapticLogic(std::function<void(HapticType)> playHaptic) : _playHaptic(std::move(playHaptic)) {}

  void Play(HapticCue cue);

 private:
  std::function<void(HapticType)> _playHaptic;
};

}  // namespace minigames::merge
