/*
 * Taps its way through the menus and watches the active state, the tint, the camera's mask and the
 * input lock. One test walks a fixed path several times, the other touches at random and then
 * looks for the way out. Both have to end in the town with nothing left dimmed.
 */
#include "engine/assets/SceneLoader.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/draw/Camera.h"
#include "engine/random/Random.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/core/graph/StateMachine.h"
#include "game/ui/zorvik/screens/base/InputLock.h"
#include "game/ui/zorvik/screens/base/ZorvikScreen.h"
#include "game/ui/zorvik/screens/snapshot/ZorvikUnderlayImage.h"

namespace tools::widgets {

namespace {

// The page as a player uses it.
struct MenusPageTest : testing::Test {
  // Game is a member, so it exists before this body runs and asks for the SceneLoader.
  MenusPageTest() {
    The<SceneLoader>().Load("widgets/Menus");
    Game.Run(0.5f);
  }

  // Taps the middle of the named object and gives the transition 0.7 seconds to end. A missing
  // button ends only this function, not the test that called it.
  void Tap(std::string_view name) {
    auto button = The<World>().FindNamed(name);
    ASSERT_TRUE(button) << name;
    auto& rect = RectOf(*button);
    Game.Tap(Vec2(rect.ToWorld(Vec3(rect.GetRect().Center(), 0))));
    Game.Run(0.7f);
  }
  static std::string State() { return core::graph::StateMachine::GetActiveNode()->StateId; }
  static float Tint() { return ui::zorvik::ZorvikScreen::Underlay()->Transition()->TransitionValue(); }

  TestGame Game;
};

}  // namespace

TEST_F(MenusPageTest, LeadsThroughAllMenusAndBackAgainAndAgain) {
  // Further rounds would stumble over anything that the first leaves behind.
  for (int round = 0; round < 5; ++round) {
    Tap("Open");
    EXPECT_EQ(State(), "square_idle");
    Tap("ToErrands");
    EXPECT_EQ(State(), "errands_idle");
    EXPECT_FALSE(The<World>().FindNamed("Square")) << "it is on the picture";

    Game.Tap({187, 400});
    Game.Run(0.7f);
    EXPECT_EQ(State(), "story_idle");
    auto page = The<World>().FindNamed("Page")->GetComponent<CanvasGroup>();
    EXPECT_EQ(page->Alpha, 0) << "its content isn't there yet";
    // The story takes two seconds to load: 0.7 have passed so far, and 2.7 are enough.
    Game.Run(2);
    EXPECT_EQ(page->Alpha, 1);

    // A tap here closes the upper sheet, first the story and then the errands.
    Game.Tap({187, 760});
    Game.Run(0.7f);
    EXPECT_EQ(State(), "errands_idle");
    // The errands are still open, so the tint has to stay.
    EXPECT_EQ(Tint(), 1);
    Game.Tap({187, 760});
    Game.Run(0.7f);
    EXPECT_EQ(State(), "square_idle");
    Tap("Leave");
    EXPECT_EQ(State(), "town");
    EXPECT_EQ(Tint(), 0);
    EXPECT_EQ(Camera::Main()->CullingMask, LayerMask::All());
    EXPECT_FALSE(ui::zorvik::InputLock::OfScreens()->IsLocked());
  }
  The<SceneLoader>().Load("Empty");
  EXPECT_THAT(Game.Survivors(), testing::IsEmpty());
}

TEST_F(MenusPageTest, NothingStaysLockedDimmedOrOpenHoweverHastyTheFingersAre) {
  // A fixed seed, so that a failure can be repeated.
  Random luck(5);
  for (int i = 0; i < 500; ++i) {
    Vec2 place(luck.Float(20, 355), luck.Float(20, 730));
    // Zero is a plain tap. Anything else is a vertical drag in four steps, at most 240 from where
    // it began.
    float way = luck.Int(0, 3) == 0 ? luck.Float(-60, 60) : 0;
    Game.Press(place);
    for (int step = 1; way != 0 && step < 5; ++step) Game.Move(place + Vec2(0, way * float(step)));
    Game.Release();
    // With few frames or none, the next touch falls into a transition that is still running.
    for (int frames = luck.Int(0, 25); frames > 0; --frames) Game.Frame();
  }
  // Long enough for a story that is still loading.
  Game.Run(3);
  // The deepest place is the story, three steps from the town by way of the errands and the
  // square, so four tries are enough.
  for (int i = 0; i < 4 && State() != "town"; ++i) {
    EXPECT_FALSE(ui::zorvik::InputLock::OfScreens()->IsLocked()) << State();
    if (State() == "square_idle") {
      Tap("Leave");
    } else {
      Game.Tap({187, 760});
      Game.Run(0.7f);
    }
  }
  EXPECT_EQ(State(), "town");
  EXPECT_EQ(Tint(), 0);
  EXPECT_EQ(Camera::Main()->CullingMask, LayerMask::All());
}

}  // namespace tools::widgets
