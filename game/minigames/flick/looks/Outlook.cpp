/*
 * Shows the one of Hours that fits the level and hides the rest.
 */
#include "game/minigames/flick/looks/Outlook.h"

#include "engine/scene/Register.h"

namespace minigames::flick {

COMPONENT(Outlook)

void Outlook::Fields(engine::Fields& f) { f("Hours", Hours); }

void Outlook::Show(int level) {
  constexpr size_t LevelsOfAnHour = 5;
  // Hours must not be empty. With three of them, levels 1 to 5 give 0, level 6 gives 1, and level
  // 16 gives 15 / 5 % 3 = 0 again.
  size_t now = size_t(level - 1) / LevelsOfAnHour % Hours.size();
  for (size_t i = 0; i < Hours.size(); ++i) Hours[i]->SetActive(i == now);
}

}  // namespace minigames::flick
