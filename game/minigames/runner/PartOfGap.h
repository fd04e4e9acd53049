#pragma once

namespace minigames::runner {

// The feel of the game was tuned by how much of a gap closes in a sixtieth of a second. This tells how much that is in
// any other time, so that it feels the same on every screen.
inline float PartOfGap(float partPerSixtieth, float seconds) {
  return 1 - std::pow(1 - std::clamp(partPerSixtieth, 0.0f, 1.0f), seconds * 60);
}

}  // namespace minigames::runner
