/*
 * Builds the shapes of land blocks and flat patches when their fields are set, and hands the
 * finished shapes to the render queue when they are drawn. A block consists of rings with equally
 * many points, from the top over the rounded rim down to the foot; the top is filled and
 * neighbouring rings are joined, except where the side colour begins. A patch is a single quad
 * made from a rounded rectangle. Because shapes are kept between frames, fields changed by code
 * show only after `OnFieldsSet`.
 */
#include "engine/draw/Ground.h"

#include "engine/draw/RoundedRect.h"
#include "engine/draw/Shading.h"
#include "engine/draw/StandardMaterials.h"
#include "engine/scene/Register.h"
#include "engine/scene/Transform.h"

namespace engine {

COMPONENT(GroundBlock)
COMPONENT(GroundPatch)

namespace {

constexpr int CornerSteps = 8, RimSteps = 4;

// The top lies at height 0 and the rest below it; `size.y` runs along z.
Bounds FlatBounds(Vec2 size, float depth) {
  Bounds bounds;
  bounds.Add(Vec3(-size.x / 2, -depth, -size.y / 2));
  bounds.Add(Vec3(size.x / 2, 0, size.y / 2));
  return bounds;
}

// Builds a block from rings around it, each of which is joined to the one before.
class BlockBuilder {
 public:
  // The radius is at most half the shorter side, or the round corners would overlap: 3 becomes 2
  // on a block of 10 by 4.
  BlockBuilder(Geometry& shape, Vec2 size, float cornerRadius)
      : _shape(shape), _size(size), _cornerRadius(std::min(cornerRadius, std::min(size.x, size.y) / 2)) {}

  // `rise` is how far the surface faces up rather than outwards.
  void AddRing(float inset, float height, float rise, Color color) {
    // The radius shrinks with the inset, which keeps the corners' centres in place. On a block of
    // 10 by 10 with radius 1, insets of 0 and 0.2 both put them 4 from the middle. Once the radius
    // is 0, the corners themselves move inwards.
    float radius = std::max(_cornerRadius - inset, 0.0f);
    Vec2 corner = _size * 0.5f - inset - radius;
    for (int i = 0; i < PointCount; ++i) {
      // Each quarter has both of its ends, so points 8 and 9 share the angle of 90 degrees but
      // belong to different corners. The straight edge runs between them.
      int quarter = i / (CornerSteps + 1);
      float angle = glm::half_pi<float>() * (quarter + float(i % (CornerSteps + 1)) / CornerSteps);
      Vec2 out{std::cos(angle), std::sin(angle)};
      Vec2 center = corner * Vec2(quarter == 0 || quarter == 3 ? 1 : -1, quarter < 2 ? 1 : -1);
      Vec2 place = center + out * radius;
      Vec3 normal = glm::normalize(Vec3(out.x * (1 - rise), rise, out.y * (1 - rise)));
      _shape.Vertices.push_back({.Position = {place.x, height, place.y}, .Tint = Shade(color, normal)});
    }
  }

  // Fills what the last ring encloses.
  void Fill() {
    // A fan from the ring's first point, which works because the ring is convex.
    int first = LastRing();
    for (int i = 1; i + 1 < PointCount; ++i) _shape.AddTriangle(first, first + i, first + i + 1);
  }

  // Joins the last ring to the one before.
  void Join() {
    // Needs two rings at the end of the vertex list. Equal point counts let point i of one belong
    // to point i of the other.
    int lower = LastRing(), upper = lower - PointCount;
    for (int i = 0; i < PointCount; ++i) {
      int next = (i + 1) % PointCount;
      _shape.AddTriangle(upper + i, upper + next, lower + next);
      _shape.AddTriangle(lower + next, lower + i, upper + i);
    }
  }

 private:
  static constexpr int PointCount = 4 * (CornerSteps + 1);

  int LastRing() const { return int(_shape.Vertices.size()) - PointCount; }

  Geometry& _shape;
  Vec2 _size;
  float _cornerRadius;
};

}  // namespace

GroundBlock::GroundBlock() : Renderer(The<StandardMaterials>().Solid) { Build(); }

void GroundBlock::Fields(engine::Fields& f) {
  Renderer::Fields(f);
  f("Size", Size);
  f("CornerRadius", CornerRadius);
  f("Depth", Depth);
  f("Rim", Rim);
  f("Color", Color);
  f("SideColor", SideColor);
}

void GroundBlock::OnFieldsSet() {
  Renderer::OnFieldsSet();
  Build();
}
Bounds GroundBlock::LocalBounds() const { return FlatBounds(Size, Depth); }

void GroundBlock::Build() {
  _shape.Clear();
  BlockBuilder block(_shape, Size, CornerRadius);
  // The order matters, since `Fill` and `Join` find their rings by counting back from the end of
  // the list.
  block.AddRing(Rim, 0, 1, Color);
  block.Fill();
  for (int i = 1; i <= RimSteps; ++i) {
    // A quarter circle from the flat top to the upright side. With a rim of 0.2, step 2 of 4 is at
    // 45 degrees: about 0.059 inwards and as far down. The last step ends at inset 0 and height
    // -0.2.
    float angle = glm::half_pi<float>() * i / RimSteps;
    block.AddRing(Rim * (1 - std::sin(angle)), -Rim * (1 - std::cos(angle)), 1 - float(i) / RimSteps, Color);
    block.Join();
  }
  // Lies where the rim ended but isn't joined to it, so that the two colours meet at a sharp line
  // instead of blending. The underside stays open.
  block.AddRing(0, -Rim, 0, SideColor);
  block.AddRing(0, -Depth, 0, Mix(SideColor, {0, 0, 0, 1}, 0.15f));
  block.Join();
}

void GroundBlock::AddTo(RenderQueue& queue) {
  const Mat4& place = GetTransform().LocalToWorld();
  // The diagonal of the whole block is longer than the way from the middle of its top to its
  // farthest corner, which is only half as far sideways.
  if (!queue.CanShow(place[3], glm::length(Vec3(Size.x, Depth, Size.y)))) return;
  queue.Add(Order(queue), MakeItem(_shape, place));
}

GroundPatch::GroundPatch() : Renderer(The<StandardMaterials>().GroundPaint) { OnFieldsSet(); }

void GroundPatch::Fields(engine::Fields& f) {
  Renderer::Fields(f);
  f("Size", Size);
  f("CornerRadius", CornerRadius);
  f("Blur", Blur);
  f("Color", Color);
}

void GroundPatch::OnFieldsSet() {
  Renderer::OnFieldsSet();
  constexpr float LargestPixel = 0.2f;
  auto corners = RoundedRect{.Area = {Size * -0.5f, Size},
                             .CornerRadius = CornerRadius,
                             .Blur = Blur,
                             .Tint = ToBytes(Color),
                             .PixelSize = LargestPixel}
                     .Corners();
  // Lays the upright rectangle on the ground: its y becomes z. The new position is complete before
  // it replaces the old one, so y is still there to be read.
  for (auto& corner : corners) corner.Position = {corner.Position.x, 0, corner.Position.y};
  _shape.Clear();
  _shape.AddQuad(corners);
}

Bounds GroundPatch::LocalBounds() const { return FlatBounds(Size, 0); }

// Patches cover each other as they come in the scene, however far they are.
void GroundPatch::AddTo(RenderQueue& queue) {
  const Mat4& place = GetTransform().LocalToWorld();
  if (!queue.CanShow(place[3], glm::length(Size) + Blur)) return;
  queue.Add({SortingLayer, SortingOrder, 0}, MakeItem(_shape, place));
}

}  // namespace engine
