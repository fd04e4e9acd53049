/*
 * Translates between places on the board, told in cells, and points in the world, and puts the
 * selection frame around a cell. Both directions go through the transform of Cells, so the board
 * can be moved or tilted in the scene without a change here.
 */
#include "game/minigames/merge/display/GridDisplayView.h"

namespace minigames::merge {

COMPONENT(GridDisplayView)

void GridDisplayView::Fields(engine::Fields& f) {
  f("Size", Size);
  f("Cells", Cells);
  f("TouchHeight", TouchHeight);
  f("Items", Items);
  f("ItemTemplate", ItemTemplate);
  f("HiddenModels", HiddenModels);
  f("SelectionFrame", SelectionFrame);
  f("HintLine", HintLine);
  f("InventoryMouth", InventoryMouth);
  f("CombineFx", CombineFx);
  f("StateChangeFx", StateChangeFx);
}

Vec3 GridDisplayView::PlaceToWorldPos(Vec2 place) const { return Cells->ToWorld(Vec3(place, 0)); }

Vec2 GridDisplayView::RayToPlace(Ray ray) const {
  constexpr Vec2 Nowhere(-1000);
  // Lowering the ray has the same effect as raising the board to the height of the items' middles.
  ray.Origin.y -= TouchHeight;
  // A ray that misses the plane gives a place far from any cell, so callers needn't handle a
  // missing value.
  return MeetPlane(ray, Cells->LocalToWorld()).value_or(Nowhere);
}

void GridDisplayView::SelectCell(IntVec2 cell) {
  // The z axis of Cells points down into the board, so a negative value lifts the frame off it.
  constexpr float AboveBoard = -0.03f;
  SelectionFrame->SetPosition(Cells->ToWorld(Vec3(Vec2(cell) + 0.5f, AboveBoard)));
  SelectionFrame->Owner().SetActive(true);
}

}  // namespace minigames::merge
