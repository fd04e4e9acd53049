/*
 * Checks points on a rectangle, cutting and copying of bytes, and waiting for frames, each in a
 * small game or on plain data.
 */
#include "game/unused/core/CommonUtils.h"

#include "engine/draw/Mesh.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"

namespace core {

TEST(CommonUtils, PointsOnTheScreenAreFoundOnARectangle) {
  TestGame game;
  auto screen = New<SceneObject>("screen", New<RectTransform>());
  The<World>().ActiveScene().Add(screen);
  auto& rect = RectOf(*screen);
  rect.SetSize({400, 800});
  // The rectangle's middle is at the screen's origin here, so the point comes back unchanged.
  EXPECT_EQ(CommonUtils::ScreenToRectTransformPoint(&rect, {7, 9}), Vec2(7, 9));
  EXPECT_EQ(CommonUtils::ScreenToRectTransformPoint(nullptr, {7, 9}), std::nullopt);
  EXPECT_EQ(CommonUtils::WorldToRectTransformPoint(&rect, {0, 0, 0}), std::nullopt) << "There is no camera";
}

TEST(CommonUtils, BytesAreCutAndCopied) {
  EXPECT_EQ(CommonUtils::SubArray(std::string("abcdef"), 2, 3), "cde");
  // An index equal to the size is allowed as long as nothing is taken from there.
  EXPECT_EQ(CommonUtils::SubArray(std::vector{1, 2, 3}, 3, 0), std::vector<int>());
  // Only one element is left from index 2 on, so two are refused.
  EXPECT_THROW(CommonUtils::SubArray(std::string("abc"), 2, 2), ArgumentError);

  // Not a multiple of the 4096 bytes that are copied at a time, so the last, partly filled chunk
  // is covered too.
  std::string bytes(10000, 'x');
  std::istringstream source(bytes);
  std::ostringstream destination;
  CommonUtils::CopyTo(source, destination);
  EXPECT_EQ(destination.str(), bytes);
}

TEST(CommonUtils, FramesAreWaitedForWhileTheObjectIsActive) {
  TestGame game;
  auto object = New<SceneObject>("object");
  The<World>().ActiveScene().Add(object);
  auto component = object->AddComponent<MeshFilter>();
  int calls = 0;
  auto count = [&] { ++calls; };
  // The task runs up to its first wait within the call, so with no frames the callback has already
  // come on the next line.
  CommonUtils::WaitForFrames(component, 0, count);
  EXPECT_EQ(calls, 1);

  CommonUtils::WaitForFrames(component, 2, count);
  game.Frame();
  EXPECT_EQ(calls, 1);
  game.Frame();
  EXPECT_EQ(calls, 2);

  // The wait has begun when the object is deactivated, so it is the check after the frame that
  // drops the callback.
  CommonUtils::WaitForFrames(component, 1, count);
  object->SetActive(false);
  game.Frame();
  EXPECT_EQ(calls, 2);
}

}  // namespace core
