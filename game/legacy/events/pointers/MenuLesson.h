#pragma once

#include "game/legacy/menus/MSElementType.h"

namespace legacy {

struct MenuLesson {
  MSElementType Element;
  // Of the `PointersScreen`.
  std::string Pointer;
  // Where the element leads.
  std::string StateId;
};

// Points at an element of the main menu, and lets the player do nothing but tap it. Calls back when they have, on their
// way to what is behind it, and at once when there is no such element.
void PointAtMenu(const MenuLesson& lesson, std::function<void()> followed);

}  // namespace legacy
