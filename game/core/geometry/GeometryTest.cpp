/*
 * Checks range mapping, cubic curves, mesh bounds and random mesh points against values worked out
 * by hand. The first two need no scene; the others run on `MeshGeometry`, which holds a `TestGame`
 * and puts its objects into the active scene. Their mesh is one right triangle with sides of 4 and
 * 2, so its box and area are easy to tell.
 */
#include "engine/draw/Mesh.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/core/geometry/BezierExtensions.h"
#include "game/core/geometry/BoundsUtils.h"
#include "game/core/geometry/MeshTools.h"
#include "game/unused/core/MathUtils.h"

namespace core {

namespace {

struct MeshGeometry : testing::Test {
  // The local `Ref` ends with the call, so the returned reference relies on the scene to keep the
  // object.
  SceneObject& Make(Transform* parent = nullptr) {
    auto object = New<SceneObject>("object");
    The<World>().ActiveScene().Add(object);
    if (parent) object->GetTransform().SetParent(parent, Transform::Keep::LocalPlace);
    return *object;
  }

  static Ref<Mesh> TriangleMesh() {
    Geometry shape;
    for (Vec3 corner : {Vec3(0, 0, 0), Vec3(4, 0, 0), Vec3(0, 2, 0)}) shape.Vertices.push_back({.Position = corner});
    shape.AddTriangle(0, 1, 2);
    return New<Mesh>(shape);
  }

  TestGame Game;
};

}  // namespace

TEST(MathUtils, ValuesAreMappedFromRangeToRange) {
  using namespace MathUtils;
  // 20 lies twice as far from 0 as 10 does, hence 100 + 2 * 100.
  EXPECT_EQ(RemapUnclamped(20, 0, 10, 100, 200), 300);
  EXPECT_EQ(MathUtils::Remap(20, 0, 10, 100, 200), 200);
  EXPECT_EQ(MathUtils::Remap(5, 0, 10, 100, 0), 100) << "A result below the first end becomes that end";
  EXPECT_EQ(Remap01(15, 10, 20), 0.5f);
  EXPECT_EQ(Remap01(5, 10, 20), 0);
  EXPECT_EQ(Remap11(10, 10, 20), -1);
  EXPECT_EQ(VectorAvg(std::array{Vec3(1, 2, 3), Vec3(3, 4, 5)}), Vec3(2, 3, 4));
}

TEST(BezierExtensions, CurvesStayAtTheirEnds) {
  using namespace BezierExtensions;
  Vec3 a(0), b(0, 3, 0), c(3, 3, 0), d(3, 0, 0);
  EXPECT_EQ(GetPoint(a, b, c, d, -1), a);
  EXPECT_EQ(GetPoint(a, b, c, d, 2), d);
  // Halfway, the middle points weigh 3/8 each and the ends 1/8: x is 9/8 + 3/8, y is 9/8 + 9/8.
  EXPECT_EQ(GetPoint(a, b, c, d, 0.5f), Vec3(1.5f, 2.25f, 0));
  EXPECT_EQ(GetDerivative(a, b, c, d, 0), Vec3(0, 9, 0));

  EXPECT_EQ(GetAnimationPoint({0, 0}, {1, 1}, 2, true), Vec2(1));
  // With `t` at 2, `s` is -1, and each axis gives 3 * -1 * 4 + 8 = -4.
  EXPECT_EQ(GetAnimationPoint({0, 0}, {1, 1}, 2, false), Vec2(-4));
}

TEST_F(MeshGeometry, BoundsSurroundMeshes) {
  auto& object = Make();
  object.GetTransform().SetLocalPosition({1, 0, 0});
  EXPECT_EQ(BoundsUtils::GetMeshBounds(object), (Bounds{{1, 0, 0}, {1, 0, 0}}));
  EXPECT_EQ(BoundsUtils::GetBounds(object), (Bounds{{0, 0, 0}, {0, 0, 0}}));

  auto& child = Make(&object.GetTransform());
  child.AddComponent<MeshFilter>()->Mesh = TriangleMesh();
  child.AddComponent<MeshRenderer>();
  // The parent's offset of 1 shifts the triangle's 0 to 4 along x to 1 to 5.
  Bounds expected{{1, 0, 0}, {5, 2, 0}};
  EXPECT_EQ(BoundsUtils::GetMeshBounds(object), expected);
  EXPECT_EQ(BoundsUtils::GetBounds(object), expected);

  child.SetActive(false);
  // Mesh bounds don't ask whether an object is active; `GetBounds` skips the child and falls back
  // to the origin.
  EXPECT_EQ(BoundsUtils::GetMeshBounds(object), expected);
  EXPECT_EQ(BoundsUtils::GetBounds(object), (Bounds{{0, 0, 0}, {0, 0, 0}}));
}

TEST_F(MeshGeometry, RandomPointsLieOnTheMesh) {
  auto& object = Make();
  object.AddComponent<MeshFilter>()->Mesh = TriangleMesh();
  object.GetTransform().SetLocalPosition({10, 0, 0});
  EXPECT_EQ(MeshTools::GetTriAreas(*TriangleMesh()), std::vector<float>{4});
  for (int i = 0; i < 20; ++i) {
    Vec3 point = MeshTools::GetRandomPoint(object, 0.1f) - Vec3(10, 0, 0);
    EXPECT_GT(std::min(point.x, point.y), 0);
    // Divided by the sides, x and y are the shares of two corners. A sum below 1 leaves something
    // for the third, so the point is off the long side.
    EXPECT_LT(point.x / 4 + point.y / 2, 1);
  }
}

}  // namespace core
