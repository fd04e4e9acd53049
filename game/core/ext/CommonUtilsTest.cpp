/*
 * Checks the point conversions and the searches through a hierarchy on small trees of scene
 * objects. The fixture builds these trees from paths: each object is stored under its full path,
 * and a later path finds its parent there. Parents must therefore be made before their children.
 */
#include "engine/canvas/RectTransform.h"
#include "engine/draw/Mesh.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/core/ext/CommonUtils.h"
#include "game/core/ext/TransformExtensions.h"

namespace core {

namespace {

struct CommonUtilsTest : testing::Test {
  // "a/b" is b below the object "a" that was made before.
  SceneObject& Make(std::string path, Ref<Transform> transform = New<Transform>()) {
    // Without a slash, rfind gives npos, and npos + 1 wraps to 0, so the whole path is the name.
    auto object = New<SceneObject>(path.substr(path.rfind('/') + 1), transform);
    // A path without a slash looks for itself here, is not found on its first use, and so becomes
    // a root in the scene.
    auto parent = Objects.find(path.substr(0, path.rfind('/')));
    if (parent == Objects.end()) {
      The<World>().ActiveScene().Add(object);
    } else {
      object->GetTransform().SetParent(&parent->second->GetTransform(), Transform::Keep::LocalPlace);
    }
    // The map keeps a Ref, so the returned reference stays valid while the fixture lives.
    return *(Objects[path] = object);
  }

  RectTransform& MakeRect(std::string path) { return RectOf(Make(path, New<RectTransform>())); }

  TestGame Game;
  std::map<std::string, Ref<SceneObject>> Objects;
};

}  // namespace

TEST_F(CommonUtilsTest, CentredPointsGoFromRectangleToRectangle) {
  auto& screen = MakeRect("screen");
  screen.SetSize({400, 800});
  auto& panel = MakeRect("screen/panel");
  panel.SetAnchors({0.25, 0});
  panel.SetPivot({0, 0});
  panel.SetSize({100, 50});
  panel.SetAnchoredPosition({10, 20});

  Vec3 centre = CommonUtils::GetCenteredAnchoredPoint(panel, screen);
  // The panel spans 110 to 210 across and 20 to 70 up. Its middle (160, 45) less the screen's
  // middle (200, 400) is (-40, -355).
  EXPECT_EQ(centre, Vec3(-40, -355, 0));
  EXPECT_EQ(CommonUtils::ConvertCenteredToAnchoredPoint(panel, centre, screen), Vec3(panel.AnchoredPosition(), 0));
  EXPECT_EQ(CommonUtils::TransformPointFrom(screen, panel, {0, 0, 0}), centre);
}

TEST_F(CommonUtilsTest, HierarchiesAreSearchedDepthFirst) {
  for (auto path : {"root", "root/a", "root/a/wanted", "root/wanted"}) Make(path);
  auto& root = Objects["root"]->GetTransform();
  auto* found = FindChildInHierarchy(root, "wanted");
  ASSERT_TRUE(found);
  // The "wanted" below "a" is met before the one directly below the root, although it is deeper.
  EXPECT_EQ(CommonUtils::GetObjectHierarchy(found->Owner()), "root.a.wanted");
  // The search leaves out the object it starts from.
  EXPECT_FALSE(FindChildInHierarchy(root, "root"));

  auto filter = Objects["root"]->AddComponent<MeshFilter>();
  Objects["root/a"]->AddComponent<MeshFilter>();
  auto isWanted = [&](MeshFilter& each) { return &each == filter.Get(); };
  // The filter on "a" is nearer but the predicate refuses it, so the walk goes on to the root.
  EXPECT_EQ(CommonUtils::GetComponentInParentCustom<MeshFilter>(*found, isWanted), filter);
  // The root has a filter itself, but only objects above it count.
  EXPECT_FALSE(CommonUtils::GetComponentInParentCustom<MeshFilter>(root));
}

}  // namespace core
