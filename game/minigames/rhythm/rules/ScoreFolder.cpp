/*
 * Maps the share linearly onto the range from least to most and cuts the fraction off: 0.75
 * between 100 and 200 gives 175.
 */
#include "game/minigames/rhythm/rules/ScoreFolder.h"

#include "game/minigames/frame/levels/Scores.h"
#include "game/minigames/rhythm/rules/RhythmRules.h"

namespace minigames::rhythm {

int ScoreFolder::ScoreOf(float share, const RhythmRules& rules) {
  if (std::isnan(share)) return 0;
  auto [least, most] = rules.ScoreOnLevelWin;
  return int(share * float(most - least) + float(least));
}

void ScoreFolder::AddValue(float share, const RhythmRules& rules) { frame::AddScore(ScoreOf(share, rules)); }

}  // namespace minigames::rhythm
