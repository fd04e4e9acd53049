/*
 * Checks which corner shapes a background tile takes from the cells around it, and how the bounds
 * components treat points, edges and each other's corners.
 */
#include <gmock/gmock.h>

#include "engine/math/Vector.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/SceneObject.h"
#include "engine/test/TestGame.h"
#include "game/minigames/match3/stage/BoundsVolumes.h"
#include "game/minigames/match3/views/BackgroundTile.h"

namespace match3 {

namespace {

TEST(Match3Stage, TheRimGoesAroundCornersAndIntoHoles) {
  using enum TypeBackgroundTile;
  auto single = [](IntVec2 coord) { return coord == IntVec2(0); };
  EXPECT_THAT(BackgroundTile::CornersAt({0, 0}, single), testing::Each(TileCorner{Filled}));
  EXPECT_EQ(BackgroundTile::CornersAt({-1, 0}, single)[1], (TileCorner{OuterRounded, 0, true}));
  // This tile touches the cell only diagonally, so just one of its corners has anything to draw.
  EXPECT_THAT(BackgroundTile::CornersAt({-1, 1}, single),
              testing::ElementsAre(TileCorner(), TileCorner(), TileCorner(), TileCorner{OuterCircle, -180}));
  // Turned round, the predicate makes the origin a hole with cells on all sides.
  EXPECT_THAT(BackgroundTile::CornersAt({0, 0}, std::not_fn(single)),
              testing::Each(testing::Field(&TileCorner::Type, InnerRounded)));
}

TEST(Match3Stage, BoundsIncludeTheirEdgeAndGoWithTheirObject) {
  TestGame game;
  auto object = Instantiate(New<SceneObject>());
  auto box = object->AddComponent<BoxBounds>();
  auto flat = object->AddComponent<RectBounds>();
  box->Size = {2, 3, 1};
  flat->Size = {9, 1};
  // The box now spans 8 to 12 in x, -3 to 3 in y and -1 to 1 in z; the rectangle spans 1 to 19 in
  // x and -1 to 1 in y.
  object->GetTransform().SetPosition({10, 0, 0});

  EXPECT_TRUE(box->ContainsPointInBounds({12, 0, 0}));
  EXPECT_FALSE(box->ContainsPointInBounds({12.01f, 0, 0}));
  EXPECT_FALSE(box->ContainsPointInBounds({10, 0, -1.5f}));
  EXPECT_TRUE(flat->ContainsPointInBounds({1, 1, 50}));
  // They cross, but have no corner in each other.
  EXPECT_FALSE(box->ContainsAnyPointInBounds(*flat));
  // The rectangle's corners move to 9 and 11 in x, which is within the box's 8 to 12.
  flat->Size.x = 1;
  EXPECT_TRUE(box->ContainsAnyPointInBounds(*flat));
  // The group isn't a region itself, so the count is that of the two shapes beside it.
  EXPECT_EQ(object->AddComponent<BoundsGroup>()->Bounds().size(), 2u);
}

}  // namespace
}  // namespace match3
