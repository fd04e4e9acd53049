/*
 * Checks the helpers for numbers, curves, rectangles, hierarchies, meshes, copying and frame waits
 * against a running test game. The fixture builds small object trees from slash-separated paths
 * and keeps each object under its full path. A parent has to be made before its children, because
 * a path is resolved against the objects made so far. The expected values are small enough to work
 * out by hand.
 */
#include "engine/canvas/Canvas.h"
#include "engine/draw/Mesh.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/core/legacy/BezierExtensions.h"
#include "game/core/legacy/BoundsUtils.h"
#include "game/core/legacy/CommonUtils.h"
#include "game/core/legacy/MathUtils.h"
#include "game/core/legacy/MeshTools.h"
#include "game/core/legacy/TransformExtensions.h"

namespace core::legacy {

namespace {

struct LegacyUtils : testing::Test {
  // "a/b" is b below the object "a" that was made before.
  SceneObject& Make(std::string path, Ref<Transform> transform = New<Transform>()) {
    // Without a slash, `rfind` gives npos and adding 1 wraps to 0, so the whole path becomes the
    // name. "root/a" gives "a".
    auto object = New<SceneObject>(path.substr(path.rfind('/') + 1), transform);
    // A path without a slash looks itself up here, so making the same top-level name twice puts
    // the second object below the first.
    auto parent = Objects.find(path.substr(0, path.rfind('/')));
    if (parent == Objects.end()) {
      The<World>().ActiveScene().Add(object);
    } else {
      object->GetTransform().SetParent(&parent->second->GetTransform(), Transform::Keep::LocalPlace);
    }
    return *(Objects[path] = object);
  }

  RectTransform& MakeRect(std::string path) { return RectOf(Make(path, New<RectTransform>())); }

  static Ref<Mesh> TriangleMesh() {
    Geometry shape;
    // A right triangle with legs of 4 and 2; the areas and bounds expected further down follow
    // from these corners.
    for (Vec3 corner : {Vec3(0, 0, 0), Vec3(4, 0, 0), Vec3(0, 2, 0)}) shape.Vertices.push_back({.Position = corner});
    shape.AddTriangle(0, 1, 2);
    return New<Mesh>(shape);
  }

  TestGame Game;
  // Declared after the game, so these references are released before the game is destroyed.
  std::map<std::string, Ref<SceneObject>> Objects;
};

}  // namespace

TEST_F(LegacyUtils, ValuesAreMappedFromRangeToRange) {
  using namespace MathUtils;
  // 20 lies two lengths of the source range from its start: 100 + 2 * 100 = 300. The clamped
  // variant stops at 200.
  EXPECT_EQ(RemapUnclamped(20, 0, 10, 100, 200), 300);
  EXPECT_EQ(Remap(20, 0, 10, 100, 200), 200);
  EXPECT_EQ(Remap(5, 0, 10, 100, 0), 100) << "A result below the first end becomes that end";
  EXPECT_EQ(Remap01(15, 10, 20), 0.5f);
  EXPECT_EQ(Remap01(5, 10, 20), 0);
  EXPECT_EQ(Remap11(10, 10, 20), -1);
  EXPECT_EQ(VectorAvg(std::array{Vec3(1, 2, 3), Vec3(3, 4, 5)}), Vec3(2, 3, 4));
}

TEST_F(LegacyUtils, CurvesStayAtTheirEnds) {
  using namespace BezierExtensions;
  Vec3 a(0), b(0, 3, 0), c(3, 3, 0), d(3, 0, 0);
  EXPECT_EQ(GetPoint(a, b, c, d, -1), a);
  EXPECT_EQ(GetPoint(a, b, c, d, 2), d);
  // At one half the weights are 1/8, 3/8, 3/8 and 1/8: x = 9/8 + 3/8 = 1.5 and y = 9/8 + 9/8 =
  // 2.25.
  EXPECT_EQ(GetPoint(a, b, c, d, 0.5f), Vec3(1.5f, 2.25f, 0));
  // At the start the derivative is three times the way from `a` to `b`.
  EXPECT_EQ(GetDerivative(a, b, c, d, 0), Vec3(0, 9, 0));

  EXPECT_EQ(GetAnimationPoint({0, 0}, {1, 1}, 2, true), Vec2(1));
  // Without the clamp the cubic is followed beyond its end: 3 * (1 - 2) * 4 + 8 = -4.
  EXPECT_EQ(GetAnimationPoint({0, 0}, {1, 1}, 2, false), Vec2(-4));
}

TEST_F(LegacyUtils, CentredPointsGoFromRectangleToRectangle) {
  auto& screen = MakeRect("screen");
  screen.SetSize({400, 800});
  auto& panel = MakeRect("screen/panel");
  panel.SetAnchors({0.25, 0});
  panel.SetPivot({0, 0});
  panel.SetSize({100, 50});
  panel.SetAnchoredPosition({10, 20});

  Vec3 centre = CommonUtils::GetCenteredAnchoredPoint(panel, screen);
  // The anchor is 100 from the left, so the pivot is at (110, 20) from the lower left corner. Half
  // the panel's size leads to its middle at (160, 45), and taking off half the screen, (200, 400),
  // leaves (-40, -355).
  EXPECT_EQ(centre, Vec3(-40, -355, 0));
  EXPECT_EQ(CommonUtils::ConvertCenteredToAnchoredPoint(panel, centre, screen), Vec3(panel.AnchoredPosition(), 0));
  // Zero stands for the middle of the panel here, although its pivot is in a corner.
  EXPECT_EQ(CommonUtils::TransformPointFrom(screen, panel, {0, 0, 0}), centre);

  EXPECT_EQ(CommonUtils::ScreenToRectTransformPoint(&screen, {7, 9}), Vec2(7, 9));
  EXPECT_EQ(CommonUtils::ScreenToRectTransformPoint(nullptr, {7, 9}), std::nullopt);
  EXPECT_EQ(CommonUtils::WorldToRectTransformPoint(&screen, {0, 0, 0}), std::nullopt) << "There is no camera";
}

TEST_F(LegacyUtils, HierarchiesAreSearchedDepthFirst) {
  // Two objects are called "wanted". A search level by level would meet the direct child of the
  // root first, so the result tells the two orders apart.
  for (auto path : {"root", "root/a", "root/a/wanted", "root/wanted"}) Make(path);
  auto& root = Objects["root"]->GetTransform();
  auto* found = TransformExtensions::FindChildInHierarchy(root, "wanted");
  ASSERT_TRUE(found);
  EXPECT_EQ(CommonUtils::GetObjectHierarchy(found->Owner()), "root.a.wanted");
  EXPECT_FALSE(TransformExtensions::FindChildInHierarchy(root, "root"));

  auto filter = Objects["root"]->AddComponent<MeshFilter>();
  Objects["root/a"]->AddComponent<MeshFilter>();
  // The filter on "root/a" is nearer to the start but is turned down, so the search has to climb
  // on to the root.
  auto isWanted = [&](MeshFilter& each) { return &each == filter.Get(); };
  EXPECT_EQ(CommonUtils::GetComponentInParentCustom<MeshFilter>(*found, isWanted), filter);
  // The root has a filter of its own, yet nothing is found: the search begins above the given
  // transform.
  EXPECT_FALSE(CommonUtils::GetComponentInParentCustom<MeshFilter>(root));
}

TEST_F(LegacyUtils, BoundsSurroundMeshes) {
  auto& object = Make("object");
  object.GetTransform().SetLocalPosition({1, 0, 0});
  // Without a mesh, these bounds shrink to the object's position, while the others become zero at
  // the world's origin.
  EXPECT_EQ(BoundsUtils::GetMeshBounds(object), (Bounds{{1, 0, 0}, {1, 0, 0}}));
  EXPECT_EQ(BoundsUtils::GetBounds(object), (Bounds{{0, 0, 0}, {0, 0, 0}}));

  auto& child = Make("object/child");
  child.AddComponent<MeshFilter>()->Mesh = TriangleMesh();
  child.AddComponent<MeshRenderer>();
  // The triangle reaches from (0, 0) to (4, 2), and the parent moves it by 1 along x.
  Bounds expected{{1, 0, 0}, {5, 2, 0}};
  EXPECT_EQ(BoundsUtils::GetMeshBounds(object), expected);
  EXPECT_EQ(BoundsUtils::GetBounds(object), expected);

  child.SetActive(false);
  // An inactive child still counts for the mesh bounds but no longer for the other ones.
  EXPECT_EQ(BoundsUtils::GetMeshBounds(object), expected);
  EXPECT_EQ(BoundsUtils::GetBounds(object), (Bounds{{0, 0, 0}, {0, 0, 0}}));
}

TEST_F(LegacyUtils, RandomPointsLieOnTheMesh) {
  auto& object = Make("object");
  object.AddComponent<MeshFilter>()->Mesh = TriangleMesh();
  object.GetTransform().SetLocalPosition({10, 0, 0});
  EXPECT_EQ(MeshTools::GetTriAreas(*TriangleMesh()), std::vector<float>{4});
  for (int i = 0; i < 20; ++i) {
    // Taking off the object's position brings the point back to the triangle's own coordinates.
    Vec3 point = MeshTools::GetRandomPoint(object, 0.1f) - Vec3(10, 0, 0);
    EXPECT_GT(std::min(point.x, point.y), 0);
    // The slanted edge is where x / 4 + y / 2 is 1. The comparisons are strict, so a point on an
    // edge fails too.
    EXPECT_LT(point.x / 4 + point.y / 2, 1);
  }
}

TEST_F(LegacyUtils, BytesAreCutAndCopied) {
  EXPECT_EQ(CommonUtils::SubArray(std::string("abcdef"), 2, 3), "cde");
  // A start right at the end is allowed as long as nothing is taken; below, 2 + 2 goes past the
  // length of 3 and throws.
  EXPECT_EQ(CommonUtils::SubArray(std::vector{1, 2, 3}, 3, 0), std::vector<int>());
  EXPECT_THROW(CommonUtils::SubArray(std::string("abc"), 2, 2), ArgumentError);

  std::string bytes(10000, 'x');
  std::istringstream source(bytes);
  std::ostringstream destination;
  CommonUtils::CopyTo(source, destination);
  EXPECT_EQ(destination.str(), bytes);
}

TEST_F(LegacyUtils, FramesAreWaitedForWhileTheObjectIsActive) {
  auto component = Make("object").AddComponent<MeshFilter>();
  int calls = 0;
  auto count = [&] { ++calls; };
  // Zero frames means that the call happens at once, before any frame has run.
  CommonUtils::WaitForFrames(component, 0, count);
  EXPECT_EQ(calls, 1);

  CommonUtils::WaitForFrames(component, 2, count);
  Game.Frame();
  EXPECT_EQ(calls, 1);
  Game.Frame();
  EXPECT_EQ(calls, 2);

  CommonUtils::WaitForFrames(component, 1, count);
  // One frame would have been enough, but a wait whose object has become inactive ends without its
  // call.
  component->Owner().SetActive(false);
  Game.Frame();
  EXPECT_EQ(calls, 2);
}

}  // namespace core::legacy
