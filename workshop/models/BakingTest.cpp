/*
 * Bakes small toys from recipe lines and measures what comes out: the area that faces a direction,
 * the number of triangles, the tint near a place or the opacity of the shadow. A square is two
 * triangles, so it counts as 6 indices.
 */
#include "workshop/models/Baking.h"

#include <gmock/gmock.h>

#include "workshop/models/test/ToyOf.h"

namespace workshop {

namespace {

using namespace engine;

float AreaFacing(const ModelData& model, Vec3 direction) {
  float area = 0;
  auto& mesh = model.Mesh;
  for (size_t i = 0; i < mesh.Indices.size(); i += 3) {
    auto corner = [&](int number) { return mesh.Vertices[mesh.Indices[i + number]]; };
    Vec3 across = glm::cross(corner(1).Position - corner(0).Position, corner(2).Position - corner(0).Position);
    Vec3 outwards = Vec3(corner(0).Normal) + Vec3(corner(1).Normal) + Vec3(corner(2).Normal);
    // The cross product is twice the triangle's area. Its sign is taken from the corners' normals,
    // so the winding doesn't matter, and triangles that face away add nothing.
    area += std::max(glm::dot(across, direction) * glm::sign(glm::dot(across, outwards)), 0.0f) / 2;
  }
  return area;
}

TEST(Baking, EveryShapeIsWholeAndOfItsSize) {
  constexpr float Pi = std::numbers::pi_v<float>;
  // What each covers from the front.
  const std::pair<std::string, float> cases[] = {
      {"box 2,3,1 #FFFFFF round=0", 6},
      {"box 2,2,2 #FFFFFF round=1 under=yes", Pi},
      {"cylinder 1,0 2 #FFFFFF round=0", 2},
      {"ball 1,2,1 #FFFFFF", 2 * Pi},
      {"hoop 1 .25 #FFFFFF tilt=90", Pi},
      {"tube .5 #FFFFFF (0,0),(0,2) sides=8", 2.25f},
      {"prism 1 #FFFFFF (0,0),(0,2),(1,2),(1,1),(2,1),(2,0)", 3},
      {"slab 2 #FFFFFF (0,0),(3,0),(0,1) round=0 mirror=yes scale=.5 @1", 3},
      {"panel 2,2 #FFFFFF arch=1", 2 + Pi / 2},
      {"lathe #FF0000,#FFFFFF (1,0),(1,1) stripes=8 span=180", 2},
  };
  for (auto& [line, area] : cases) {
    // As a piece without an axis, the shape is baked for eyes on all sides, so the town's view
    // drops nothing of it.
    ModelData model = Bake(ToyOf("settings shadow=0\npiece \"SeenFromAllSides\"\n  " + line + " step=.6"));
    EXPECT_NEAR(AreaFacing(model, {0, 0, 1}), area, area * 0.04f) << line;
  }
}

TEST(Baking, WhatTheCameraNeverSeesIsDroppedUnlessItMayMove) {
  const std::string house = "settings shadow=0\nbox 2 #FFFFFF round=0 step=1\n",
                    core = "box 1 #FFFFFF round=0 @0,.5 step=1";

  ModelData still = Bake(ToyOf(house + core));
  // The core stands inside the house; had its front been kept, this would be 4 + 1.
  EXPECT_NEAR(AreaFacing(still, {0, 0, 1}), 4, 0.01f);
  EXPECT_NEAR(AreaFacing(still, {0, 0, -1}), 0, 0.01f);
  EXPECT_NEAR(AreaFacing(Bake(ToyOf("settings turns=yes\n" + house)), {0, 0, -1}), 4, 0.01f);
  // The house still loses its back, but as a piece of its own the core is not hidden by the house
  // and keeps its back of 1 by 1.
  EXPECT_NEAR(AreaFacing(Bake(ToyOf(house + "piece \"Core\"\n  " + core)), {0, 0, -1}), 1, 0.01f);
}

TEST(Baking, APlainCopyIsAsRoundAsItMustBeAndNoRounder) {
  auto bake = [](std::string_view line, float slack) {
    std::string lines = fmt::format("settings shadow=0\npiece \"SeenFromAllSides\"\n  {}", line);
    Recipe recipe{"things/toy", Script::Parse("toy.toy", lines).Lines, std::make_shared<Library>()};
    return Bake(BuildToy(recipe, 1, slack));
  };
  constexpr float Slack = 0.01f, Pi = std::numbers::pi_v<float>;
  constexpr std::string_view Small = "ball .05 #FFFFFF detail=3", Large = "ball 1 #FFFFFF detail=3";

  // The slack is a fifth of the small ball's radius, so far fewer triangles will do.
  EXPECT_LT(bake(Small, Slack).Mesh.Indices.size(), bake(Small, 0).Mesh.Indices.size() / 3);
  // It may be flatter both around and from below to above.
  EXPECT_NEAR(AreaFacing(bake(Large, Slack), {0, 0, 1}), Pi, 2 * 2 * Pi * Slack);
}

TEST(Baking, CornersStayOnlyWhereTheLightChanges) {
  const std::string wall = "settings shadow=0 floor=-9\npanel 3,3 #FFFFFF step=.2 occludes=yes\n";
  // The wall is lit evenly, so all its inner corners go and one square remains.
  EXPECT_EQ(Bake(ToyOf(wall)).Mesh.Indices.size(), 6u);

  auto corners = Bake(ToyOf(wall + "box 3,.3,1 #FF0000 @0,2,.5 step=9")).Mesh.Vertices;
  auto tintNear = [&](Vec3 place) {
    // The red box has no blue in its tint, so its corners count as far away and only those of the
    // white wall are compared.
    auto distance = [&](auto& corner) { return corner.Tint.z == 0 ? 99 : glm::distance(corner.Position, place); };
    return std::ranges::min(corners, {}, distance).Tint;
  };
  auto belowTheRoof = tintNear({0, 1.8f, 0});
  EXPECT_LT(belowTheRoof.y, tintNear({1.5f, 0, 0}).y - 30);
  EXPECT_GT(belowTheRoof.x, belowTheRoof.y) << "shade is never grey";
}

TEST(Baking, SquaresThatTouchAtTheirCornersStaySquares) {
  // Panel 0 gives 0 and is white; panel 4, the first of the next row, gives 4 + 1 = 5 and is
  // black. Like colours touch only at corners, so none of the 16 squares may be joined or lose a
  // corner.
  auto board = "settings shadow=0 floor=-9\npanel 1 (i+floor(i/4))%2?#000000:#FFFFFF row=4,1 stack=4,1 step=9";
  EXPECT_EQ(Bake(ToyOf(board)).Mesh.Indices.size(), 16 * 6u);
}

TEST(Baking, TheShadowFallsAwayFromTheSun) {
  ModelShadow shadow = Bake(ToyOf("settings shadow=24\nbox 1,4,1 #FFFFFF step=9")).Shadow;
  auto opacityAt = [&](Vec2 place) {
    // Turns a place, given by the scene's x and z, into its share of the shadow's area and then
    // into one of 24 pixels a side.
    IntVec2 pixel = (place - shadow.Area.Min) / shadow.Area.Size * 24.0f;
    return shadow.Picture.At(pixel.x, pixel.y).w;
  };
  EXPECT_NEAR(opacityAt({1.1f, -2}), 0.35f * 255, 5);
  EXPECT_EQ(opacityAt({-0.6f, -2.6f}), 0);

  // The floor before a plinth is seen where the ground would be that lies further back.
  shadow = Bake(ToyOf("settings shadow=24 floor=-1\nbox 2,1,2 #FFFFFF @0,-1 ground=yes step=9")).Shadow;
  EXPECT_EQ(opacityAt({0, 0}), 0);
  EXPECT_GT(opacityAt({2.0f, 0.3f}), 0.3f * 255);
}

}  // namespace

}  // namespace workshop
