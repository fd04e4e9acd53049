/*
 * Plays the flick game in its real scene by touch. The fixture opens a level, turns a grocery's
 * place in the world into a point on the screen and swipes from there; the tests then look at the
 * grocery's body, the end screens and the hint. Open has to come first in a test, since the other
 * helpers search the loaded world.
 */
#include "engine/assets/SceneLoader.h"
#include "engine/draw/Camera.h"
#include "engine/files/Preferences.h"
#include "engine/frame/Clock.h"
#include "engine/physics/Physics.h"
#include "engine/scene/World.h"
#include "game/core/localization/Localization.h"
#include "game/core/localization/Localize.h"
#include "game/minigames/flick/bot/Swipe.h"
#include "game/minigames/flick/levels/LevelDescription.h"
#include "game/minigames/flick/looks/Demonstration.h"
#include "game/minigames/flick/looks/Stubborn.h"
#include "game/minigames/flick/test/FlickFixture.h"
#include "game/minigames/frame/visit/LevelEnding.h"

namespace minigames::flick {

namespace {

// The whole game, played with a finger.
struct FlickGame : testing::Test {
  void Open(int level) {
    // The variable is there only while the scene loads and runs its first second; taken away
    // again, it can't choose the level for a later test in the same process.
    setenv("TOWN_LEVEL", std::to_string(level).c_str(), 1);
    Localization::Init();
    // GameEntity gives the shell this key as its HelpKey, so it has to be set before the scene
    // loads.
    The<Preferences>().Set("BagGameOnboardings", 1);
    The<SceneLoader>().Load("Minigames/QPantrix/Scenes/InitialScene");
    Game.Run(1);
    unsetenv("TOWN_LEVEL");
  }
  // Looked up anew at each call, as the next level brings groceries of its own.
  static Ref<FoodItem> Food() { return The<World>().Find<FoodItem>(); }
  // The finger goes the full way wherever it starts; `beside` only shifts the start away from the
  // grocery.
  void Swipe(Vec2 way, Vec2 beside = {0, 0}) {
    Vec2 finger = Vec2(Camera::Main()->WorldToScreen(Food()->GetTransform().Position())) + beside;
    Game.Press(finger);
    Game.Move(finger + way);
    Game.Release();
  }
  static bool IsShown(const Ref<frame::EndScreen>& screen) { return screen->Elements->IsActiveInScene(); }

  // Words alone are not enough: a plate at half its width or less counts as hidden, whatever its
  // text.
  static bool Says(std::string_view key) {
    auto hint = The<World>().Find<frame::HintWidgetView>();
    return hint->Words->GetText() == Localize(fmt::format("{{@mg_flick_{}}}", key)).ToString() &&
           hint->Plate->LocalScale().x > 0.5f;
  }

  TestGame Game;
};

}  // namespace

TEST_F(FlickGame, AFlickToTheRightWinsTheFirstLevelAndLeadsToTheNext) {
  Open(1);
  // Only the first stored swipe is made, so the solution of level 1 has to win with that one.
  Swipe(The<Assets>().Load<Solution>("levels/flick/1")->Swipes[0].Way);
  EXPECT_LT(Food()->Physics()->GetBody()->Velocity().x, -5) << "The camera looks at it from behind";
  Game.Run(3);
  auto won = The<World>().Find<frame::LevelEndingView>()->WinScreen;
  EXPECT_TRUE(IsShown(won));
  // "Next level".
  Game.Tap({150, 297});
  Game.Run(1);
  EXPECT_FALSE(IsShown(won));
  EXPECT_EQ(The<World>().Find<LevelDescription>()->Owner().Name(), "Level 2");
}

TEST_F(FlickGame, OnlyAWayThatIsLongEnoughIsASwipeAndTheLastOneLosesTheLevel) {
  Open(1);
  auto ending = The<World>().Find<frame::LevelEndingView>();
  int swipes = The<World>().Find<LevelDescription>()->SwipeForLevel;
  // This runs once more than the level has swipes. If a way of 74 counted as one, none would be
  // left for the loop below.
  for (int i = 0; i <= swipes; ++i) Swipe({0, 74});
  EXPECT_FALSE(Food()->Physics()->InMotion());
  for (int i = 0; i < swipes; ++i) {
    EXPECT_FALSE(IsShown(ending->FailScreen));
    Swipe({0, 80});
    EXPECT_TRUE(Food()->Physics()->InMotion());
    Game.Run(1);
  }
  Swipe({150, 290});
  EXPECT_FALSE(Food()->Physics()->InMotion()) << "There are none left";
  Game.Run(3);
  EXPECT_TRUE(IsShown(ending->FailScreen));
}

TEST_F(FlickGame, OnlyWhatTheFingerTouchesFlies) {
  Open(1);
  // A way of 80 is long enough in the test above, so only the start, 50 points beside the grocery,
  // can keep it from flying.
  Swipe({0, 80}, {50, 0});
  EXPECT_FALSE(Food()->Physics()->InMotion());
  // Popcorn reaches far through the air, which is in nobody's way.
  auto popcorn = The<Assets>().Load<SceneObject>("flick/pieces/Popcorn");
  Instantiate(popcorn, Food()->GetTransform().Position() + Vec3(2, -0.8f, 0), Quat(1, 0, 0, 0));
  Swipe({0, 80});
  EXPECT_TRUE(Food()->Physics()->InMotion());
}

TEST_F(FlickGame, AHandShowsHowToFlickUntilThePlayerHasDoneSo) {
  Open(1);
  auto isShown = [this](float seconds) {
    bool isShown = false;
    auto hand = The<World>().Find<Demonstration>()->Hand;
    // Looks every tenth of a second and remembers a single sighting, so a hand that comes and goes
    // still counts as shown.
    for (float i = 0; i < seconds; i += 0.1f, Game.Run(0.1f)) isShown |= hand->Owner().IsActiveInScene();
    return isShown;
  };
  EXPECT_TRUE(isShown(2));
  Swipe({0, 60});
  EXPECT_TRUE(isShown(2)) << "That was too short";
  Swipe({0, 80});
  EXPECT_FALSE(isShown(3));
}

TEST_F(FlickGame, TellsWhatIsNewWhatIsShortAndWhyItIsLost) {
  // Its cactus is one that the player hasn't met, and two groceries lie there.
  Open(7);
  EXPECT_TRUE(Says("cactus"));
  Swipe({0, 80});
  Game.Run(1);
  EXPECT_FALSE(Says("cactus"));
  int swipes = The<World>().Find<LevelDescription>()->SwipeForLevel;
  // One swipe is made already, and this stops with one left: of five swipes, three are made here,
  // which leaves the fifth for two groceries.
  for (int i = 1; i < swipes - 1; ++i, Game.Run(1)) Swipe({0, 80});
  EXPECT_TRUE(Says("two_at_once"));
  Swipe({0, 200});
  Game.Run(0.3f);
  EXPECT_FALSE(Says("none_left")) << "It may still get there";

  auto lost = The<World>().Find<frame::LevelEndingView>()->FailScreen;
  Food()->FallApart();
  Game.Run(1);
  EXPECT_TRUE(Says("trapped"));
  // GameEntity holds the card back until a hint has had 1.4 seconds, so it is not up after one
  // second but is after two.
  EXPECT_FALSE(IsShown(lost));
  Game.Run(1);
  EXPECT_TRUE(IsShown(lost));
}

TEST_F(FlickGame, TellsThatNoFlickIsLeftBeforeTheCardThoughSomethingRollsOn) {
  Open(1);
  for (int i = 0; i < The<World>().Find<LevelDescription>()->SwipeForLevel; ++i) Swipe({0, 80});
  auto lost = The<World>().Find<frame::LevelEndingView>()->FailScreen;
  float seconds = 0;
  // Counts only the tenths of a second in which the hint is seen, so the result is how long it
  // could be read before the card came.
  for (; !IsShown(lost) && seconds < 10; seconds += Says("none_left") ? 0.1f : 0) {
    // Set before each step, so that the grocery never comes to rest and the level has to end in
    // spite of it.
    Food()->Physics()->GetBody()->SetVelocity({0.2f, 0, 0});
    Game.Run(0.1f);
  }
  EXPECT_GT(seconds, 1);
}

TEST_F(FlickGame, WhatDoesNotFlyAnswersTheFingerAllTheSame) {
  Open(8);
  // True only if the look has changed shortly after the touch and is back exactly where it was a
  // second later. The finger doesn't move in between, so this is no swipe.
  auto tapAndWatch = [this](const Ref<Transform>& look, auto read) {
    auto still = read(*look);
    Game.Press(Vec2(Camera::Main()->WorldToScreen(look->Position())));
    Game.Release();
    Game.Run(0.05f);
    bool hasMoved = read(*look) != still;
    Game.Run(1);
    return hasMoved && read(*look) == still;
  };
  EXPECT_TRUE(tapAndWatch(Food()->Look, [](Transform& look) { return look.LocalScale(); }));
  EXPECT_TRUE(tapAndWatch(&The<World>().Find<Stubborn>()->GetTransform(),
                          [](Transform& look) { return look.LocalRotation(); }));
  EXPECT_FALSE(Food()->Physics()->InMotion());
}

TEST_F(FlickGame, WhatIsHeldInTheMouthOfTheBagStaysInSight) {
  Open(1);
  // Makes four seconds of being drawn in, 200 times 0.02, without running a frame. The size has to
  // level off instead of shrinking to nothing.
  for (int i = 0; i < 200; ++i) Food()->Collecting({}, 0.02f);
  float size = Food()->Look->LocalScale().x;
  EXPECT_TRUE(size > 0.3f && size < 0.5f) << size;
}

TEST_F(FlickGame, WhoAsksForHelpInMidFlightFindsAllAsItWas) {
  Open(1);
  Swipe({0, 250});
  Game.Run(0.2f);
  Vec3 velocity = Food()->Physics()->GetBody()->Velocity();
  ASSERT_GT(velocity.y, 5);
  Game.Tap({36, 776});
  // Taken once the help is open. With the time scale at 0, two seconds must not move the grocery,
  // yet its body has to keep its upward speed for when the game goes on.
  Vec3 place = Food()->GetTransform().Position();
  Game.Run(2);
  EXPECT_EQ(Food()->GetTransform().Position(), place);
  EXPECT_EQ(The<Clock>().TimeScale(), 0);
  EXPECT_GT(Food()->Physics()->GetBody()->Velocity().y, 0);
}

TEST_F(FlickGame, AFingerThatGoesUpBehindTheHelpThrowsNothing) {
  Open(1);
  Vec2 finger = Camera::Main()->WorldToScreen(Food()->GetTransform().Position());
  Game.Press(finger);
  Game.Move(finger + Vec2(0, 250));
  // A second finger opens the help while the first one still holds the grocery, 250 points further
  // up. When the first goes up at last, its long way must not count as a swipe.
  Game.Press({36, 776}, 1);
  Game.Release(1);
  Game.Run(1);
  ASSERT_EQ(The<Clock>().TimeScale(), 0);
  Game.Release();
  EXPECT_FALSE(Food()->Physics()->InMotion());
}

TEST_F(FlickGame, NothingOfItLastsLongerThanTheVisit) {
  Open(9);
  Swipe({-40, 250});
  Game.Run(0.5f);
  // Leaves while the grocery is still on its way, when there is most to clean up. Gravity is
  // shared by the whole physics world, so it has to be back at its usual value too.
  The<SceneLoader>().Load("Empty");
  Game.Run(0.5f);
  EXPECT_THAT(Game.Survivors(), testing::IsEmpty());
  EXPECT_EQ(The<Physics>().Gravity.y, -9.81f);
}

}  // namespace minigames::flick
