#pragma once

#include "engine/draw/Material.h"
#include "engine/draw/RenderTexture.h"
#include "engine/math/Bounds.h"
#include "engine/scene/Component.h"

namespace engine {

// Has the models around its object throw shadows of their own shapes on whatever is there: stairs, walls, each other.
// Gaps between them get less light, too. Elsewhere, models have the shadow that was baked for level ground.
//
// A small picture keeps how high things reach, as seen along the sun's rays, and every toy looks up whether something
// is above it. So the area should be no larger than what is near; the object may follow a hero.
class SunShadow final : public Component {
 public:
  // Its object lies in the middle of the area, as low as anything on which shadows fall. What is higher than this
  // counts as so high.
  float Radius = 8;
  float Height = 6;
  // How dark shadows are, and gaps.
  float Opacity = 0.42f;
  float GapOpacity = 0.5f;
  // How long shadows are, compared to those of the real sun. Where things stand close together, short ones are clearer.
  float Length = 1;

  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnDisable() override;

  // The one that was enabled last; nothing without any.
  static Ref<SunShadow> Current();

  // For what draws. From the world into the picture, in which the highest thing hides all others.
  Mat4 WorldToMap() const;
  bool Reaches(Vec3 point, float radius) const;
  // Whether shadows can fall on something in this box.
  bool Covers(const Bounds& box) const;
  // Tells the shaders where to look.
  void SetValues(PropertyValues& values) const;
  const Ref<RenderTexture>& Map() const;
  void Soften() const;

 private:
  // The middle moves from pixel to pixel, or the edges of shadows would crawl.
  Vec3 Middle() const;

  // Made when they are first drawn, as their size depends on who draws.
  mutable Ref<RenderTexture> _map, _softMap;
};

}  // namespace engine
