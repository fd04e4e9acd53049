#pragma once

#include "engine/sound/SoundEvent.h"
#include "workshop/sounds/Layer.h"

namespace workshop::sounds {

// How one sound is made, and how the game plays it.
struct Recipe : engine::SoundStyle {
  // The name of a score beside the bank's file.
  std::string Score;
  std::vector<Layer> Layers;
  // After how many seconds a loop without a score begins again.
  float Length = 0;

  void Fields(engine::Fields& f);
};

// The file `bank.json` of a folder below `content/sounds/`.
struct BankRecipe {
  // Where the game finds the bank. One without a catalog is built in.
  std::string Catalog;
  std::string Key;
  // What the paths of all its events begin with.
  std::string Prefix;
  tsl::ordered_map<std::string, Recipe> Events;

  void Fields(engine::Fields& f);
};

}  // namespace workshop::sounds
