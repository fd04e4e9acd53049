/*
 * Tests how points are scattered over a mesh and a rectangle, and how surfaces are chosen, baked
 * and replaced. Shares are measured over many random draws and compared within a tolerance. The
 * fixture hands its `Markers` to each logic it builds, so a test changes that list and refreshes
 * to change the ground.
 */
#include "game/town/population/navigation/NavMeshesLogic.h"

#include <gmock/gmock.h>

#include "engine/draw/Mesh.h"
#include "engine/navigation/Navigation.h"
#include "engine/navigation/test/SketchedGround.h"
#include "engine/test/TestGame.h"
#include "game/town/population/navigation/test/Markers.h"
#include "game/unused/town/RectSurfaceLogic.h"

namespace town::population {
namespace {

using enum NavSurfaceRole;

// Two triangles of the areas 1 and 3, the first at x below 0.
Ref<Mesh> UnevenMesh() {
  Geometry shape;
  // The first two corners form the shared edge, 2 high; the others lie 1 to the left and 3 to the
  // right of it.
  for (Vec3 corner : {Vec3(0, 0, 0), Vec3(0, 2, 0), Vec3(-1, 0, 0), Vec3(3, 0, 0)}) shape.Vertices.push_back({corner});
  shape.AddTriangle(0, 1, 2);
  shape.AddTriangle(0, 1, 3);
  return New<Mesh>(shape);
}

// Of many draws.
float ShareLeftOf(float x, const std::function<Vec3()>& draw) {
  // With 2000 draws a share near 0.5 has a standard deviation of about 0.011, so a tolerance of
  // 0.04 is more than three of them.
  constexpr int Draws = 2000;
  int count = 0;
  for (int i = 0; i < Draws; ++i) count += draw().x < x;
  return float(count) / Draws;
}

struct WalkSurfaces : testing::Test {
  Ref<NavMeshesLogic> Baked(NavMeshesConfig config = {}) {
    auto logic = New<NavMeshesLogic>({config, Game.Blank<NavMeshSurface>(), [this] { return Markers; }});
    logic->Refresh();
    return logic;
  }

  TestGame Game;
  std::vector<Ref<INavSurfaceView>> Markers;
};

TEST_F(WalkSurfaces, AMeshIsScatteredByTheAreaOfItsTrianglesWhereItsObjectIs) {
  auto floor = MakeFloor({10, 1, 0}, {2, 2});
  floor->GetComponent<MeshFilter>()->Mesh = UnevenMesh();
  auto scatter = New<MeshScatter>(floor);
  EXPECT_FLOAT_EQ(scatter->Area(), 4);
  // The shared edge stands at the object's x of 10, and the left triangle has 1 of the area of 4.
  EXPECT_NEAR(ShareLeftOf(10, [&] { return scatter->GetRandomPoint(); }), 0.25f, 0.04f);
  EXPECT_NEAR(scatter->GetRandomPoint().y, 1, 1e-4f);

  floor->DestroyNow();
  EXPECT_EQ(scatter->GetRandomPoint(), Vec3(0));
  EXPECT_THROW(New<MeshScatter>(New<SceneObject>()), NullReference);
}

TEST_F(WalkSurfaces, ARectangleIsScatteredEvenlyWithinTheBoundsOfItsMesh) {
  auto wall = MakeFloor({10, 1, 0}, {1, 1});
  wall->GetComponent<MeshFilter>()->Mesh = UnevenMesh();
  wall->GetOrAddComponent<MeshRenderer>();
  // Half a turn about z takes the mesh's x from -1 to 3 into 7 to 11, and its y from 0 to 2 into
  // -1 to 1. The wider part now lies left of 10, hence 3 of 4.
  wall->GetTransform().SetLocalAngles({0, 0, 180});
  auto view = wall->AddComponent<RectSurfaceView>();
  view->Normal = {0.2f, 0, -1};
  auto rect = New<RectSurfaceLogic>(*view);
  EXPECT_FLOAT_EQ(rect->Area(), 8);
  EXPECT_NEAR(ShareLeftOf(10, [&] { return rect->GetRandomPoint(); }), 0.75f, 0.04f);
  Bounds turned{{6.99f, -1.01f, -0.01f}, {11.01f, 1.01f, 0.01f}};
  for (int i = 0; i < 50; ++i) EXPECT_TRUE(turned.Contains(rect->GetRandomPoint()));

  // Leaning as much to x as to y, this normal picks no side: the area is 0 and the object's own
  // position is drawn.
  view->Normal = {1, 1, 0};
  auto undecided = New<RectSurfaceLogic>(*view);
  EXPECT_EQ(undecided->Area(), 0);
  EXPECT_EQ(undecided->GetRandomPoint(), Vec3(10, 1, 0));
}

TEST_F(WalkSurfaces, TheyAreDrawnAsTheModeSays) {
  auto large = MakeFloor({20, 0, 0}, {1, 1});
  large->GetComponent<MeshFilter>()->Mesh = UnevenMesh();
  Markers = {MarkSurface(MakeFloor({0, 0, 0}, {1, 1}), Walk, 1), MarkSurface(large, Walk, 3),
             MarkSurface(MakeFloor({-20, 0, 0}, {1, 1}), Spawn), MarkSurface(MakeFloor({-40, 0, 0}, {1, 1}), None)};

  using enum NavMeshSampleMode;
  // The large floor has the area 4 and the weight 3. The small one gets 1 of 2, then 1 of 1 + 3,
  // then 1 of 1 + 3 * 4.
  for (auto [mode, share] : {std::pair(Random, 0.5f), {WeightedRandom, 0.25f}, {AreaWeightedRandom, 1 / 13.0f}}) {
    auto logic = Baked({.WalkSampleMode = mode});
    EXPECT_NEAR(ShareLeftOf(10, [&] { return logic->GetRandomWalkPoint(); }), share, 0.04f);
    EXPECT_EQ(ShareLeftOf(-10, [&] { return logic->GetRandomWalkPoint(); }), 0);
    EXPECT_NEAR(logic->GetRandomSpawnPoint().x, -20, 0.5f);
    // The floor with the role `None` can still be crossed.
    EXPECT_TRUE(The<Navigation>().Sample({-40, 0, 0}, 0.1f));
  }
  Baked({.BakeLayerMask = "Pavements"});
  EXPECT_FALSE(The<Navigation>().Sample({-40, 0, 0}, 0.1f));
}

TEST_F(WalkSurfaces, NewcomersMakeDoWithoutSpawnSurfacesAndAFaultyMarkerChangesNothing) {
  auto logic = Baked();
  EXPECT_EQ(logic->GetRandomSpawnPoint(), Vec3(0));

  Markers = {MarkSurface(MakeFloor({20, 0, 0}, {1, 1}), Walk)};
  logic->Refresh();
  EXPECT_NEAR(logic->GetRandomSpawnPoint().x, 20, 0.5f);

  // An object without a `MeshFilter` makes the scatter throw before the old surfaces are replaced,
  // so the floor at 20 is still drawn.
  Markers = {MarkSurface(New<SceneObject>(), Walk)};
  EXPECT_THROW(logic->Refresh(), NullReference);
  EXPECT_NEAR(logic->GetRandomWalkPoint().x, 20, 0.5f);
}

}  // namespace
}  // namespace town::population
