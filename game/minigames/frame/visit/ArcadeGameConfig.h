#pragma once

#include "engine/data/Fields.h"

namespace minigames::frame {

// What an arcade game needs beside its scenes when the town starts it.
struct ArcadeGameConfig final : Object {
  void Fields(engine::Fields& f) {
    f("SoundBanks", SoundBanks);
    f("Level", Level);
  }

  // Their keys in the catalog that all minigames share.
  std::vector<std::string> SoundBanks;
  // Has everybody play this one, counted from 0, wherever they stand.
  std::optional<int> Level;
};

}  // namespace minigames::frame
