/*
 * Names the fields by which recipes and banks are read; a recipe's style fields stand beside its
 * own.
 */
#include "workshop/sounds/Recipe.h"

namespace workshop::sounds {

void Recipe::Fields(engine::Fields& f) {
  SoundStyle::Fields(f);
  f("Score", Score);
  f("Layers", Layers);
  f("Length", Length);
}

void BankRecipe::Fields(engine::Fields& f) {
  f("Catalog", Catalog);
  f("Key", Key);
  f("Prefix", Prefix);
  f("Events", Events);
}

}  // namespace workshop::sounds
