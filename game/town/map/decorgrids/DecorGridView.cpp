/*
 * Names the fields of a district's grid view and of its surfaces, and picks out the edges of a
 * surface that are active.
 */
#include "game/town/map/decorgrids/DecorGridView.h"

#include "engine/scene/Register.h"

namespace town::map {

COMPONENT(DecorGridSurfaceView)
COMPONENT(DecorGridView)

void DecorGridSurfaceView::Fields(engine::Fields& f) {
  // The bounds are listed flat beside the edges, not as a record of their own.
  f("Layer", Bound.Layer);
  f("MinX", Bound.MinX);
  f("MinY", Bound.MinY);
  f("MaxX", Bound.MaxX);
  f("MaxY", Bound.MaxY);
  f("Bottom", Bottom);
  f("Top", Top);
  f("Left", Left);
  f("Right", Right);
}

std::vector<GridEdge> DecorGridSurfaceView::GetActiveEdges() const {
  std::vector edges{Bottom, Top, Left, Right};
  // The remaining edges keep the order bottom, top, left, right.
  std::erase_if(edges, [](const GridEdge& edge) { return !edge.IsActive; });
  return edges;
}

void DecorGridView::Fields(engine::Fields& f) {
  f("Origin", Origin);
  f("Size", Size);
  f("CellSize", CellSize);
  f("Surfaces", Surfaces);
  f("VisibleObject", VisibleObject);
  f("Tileset", Tileset);
  f("TileLooks", TileLooks);
}

}  // namespace town::map
