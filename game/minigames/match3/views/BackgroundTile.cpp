/*
 * Works out how a square of the board looks and draws it in four quarters. CornersAt depends on
 * nothing but the coordinate and hasCell, and returns a type, an angle and flips for each quarter;
 * Show puts these on the renderers in the same order.
 */
#include "game/minigames/match3/views/BackgroundTile.h"

#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"

namespace match3 {

COMPONENT(BackgroundTile)

BackgroundTile::Corners BackgroundTile::CornersAt(IntVec2 coord, const std::function<bool(IntVec2)>& hasCell) {
  using enum TypeBackgroundTile;
  // By which neighbours are missing: the one at the side counts 4, the vertical one 2, the diagonal one 1.
  // clang-format off
  static constexpr TileCorner Rims[8][4] = {
      {{InnerRounded, 0},        {InnerRounded, -90},     {InnerRounded, 90},         {InnerRounded, 180}},
      {{InnerRounded, 0},        {InnerRounded, -90},     {InnerRounded, 90},         {InnerRounded, -180}},
      {{InnerStraight, 90},      {InnerStraight, -90},    {InnerStraight, 90},        {InnerStraight, -90}},
      {{OuterRounded, 0},        {OuterRounded, 0, true}, {OuterRounded, -180, true}, {OuterRounded, -180}},
      {{InnerStraight, 0},       {InnerStraight, 0},      {InnerStraight, 180},       {InnerStraight, 180}},
      {{OuterRounded, 90, true}, {OuterRounded, -90},     {OuterRounded, 90},         {OuterRounded, 90, false, true}},
      {{OuterCircle, 0},         {OuterCircle, -90},      {OuterCircle, 90},          {OuterCircle, -180}},
      {}};
  // clang-format on

  Corners corners;
  for (int i = 0; i < 4; ++i) {
    // An even index looks left and an odd one right; the first two look up and the last two down.
    IntVec2 side(i % 2 == 0 ? -1 : 1, 0), vertical(0, i < 2 ? 1 : -1);
    // For the right top quarter with a cell only to the right, this is 0 + 2 + 1 = 3: an outer
    // rounded piece, flipped in X. With all three missing it is 7, the empty row.
    int missing = 4 * !hasCell(coord + side) + 2 * !hasCell(coord + vertical) + !hasCell(coord + side + vertical);
    // A square that has a cell itself is filled in every quarter, whatever surrounds it.
    corners[i] = hasCell(coord) ? TileCorner{Filled} : Rims[missing][i];
  }
  return corners;
}

void BackgroundTile::Fields(engine::Fields& f) {
  f("PieceList", PieceList);
  f("Quarters", Quarters);
}

void BackgroundTile::Show(const Corners& corners) {
  for (size_t i = 0; i < corners.size(); ++i) {
    auto& [type, rotation, flipX, flipY] = corners[i];
    auto& quarter = *Quarters.at(i);
    quarter.Owner().SetActive(type != TypeBackgroundTile::Empty);
    // An empty type has no piece, and the index below would wrap round from zero.
    if (type == TypeBackgroundTile::Empty) continue;
    // The list leaves out the empty type, so Filled, which is 4, takes piece 3.
    quarter.Sprite = PieceList.at(size_t(type) - 1);
    quarter.FlipX = flipX;
    quarter.FlipY = flipY;
    quarter.GetTransform().SetLocalAngles({0, 0, rotation});
  }
}

}  // namespace match3
