/*
 * Makes a smaller slab by moving the corners of the original's mesh in x and z, while heights
 * stay. The latest few results are kept, so asking again for the same original and size costs no
 * new model.
 */
#include "game/minigames/stack/blocks/SlabModels.h"

namespace minigames::stack {

namespace {

constexpr float RoundedEdge = 0.12f;

// At size 0.5, the edge at 0.5 goes to 0.25 and a corner at 0.44 to 0.19, still 0.06 from the
// edge, while 0.19 on the level part shrinks to 0.065. Up to size 0.24 there is no room for both
// edges, and everything is scaled alike.
float Resized(float place, float size) {
  float half = size / 2, from = std::abs(place), flat = 0.5f - RoundedEdge;
  float to = half <= RoundedEdge ? from * size
             : from > flat       ? half - (0.5f - from)
                                 : from / flat * (half - RoundedEdge);
  return std::copysign(to, place);
}

}  // namespace

Ref<Model> SlabModels::Get(const Ref<Model>& original, Vec2 size) {
  constexpr size_t Most = 4;
  if (size == Vec2(1)) return original;
  auto known = std::ranges::find_if(
      _latest, [&](const Latest& latest) { return latest.Original == original && latest.Size == size; });
  if (known != _latest.end()) return known->Resized;

  ModelData data = original->Data();
  for (auto& corner : data.Mesh.Vertices) {
    corner.Position.x = Resized(corner.Position.x, size.x);
    corner.Position.z = Resized(corner.Position.z, size.y);
  }
  auto resized = New<Model>(std::move(data), original->Name());
  if (_latest.size() == Most) _latest.erase(_latest.begin());
  _latest.push_back({original, resized, size});
  return resized;
}

}  // namespace minigames::stack
