/*
 * Boils the shadow and the lamps of a model down to one small picture. The shadow's area ties each
 * pixel to a place on the ground, and both channels are worked out for that same place, so they
 * line up.
 */
#include "workshop/models/Lightmap.h"

#include "engine/models/ToyLook.h"

namespace workshop {

using namespace engine;

namespace {

float MeanShadow(const Picture& shadow, IntVec2 pixel) {
  constexpr int Count = ShadowsPerLightmapPixel;
  int sum = 0;
  // Goes through the block row by row: with a `Count` of 2, an `i` of 3 is one further in x and in
  // y.
  for (int i = 0; i < Count * Count; ++i) sum += shadow.At(pixel.x * Count + i % Count, pixel.y * Count + i / Count).w;
  return sum / (255.0f * Count * Count);
}

// The light of lamps adds up, less and less.
float LamplightAt(Vec2 place, std::span<const ModelLamp> lamps) {
  Vec3 view = toy_look::ViewAxes()[2];
  float dark = 1;
  for (auto& lamp : lamps) {
    Vec3 seen = lamp.Center - view * (lamp.Center.y / view.y);
    float out = std::min(glm::distance(place, Vec2(seen.x, seen.z)) / lamp.Radius, 1.0f);
    // Each lamp leaves a share of the dark, so two that take half each give 0.75, never more than
    // 1.
    dark *= 1 - (1 - glm::smoothstep(0.0f, 1.0f, out)) * (1 - 0.6f * out) * lamp.Tint.w / 255;
  }
  return 1 - dark;
}

}  // namespace

Picture TakeLightmap(ModelData& model) {
  ModelShadow shadow = std::exchange(model.Shadow, {});
  auto lamps = std::exchange(model.Lamps, {});
  Picture lightmap(shadow.Picture.Size / ShadowsPerLightmapPixel);
  for (int y = 0; y < lightmap.Size.y; ++y) {
    for (int x = 0; x < lightmap.Size.x; ++x) {
      Vec2 place = shadow.Area.Min + shadow.Area.Size * (Vec2(x, y) + 0.5f) / Vec2(lightmap.Size);
      lightmap.At(x, y) = ToBytes(Color{1 - MeanShadow(shadow.Picture, {x, y}), 1 - LamplightAt(place, lamps), 1, 1});
    }
  }
  return lightmap;
}

}  // namespace workshop
