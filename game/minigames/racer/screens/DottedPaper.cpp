/*
 * Draws a grid of round dots, each a quad whose corner radius is half its size. The grid is laid
 * out from the centre of the rectangle, where one dot always lies.
 */
#include "game/minigames/racer/screens/DottedPaper.h"

#include "engine/draw/RoundedRect.h"
#include "engine/draw/StandardMaterials.h"
#include "engine/scene/Register.h"

namespace minigames::racer {

COMPONENT(DottedPaper)

void DottedPaper::Fields(engine::Fields& f) {
  Graphic::Fields(f);
  f("Gap", Gap);
  f("DotSize", DotSize);
}

Ref<Material> DottedPaper::UsualMaterial() const { return The<StandardMaterials>().Shape; }

void DottedPaper::OnPopulateMesh(Geometry& mesh) {
  Rect area = RectOf(*this).GetRect();
  // Rounds down, so the centres of the outermost dots stay inside: a width of 200 with gaps of 32
  // gives 3 on each side, 7 in a row.
  IntVec2 reach(area.Size / 2.0f / Gap);
  for (int y = -reach.y; y <= reach.y; ++y) {
    for (int x = -reach.x; x <= reach.x; ++x) {
      Vec2 place = area.Center() + Vec2(x, y) * Gap;
      auto corners =
          RoundedRect{
              .Area = {place - DotSize / 2, Vec2(DotSize)}, .CornerRadius = DotSize / 2, .Tint = ToBytes(GetColor())}
              .Corners();
      mesh.AddQuad(corners[0], corners[1], corners[2], corners[3]);
    }
  }
}

}  // namespace minigames::racer
