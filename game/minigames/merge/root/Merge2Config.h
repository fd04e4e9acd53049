#pragma once

#include "engine/data/Fields.h"

namespace minigames::merge {

// What the town must load for the merge-two game.
struct Merge2Config final : Object {
  void Fields(engine::Fields& f) { f("SoundBanksKeys", SoundBanksKeys); }

  std::vector<std::string> SoundBanksKeys;
};

}  // namespace minigames::merge
