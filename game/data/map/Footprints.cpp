/*
 * Binds grid places, decor masks and district areas to their JSON keys. A null mask reads like a
 * missing one, so it stays an empty vector.
 */
#include "game/data/map/Footprints.h"

namespace data {

void Int2::Fields(engine::Fields& f) {
  f("x", X);
  f("y", Y);
}

void ImmovableGrid::Fields(engine::Fields& f) {
  f("sizeX", SizeX);
  f("sizeY", SizeY);
  f("mask", Mask, FieldOption::NullIsMissing);
}

void BoundRect::Fields(engine::Fields& f) {
  f("layer", Layer);
  f("minX", MinX);
  f("minY", MinY);
  f("maxX", MaxX);
  f("maxY", MaxY);
}

void BoundGrid::Fields(engine::Fields& f) {
  f("sizeX", SizeX);
  f("sizeY", SizeY);
  f("bounds", Bounds);
}

}  // namespace data
