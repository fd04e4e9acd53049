/*
 * Builds the mesh of a strip from its TapeShape: striped stretches, teeth at both ends and grips
 * if wanted. HeightAt and WidthAt give the outline at each place along x, and the other parts
 * follow them. Everything faces -z, so heights are negated when they become depths.
 */
#include "game/minigames/strap/rope/TapeModel.h"

#include "engine/models/MeshSculptor.h"

namespace minigames::strap {

namespace {

// The edges of its stripes across it, in shares of its width; every second one is light.
constexpr std::array StripeEdges{-0.5f, -0.34f, -0.21f, 0.21f, 0.34f, 0.5f};

// How far from its end a grip is.
constexpr float GripInset = 0.11f;

// It keeps a reference to the shape, so it must not outlive it; ModelOf uses it up within one
// expression.
class TapeSculptor : MeshSculptor {
 public:
  explicit TapeSculptor(const TapeShape& shape)
      : _shape(shape), _paint(ToTint(shape.Paint)), _light(ToTint(Mix(shape.Paint, Color(), 0.6f))) {}

  Ref<Model> Sculpt() {
    // A length of 2 torn by 0.25 leaves 0.75 at each end, so the gap goes from 0.75 to 1.25. Whole
    // tape is a single stretch.
    float half = _shape.Length / 2, left = (1 - _shape.Torn) * half;
    AddStretch(0, _shape.Torn > 0 ? left : _shape.Length);
    if (_shape.Torn > 0) AddStretch(_shape.Length - left, _shape.Length);
    AddTeeth(0, -1);
    AddTeeth(_shape.Length, 1);
    if (_shape.HasGrips) {
      AddGrip(GripInset);
      AddGrip(_shape.Length - GripInset);
    }
    return New<Model>(Finish(), "Tape");
  }

 private:
  // How far it stands out there.
  float HeightAt(float x) const {
    constexpr float Quarter = std::numbers::pi_v<float> / 2, Curl = 0.4f;
    float share = std::clamp(x / std::max(_shape.Length, 1e-3f), 0.0f, 1.0f);
    // Away from the very ends, so that neither side of the rise divides by zero.
    float peak = std::clamp(_shape.StrainedAt, 0.1f, 0.9f);
    float rise = share < peak ? share / peak : (1 - share) / (1 - peak);
    float curl = 1 - std::abs(2 * share - 1);
    // Both parts are 0 at the ends, so the tape stays on the frame there. The bulge is full at the
    // strained place, and the curl grows towards the tear. Strained in the middle, a quarter along
    // has a rise of 0.5 and about 0.71 of the bulge.
    return _shape.Bulge * std::sin(Quarter * rise) + _shape.Torn * Curl * curl * curl;
  }

  // What is stretched gets narrower.
  float WidthAt(float x) const {
    constexpr float Narrowing = 2.4f, Least = 0.5f;
    float stretched = _shape.Torn > 0 ? 0 : std::max(HeightAt(x), 0.0f);
    // A height of 0.1 leaves 76 percent of the width; from about 0.21 on, it stays at half.
    return TapeShape::Width * std::max(1 - stretched * Narrowing, Least);
  }

  void AddStretch(float from, float to) {
    constexpr int Pieces = 16;
    constexpr float Step = 0.01f;
    // Neighbouring stripes don't share vertices, as each has its own colour and the edge between
    // them is to be sharp.
    for (size_t stripe = 0; stripe + 1 < StripeEdges.size(); ++stripe) {
      for (int i = 0; i <= Pieces; ++i) {
        float x = glm::mix(from, to, float(i) / Pieces);
        // The slope is taken from a little before and behind, so that light follows the bulge.
        float slope = (HeightAt(x + Step) - HeightAt(x - Step)) / (2 * Step);
        Vec3 normal = glm::normalize(Vec3(-slope, 0, -1));
        uint32_t first = Count();
        for (size_t side : {stripe, stripe + 1}) {
          Add({x, StripeEdges[side] * WidthAt(x), -HeightAt(x)}, normal, stripe % 2 ? _light : _paint);
        }
        // Each step adds two vertices, so first - 2 and first - 1 are the pair of the step before.
        // The first step has none.
        if (i > 0) AddQuad(first - 2, first - 1, first + 1, first);
      }
    }
  }

  // As a dispenser cuts it off.
  void AddTeeth(float x, float side) {
    constexpr int Teeth = 4;
    constexpr float Reach = 0.05f, Size = TapeShape::Width / Teeth;
    for (int i = 0; i < Teeth; ++i) {
      float low = -TapeShape::Width / 2 + float(i) * Size;
      uint32_t first = Count();
      for (Vec2 corner : {Vec2(x, low), Vec2(x + side * Reach, low + Size / 2), Vec2(x, low + Size)})
        Add(Vec3(corner, 0), {0, 0, -1}, _paint);
      AddTriangle(first, first + 1, first + 2);
    }
  }

  void AddGrip(float x) {
    constexpr int Corners = 20;
    constexpr float Radius = 0.08f, Above = 0.008f;
    uint32_t middle = Count();
    // A little in front of the tape, or the two would flicker through each other.
    float depth = -HeightAt(x) - Above;
    Add({x, 0, depth}, {0, 0, -1}, ToTint(Color()));
    for (int i = 0; i < Corners; ++i) {
      float angle = 2 * std::numbers::pi_v<float> * float(i) / Corners;
      Add({x + Radius * std::cos(angle), Radius * std::sin(angle), depth}, {0, 0, -1}, ToTint(Color()));
    }
    // The remainder closes the circle: after corner 20 comes corner 1 again.
    for (uint32_t i = 1; i <= Corners; ++i) AddTriangle(middle, middle + i % Corners + 1, middle + i);
  }

  const TapeShape& _shape;
  glm::u8vec3 _paint, _light;
};

}  // namespace

Ref<Model> ModelOf(const TapeShape& shape) { return TapeSculptor(shape).Sculpt(); }

}  // namespace minigames::strap
