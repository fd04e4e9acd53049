#pragma once

#include "engine/data/Fields.h"

namespace minigames::flick {

// A flick as a finger makes it.
struct Swipe {
  // Which of the level's groceries, in their order there.
  int Food = 0;
  // On the screen, in points.
  Vec2 Way{0, 0};

  void Fields(engine::Fields& f);
};

// How a level can be won. It lies beside the other levels' as `assets/levels/flick/NUMBER.json`, and the bot writes it.
struct Solution final : Object {
  std::vector<Swipe> Swipes;

  void Fields(engine::Fields& f);
};

}  // namespace minigames::flick
