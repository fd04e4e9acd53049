/*
 * Builds the line as rows of four vertices, faded at both edges and solid at the two between.
 * OnPopulateMesh adds all rows before anything else, so row i starts at vertex 4 * i, and the caps
 * can share the vertices of the first and last row. Places are reckoned from the middle of the
 * rectangle until AddVertex shifts them by its centre.
 */
#include "game/core/view/RoundedFiller.h"

#include "engine/math/Bezier.h"
#include "engine/scene/Register.h"

namespace core {

COMPONENT(RoundedFiller)

namespace {

Vec2 Turn(Vec2 arm, float angle) {
  return {arm.x * std::cos(angle) - arm.y * std::sin(angle), arm.x * std::sin(angle) + arm.y * std::cos(angle)};
}

}  // namespace

void RoundedFiller::Fields(engine::Fields& f) {
  Graphic::Fields(f);
  f("FillAmount", _fillAmount);
  f("Factor", _factor);
  f("Thickness", _thickness);
  f("Smoothness", _smoothness);
  f("CapStart", _capStart);
  f("CapEnd", _capEnd);
  f("Segments", _segments);
  f("CapSegments", _capSegments);
}

void RoundedFiller::OnPopulateMesh(Geometry& mesh) {
  if (_fillAmount <= 0) return;
  float amount = std::min(_fillAmount, 1.0f), stepsAround = float(4 * std::max(_segments, 2));
  // Rounded up, so that a last, shorter step ends at the amount: 0.76 of 32 steps is 24.32, which
  // makes 25 steps and 26 rows.
  int steps = int(std::ceil(amount * stepsAround));
  for (int i = 0; i <= steps; ++i) AddAcross(mesh, PointAt(std::min(float(i) / stepsAround, amount)));
  for (int i = 0; i < steps; ++i) {
    for (int a = 4 * i; a < 4 * i + 3; ++a) {
      mesh.AddTriangle(a, a + 1, a + 4);
      mesh.AddTriangle(a + 5, a + 4, a + 1);
    }
  }
  if (amount == 1) return;
  if (_capEnd) AddCap(mesh, 4 * steps, 1);
  if (_capStart) AddCap(mesh, 0, -1);
}

Vec2 RoundedFiller::PointAt(float share) const {
  // A share of 1 would begin a fifth quarter; it is the end of the fourth instead.
  int quarter = std::min(int(share * 4), 3);
  float bend = 0.5f + 0.5f * _factor;
  // From the left to the top, and then as many quarters further.
  Vec2 point = BezierAt(Vec2(0, 0.5f), Vec2(0, bend), Vec2(1 - bend, 1), Vec2(0.5f, 1), share * 4 - float(quarter));
  point -= 0.5f;
  // Each pass is a quarter turn clockwise. The first quarter needs one too, as the curve starts on
  // the left and the line at the top.
  for (int i = 0; i <= quarter; ++i) point = {point.y, -point.x};
  return point * RectOf(*this).Size();
}

void RoundedFiller::AddAcross(Geometry& mesh, Vec2 point) const {
  float edge = _thickness * _smoothness;
  AddVertex(mesh, point, false);
  AddVertex(mesh, point * (1 - edge), true);
  AddVertex(mesh, point * (1 - _thickness + edge), true);
  AddVertex(mesh, point * (1 - _thickness), false);
}

void RoundedFiller::AddCap(Geometry& mesh, int first, float direction) const {
  // Takes off the centre that AddVertex added, and will add again.
  auto at = [&](int vertex) { return Vec2(mesh.Vertices[first + vertex].Position) - RectOf(*this).GetRect().Center(); };
  Vec2 middle = (at(1) + at(2)) / 2.0f, solidArm = at(2) - middle, fadedArm = at(3) - middle;
  // Around the middle, from the inner side of the line to the outer one.
  int solid = first + 2, faded = first + 3;
  for (int i = 1; i <= _capSegments; ++i) {
    // The last step returns to the row's own outer vertices, half a turn from the inner ones, so
    // the cap closes without a seam.
    int nextSolid = first + 1, nextFaded = first;
    if (i < _capSegments) {
      float angle = direction * std::numbers::pi_v<float> * float(i) / float(_capSegments);
      nextSolid = AddVertex(mesh, middle + Turn(solidArm, angle), true);
      nextFaded = AddVertex(mesh, middle + Turn(fadedArm, angle), false);
    }
    mesh.AddTriangle(solid, nextSolid, first + 1);
    mesh.AddTriangle(solid, faded, nextSolid);
    mesh.AddTriangle(faded, nextFaded, nextSolid);
    solid = nextSolid;
    faded = nextFaded;
  }
}

int RoundedFiller::AddVertex(Geometry& mesh, Vec2 place, bool isSolid) const {
  Rect area = RectOf(*this).GetRect();
  Vec4 share(place / area.Size + 0.5f, 0, 0);
  mesh.Vertices.push_back({.Position = Vec3(area.Center() + place, 0),
                           .Tint = ToBytes(isSolid ? GetColor() : GetColor().WithAlpha(0)),
                           .Uv0 = share,
                           .Uv1 = share});
  return int(mesh.Vertices.size()) - 1;
}

}  // namespace core
