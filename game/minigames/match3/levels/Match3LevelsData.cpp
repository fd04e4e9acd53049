/*
 * Uses the key `Levels`, like `LevelsListConfig`, so one file fits both.
 */
#include "game/minigames/match3/levels/Match3LevelsData.h"

#include "engine/scene/Register.h"

namespace match3 {

RECORD(Match3LevelsData)

void Match3LevelsData::Fields(engine::Fields& f) { f("Levels", Levels); }

}  // namespace match3
