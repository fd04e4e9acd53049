/*
 * Reads the levels' texts and their tapings from data, and picks the advice for a level. Find and
 * Count both go through All, which asks the assets for the one list of levels.
 */
#include "game/minigames/strap/levels/LevelsList.h"

#include "engine/assets/Assets.h"
#include "engine/scene/Register.h"

namespace minigames::strap {

RECORD(LevelsList)
RECORD(Taping)

namespace {

const LevelsList& All() { return *The<Assets>().Load<LevelsList>("config/minigames/strap/Levels"); }

}  // namespace

void LevelText::Fields(engine::Fields& f) {
  f("Load", Load, FieldOption::Required);
  f("Ice", Ice);
  f("Humps", Humps);
  f("Fitting", Fitting);
  f("Hint", Hint);
}

std::string LevelText::Advice() const {
  if (!Hint.empty()) return Hint;
  // Ice first, as it costs a stroke to find out.
  if (!Ice.empty()) return "{@mg_strap_hint_ice}";
  return Humps.empty() ? "{@mg_strap_hint}" : "{@mg_strap_hint_hump}";
}

void LevelsList::Fields(engine::Fields& f) { f("Levels", Levels); }

// Level 1 is entry 0. Number 0 wraps round to a huge index, so `at` throws for it just as for a
// number past the end.
const LevelText& LevelsList::Find(int number) { return All().Levels.at(size_t(number - 1)); }

int LevelsList::Count() { return int(All().Levels.size()); }

void Taping::Fields(engine::Fields& f) { f("Strips", Strips); }

}  // namespace minigames::strap
