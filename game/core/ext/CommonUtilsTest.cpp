#include "engine/canvas/Canvas.h"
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
    auto object = New<SceneObject>(path.substr(path.rfind('/') + 1), transform);
    auto parent = Objects.find(path.substr(0, path.rfind('/')));
    if (parent == Objects.end()) {
      The<World>().ActiveScene().Add(object);
    } else {
      object->GetTransform().SetParent(&parent->second->GetTransform(), Transform::Keep::LocalPlace);
    }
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
  EXPECT_EQ(centre, Vec3(-40, -355, 0));
  EXPECT_EQ(CommonUtils::ConvertCenteredToAnchoredPoint(panel, centre, screen), Vec3(panel.AnchoredPosition(), 0));
  EXPECT_EQ(CommonUtils::TransformPointFrom(screen, panel, {0, 0, 0}), centre);

  EXPECT_EQ(CommonUtils::ScreenToRectTransformPoint(&screen, {7, 9}), Vec2(7, 9));
  EXPECT_EQ(CommonUtils::ScreenToRectTransformPoint(nullptr, {7, 9}), std::nullopt);
  EXPECT_EQ(CommonUtils::WorldToRectTransformPoint(&screen, {0, 0, 0}), std::nullopt) << "There is no camera";
}

TEST_F(CommonUtilsTest, HierarchiesAreSearchedDepthFirst) {
  for (auto path : {"root", "root/a", "root/a/wanted", "root/wanted"}) Make(path);
  auto& root = Objects["root"]->GetTransform();
  auto* found = FindChildInHierarchy(root, "wanted");
  ASSERT_TRUE(found);
  EXPECT_EQ(CommonUtils::GetObjectHierarchy(found->Owner()), "root.a.wanted");
  EXPECT_FALSE(FindChildInHierarchy(root, "root"));

  auto filter = Objects["root"]->AddComponent<MeshFilter>();
  Objects["root/a"]->AddComponent<MeshFilter>();
  auto isWanted = [&](MeshFilter& each) { return &each == filter.Get(); };
  EXPECT_EQ(CommonUtils::GetComponentInParentCustom<MeshFilter>(*found, isWanted), filter);
  EXPECT_FALSE(CommonUtils::GetComponentInParentCustom<MeshFilter>(root));
}

TEST_F(CommonUtilsTest, BytesAreCutAndCopied) {
  EXPECT_EQ(CommonUtils::SubArray(std::string("abcdef"), 2, 3), "cde");
  EXPECT_EQ(CommonUtils::SubArray(std::vector{1, 2, 3}, 3, 0), std::vector<int>());
  EXPECT_THROW(CommonUtils::SubArray(std::string("abc"), 2, 2), ArgumentError);

  std::string bytes(10000, 'x');
  std::istringstream source(bytes);
  std::ostringstream destination;
  CommonUtils::CopyTo(source, destination);
  EXPECT_EQ(destination.str(), bytes);
}

TEST_F(CommonUtilsTest, FramesAreWaitedForWhileTheObjectIsActive) {
  auto component = Make("object").AddComponent<MeshFilter>();
  int calls = 0;
  auto count = [&] { ++calls; };
  CommonUtils::WaitForFrames(component, 0, count);
  EXPECT_EQ(calls, 1);

  CommonUtils::WaitForFrames(component, 2, count);
  Game.Frame();
  EXPECT_EQ(calls, 1);
  Game.Frame();
  EXPECT_EQ(calls, 2);

  CommonUtils::WaitForFrames(component, 1, count);
  component->Owner().SetActive(false);
  Game.Frame();
  EXPECT_EQ(calls, 2);
}

}  // namespace core
