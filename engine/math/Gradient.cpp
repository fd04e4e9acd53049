/*
 * Finds the first key past a place and mixes its colour with the one before, holding the end
 * colours outside the keys.
 */
#include "engine/math/Gradient.h"

namespace engine {

Color Gradient::At(float place) const {
  if (Keys.empty()) return {};
  auto after = std::ranges::find_if(Keys, [place](auto& key) { return key.Place > place; });
  if (after == Keys.begin()) return Keys.front().Color;
  if (after == Keys.end()) return Keys.back().Color;
  auto before = after - 1;
  return Mix(before->Color, after->Color, (place - before->Place) / (after->Place - before->Place));
}

}  // namespace engine
