/*
 * Plays the practice scene by taps on named objects and checks it from outside: by the motion of
 * an object, by what is heard, and by the level on display. Open marks the help as seen first, so
 * that it doesn't cover the buttons.
 */
#include "engine/assets/SceneLoader.h"
#include "engine/canvas/RectTransform.h"
#include "engine/files/Preferences.h"
#include "engine/scene/World.h"
#include "engine/sound/Sounds.h"
#include "engine/test/Ear.h"
#include "engine/test/TestGame.h"
#include "engine/text/Text.h"

namespace tools::widgets {

namespace {

struct PracticeGameTest : testing::Test {
  void Open() {
    // Whoever opens it for the first time gets the help.
    The<Preferences>().Set("PracticeGameHelp", 1);
    The<SceneLoader>().Load("widgets/PracticeGame");
    Game.Run(1);
  }
  // Without waiting for what follows.
  void Press(std::string_view name) {
    // Finds the middle of the named object on the screen, so the tests hold when the layout moves
    // it.
    auto rect = The<World>().FindNamed(name)->GetComponent<RectTransform>();
    Game.Tap(Vec2(rect->ToWorld(Vec3(rect->GetRect().Center(), 0))));
  }
  void Tap(std::string_view name) {
    Press(name);
    Game.Run(1);
  }
  static std::string Level() { return The<World>().FindNamed("Number")->GetComponent<Text>()->GetText(); }

  TestGame Game;
};

}  // namespace

TEST_F(PracticeGameTest, NothingMovesOrIsHeardWhileThePlayerIsAskedAndThenAllGoesOn) {
  Ear ear(Game);
  Open();
  auto height = [] { return The<World>().FindNamed("Machine")->GetTransform().LocalPosition().y; };
  auto moves = [&] {
    float before = height();
    bool isHeard = ear.Listen(0.5f).Peak() > 0.01f;
    // Sound and motion have to stop and go together, so one answer serves for both.
    EXPECT_EQ(isHeard, height() != before);
    return isHeard;
  };
  EXPECT_TRUE(moves());
  Game.Tap({339, 776});
  Game.Run(1);
  EXPECT_FALSE(moves());
  Tap("Cancel");
  EXPECT_TRUE(moves());

  Game.Tap({339, 776});
  Game.Run(1);
  The<SceneLoader>().Load("widgets/ArcadeGame");
  Game.Run(0.5f);
  EXPECT_EQ(The<Clock>().TimeScale(), 1) << "Whoever leaves in a pause finds the time going";
}

TEST_F(PracticeGameTest, AGameOpenedByItselfBeginsAtTheNamedLevelAndGoesOnForNothing) {
  // Set only while the scene opens, and removed at once so that later tests don't start at this
  // level.
  setenv("TOWN_LEVEL", "7", true);
  Open();
  unsetenv("TOWN_LEVEL");
  EXPECT_EQ(Level(), "7");
  // Not Tap, since that would let a second pass before the sound is checked.
  Press("Win");
  EXPECT_TRUE(The<Sounds>().IsPlaying("event:/MiniGames/Screens/Card"));
  Game.Run(1);
  Tap("Continue");
  EXPECT_EQ(Level(), "8");
  Tap("Lose");
  Tap("Continue");
  // A loss leaves the level as it was, while the win above raised it by one.
  EXPECT_EQ(Level(), "8");
}

}  // namespace tools::widgets
