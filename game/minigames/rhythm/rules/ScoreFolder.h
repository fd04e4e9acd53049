#pragma once

namespace minigames::rhythm {

struct RhythmRules;

// Scores a song that was won by the share of its notes that were caught, among what all minigames score.
class ScoreFolder {
 public:
  // A share that is not a number, as there was no note, scores nothing.
  static int ScoreOf(float share, const RhythmRules& rules);
  static void AddValue(float share, const RhythmRules& rules);
};

}  // namespace minigames::rhythm
