#pragma once

#include "engine/data/Fields.h"

namespace match3 {

// What the game needs beside its scenes when the town starts it.
struct Match3Config final : Object {
  std::vector<std::string> SoundBanksKeys;

  void Fields(engine::Fields& f) { f("SoundBanksKeys", SoundBanksKeys); }
};

}  // namespace match3
