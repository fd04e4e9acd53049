/*
 * Lays out a header, a page and a list on a screen 812 high and compares their vertical spans
 * while the safe area shrinks and grows back. The anchors are set before the components wake up,
 * since SafeArea takes those it finds then as the design.
 */
#include "engine/canvas/SafeArea.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/RectTransform.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"

namespace engine {

TEST(SafeArea, KeepsThingsFromWhatCoversTheScreen) {
  TestGame game;
  auto screen = New<SceneObject>("Screen", New<RectTransform>());
  screen->AddComponent<Canvas>();
  auto add = [&](Vec2 anchorMin, Vec2 anchorMax, Vec2 offsetMin, Vec2 offsetMax) {
    auto object = New<SceneObject>("Row", New<RectTransform>());
    auto& rect = RectOf(*object);
    rect.SetParent(&screen->GetTransform(), Transform::Keep::LocalPlace);
    rect.SetAnchors(anchorMin, anchorMax);
    rect.SetOffsets(offsetMin, offsetMax);
    return object->AddComponent<SafeArea>();
  };
  auto header = add({0, 1}, {1, 1}, {16, -60}, {-16, -12});
  auto page = add({0, 0}, {1, 1}, {0, 0}, {0, -72});
  auto list = add({0, 0}, {1, 1}, {0, 0}, {0, -72});
  list->Bottom = false;
  The<World>().ActiveScene().Add(screen);
  // From the lower to the upper end, in pixels.
  auto span = [](const Component& part) {
    auto corners = RectOf(part).WorldCorners();
    return fmt::format("{:.0f}..{:.0f}", corners[0].y, corners[2].y);
  };

  game.Frame();
  EXPECT_EQ(span(*header), "752..800");
  EXPECT_EQ(span(*page), "0..740");

  The<Screen>().SetSafeArea({{0, 34 / 812.0f}, {1, (812 - 34 - 50) / 812.0f}});
  game.Frame();
  // The area ends 50 below the top, at 762: 762 - 60 = 702 and 762 - 12 = 750.
  EXPECT_EQ(span(*header), "702..750");
  EXPECT_EQ(span(*page), "34..690");
  // Without Bottom the area reaches down to 0, with the same upper end.
  EXPECT_EQ(span(*list), "0..690");

  The<Screen>().SetSafeArea({{0, 0}, {1, 1}});
  game.Frame();
  // The anchors are worked out from the remembered design, so shrinking leaves no trace.
  EXPECT_EQ(span(*header), "752..800");
}

}  // namespace engine
