/*
 * Lists the rules as named fields; the two score bounds sit together under one name, through their
 * own Fields.
 */
#include "game/minigames/rhythm/rules/RhythmRules.h"

#include "engine/scene/Register.h"

namespace minigames::rhythm {

RECORD(RhythmRules)

void RhythmRules::Fields(engine::Fields& f) {
  f("MaxLife", MaxLife);
  f("CountToAddLife", CountToAddLife);
  f("InvincibleTime", InvincibleTime);
  f("ScoreOnLevelWin", ScoreOnLevelWin);
}

void RhythmRules::Score::Fields(engine::Fields& f) {
  f("MinValue", MinValue);
  f("MaxValue", MaxValue);
}

}  // namespace minigames::rhythm
