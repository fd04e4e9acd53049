/*
 * Plays presses, moves and releases to a camera 20 above the ground and checks where it goes along
 * x. One test covers the glide and its stop under a new finger, the other the resistance beyond
 * the area and the return to its edge.
 */
#include "game/town/camera/GroundDrag.h"

#include "engine/draw/Camera.h"
#include "engine/input/Input.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"

namespace town::camera {

namespace {

struct GroundDragTest : testing::Test {
  GroundDragTest() {
    Eye->SetTag("MainCamera");
    Eye->GetTransform().SetLocalPosition({0, 20, 0});
    Eye->GetTransform().SetLocalAngles({40, 0, 0});
    Eye->AddComponent<Camera>();
    // A corner and a size, so the camera may rest from -10 to 10 on both axes.
    Drag->Area = {{-10, -10}, {20, 20}};
    The<World>().ActiveScene().Add(Eye);
    Game.Frame();
  }

  Vec3 Place() const { return Eye->GetTransform().Position(); }

  // Pulls the ground to the left in frames of uneven length.
  void Flick() {
    Vec2 finger{300, 400};
    Game.Press(finger);
    for (float seconds : {0.008f, 0.03f, 0.016f, 0.1f, 0.008f, 0.016f}) {
      // The finger keeps to 1500 pixels per second, so only the frame lengths vary: 12 pixels in
      // 0.008 s, 150 in 0.1 s.
      finger.x -= 1500 * seconds;
      The<Input>().Move(0, finger);
      Game.Frame(seconds);
    }
  }

  // Declared first, so it is built before the objects and destroyed after them.
  TestGame Game;
  Ref<SceneObject> Eye = New<SceneObject>("Eye");
  Ref<GroundDrag> Drag = Eye->AddComponent<GroundDrag>();
};

}  // namespace

TEST_F(GroundDragTest, GlidesOnWhenItIsLetGoAndStopsUnderTheNextFinger) {
  Flick();
  float released = Place().x;
  Game.Release();
  Game.Run(0.1f);
  float gliding = Place().x;
  EXPECT_GT(gliding, released + 0.5f);

  Game.Press({100, 300});
  float caught = Place().x;
  Game.Run(0.5f);
  EXPECT_EQ(Place().x, caught);
}

TEST_F(GroundDragTest, GivesWayBeyondTheAreaAndComesBackSoftly) {
  // Puts the right edge at 0, where the camera stands, so that any pull to the left goes beyond
  // it.
  Drag->Area.Size.x = 10;
  Game.Press({370, 400});
  Game.Move({5, 400});
  Game.Release();
  // The second pull starts beyond the edge and must still stay within the slack.
  Game.Press({370, 400});
  Game.Move({5, 400});
  float pulled = Place().x;
  EXPECT_GT(pulled, 1);
  EXPECT_LT(pulled, Drag->Slack);

  Game.Release();
  float before = Place().x;
  for (int i = 0; i < 120; ++i) {
    Game.Frame();
    // Leftover speed may carry the view outwards a little, but not by a jump.
    EXPECT_LE(Place().x, before + 0.5f);
    before = Place().x;
  }
  // Exact, so the spring has to settle on the edge and not just come near it.
  EXPECT_EQ(Place().x, 0);
}

}  // namespace town::camera
