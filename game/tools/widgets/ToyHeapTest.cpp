/*
 * Plays a whole flick on the toy nearest to the camera in a loaded scene, and checks the line
 * while the finger is down and the throw after it is lifted.
 */
#include "game/tools/widgets/ToyHeap.h"

#include "engine/assets/SceneLoader.h"
#include "engine/draw/Camera.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"

namespace tools::widgets {

TEST(ToyHeap, AFlickDrawsItsWayAndThrowsTheToy) {
  TestGame game;
  The<SceneLoader>().Load("widgets/TumblingToys");
  game.Run(3);
  auto heap = The<World>().Find<ToyHeap>();
  // The one that nothing hides.
  Ref<Body> toy;
  for (auto& body : The<World>().FindAll<Body>()) {
    if (!toy || Camera::Main()->DepthOf(body->GetTransform().Position()) <
                    Camera::Main()->DepthOf(toy->GetTransform().Position())) {
      toy = body;
    }
  }
  Vec2 finger = Camera::Main()->WorldToScreen(toy->GetTransform().Position());

  game.Press(finger);
  game.Move(finger + Vec2(0, 100));
  // One point comes from the press and one from the move.
  EXPECT_EQ(heap->Way->Points().size(), 2);
  game.Release();

  EXPECT_GT(toy->Velocity().y, 1);
  // Letting go of the toy takes the line away as well.
  EXPECT_TRUE(heap->Way->Points().empty());
}

}  // namespace tools::widgets
