/*
 * Presses and moves pointers over a map to check who may drag it and how far it goes. The map can
 * go 250 points each way from its middle, so no move here reaches an edge. The expected places are
 * 8 points short of the finger's way, which goes by before the drag takes hold.
 */
#include "game/ui/zorvik/scroll/ZorvikScrollRect.h"

#include "engine/assets/ObjectReader.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"

namespace ui::zorvik {

namespace {

// A map of 1,000 by 1,000 points in a window that is half as large, which shows its middle.
struct ZorvikScrollRectTest : testing::Test {
  ZorvikScrollRectTest() {
    auto screen = ObjectReader("map.json").ReadOne(ParseJson(R"({
      "RectTransform": {}, "Canvas": {}, "children": [{
        "RectTransform": {"Size": [500, 500]}, "Image": {}, "ui.zorvik.ZorvikScrollRect": {"Content": "Map"},
        "children": [{"name": "Map", "RectTransform": {"Size": [1000, 1000]}}]
      }]
    })"));
    The<World>().ActiveScene().Add(screen);
    Map = screen->GetTransform().Child(0).Owner().GetComponent<ZorvikScrollRect>();
    Game.Frame();
  }

  Vec2 Place() const { return glm::round(Map->Content->AnchoredPosition()); }

  TestGame Game;
  Vec2 Middle{187, 406};
  Ref<ZorvikScrollRect> Map;
};

}  // namespace

TEST_F(ZorvikScrollRectTest, AnyButtonOfTheMouseDragsItButOnlyTheFirstStopsIt) {
  for (int button : {0, Pointer::SecondaryButton, Pointer::MiddleButton}) {
    Map->Content->SetAnchoredPosition({0, 0});
    Map->Velocity = {500, 0};
    Game.Press(Middle, button);
    EXPECT_EQ(Map->Velocity == Vec2(0), button == 0) << button;
    // The other buttons have left the velocity, which would add to the drag.
    Map->StopMovement();
    Map->Content->SetAnchoredPosition({0, 0});
    Game.Move(Middle + Vec2(0, 38), button);
    EXPECT_EQ(Place(), Vec2(0, 30)) << button;
    Game.Release(button);
  }
}

TEST_F(ZorvikScrollRectTest, CanBeTakenFromTheFingersThatDragIt) {
  // Without it the map stays where a drag leaves it, so the places can be compared exactly.
  Map->Inertia = false;
  Game.Press(Middle);
  Game.Move(Middle + Vec2(0, 38));
  Map->SetDragging(false);
  Game.Move(Middle + Vec2(0, 100));
  EXPECT_EQ(Place(), Vec2(0, 30));

  Game.Press(Middle, 1);
  Game.Move(Middle + Vec2(18, 0), 1);
  // The second finger adds 18 - 8 = 10 across to the 30 that the first one left.
  EXPECT_EQ(Place(), Vec2(10, 30));
  Game.Release(1);
  Game.Move(Middle + Vec2(0, 200));
  EXPECT_EQ(Place(), Vec2(10, 30)) << "the first finger still has nothing";
  Game.Release(0);

  // Pressed anew, the first finger drags again, from 10 back to 0.
  Game.Press(Middle);
  Game.Move(Middle - Vec2(18, 0));
  EXPECT_EQ(Place(), Vec2(0, 30));
}

}  // namespace ui::zorvik
