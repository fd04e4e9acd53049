/*
 * Feeds device reports to the input module and steps frames to see when each takes effect. Calls
 * on `Player` only queue a report until `Game.Frame()`, while the presses, moves and releases of
 * `Game` are seen by the very next line.
 */
#include "engine/input/Input.h"

#include "engine/test/TestGame.h"

namespace engine {

namespace {

struct InputTest : testing::Test {
  // Each pointer with its phase: "0 pressed at 5".
  std::string Seen() {
    std::string seen;
    for (auto& pointer : Player.Pointers()) {
      // In the order of `PointerPhase`, whose value is the index.
      static constexpr const char* phases[] = {"pressed", "held", "released", "canceled"};
      seen += fmt::format("{}{} {} at {}", seen.empty() ? "" : ", ", pointer.Id, phases[int(pointer.Phase)],
                          pointer.Position.x);
    }
    return seen;
  }

  TestGame Game;
  Input& Player = The<Input>();
};

}  // namespace

// The first frame stops at the move to 5, because the finger has just come down at 2. The second
// takes that move and the release; the new press waits until the released pointer is gone, in the
// third.
TEST_F(InputTest, NothingThatHappensBetweenTwoFramesIsLost) {
  Player.Move(0, {1, 0});
  Player.Press(0, {2, 0});
  Player.Move(0, {5, 0});
  Player.Release(0);
  Player.Press(0, {9, 0});

  std::vector<std::string> frames;
  for (int i = 0; i < 4; ++i) {
    Game.Frame();
    frames.push_back(Seen());
  }
  EXPECT_EQ(frames, (std::vector<std::string>{"0 pressed at 2", "0 released at 5", "0 pressed at 9", "0 held at 9"}));
}

TEST_F(InputTest, TellsHowFarEverythingMovedInTheFrame) {
  Game.Press({10, 10});
  Player.Move(0, {13, 10});
  Player.Move(0, {13, 14});
  Player.Turn({0, 1});
  Game.Frame();

  // The two moves add up: (3, 0) + (0, 4).
  EXPECT_EQ(Player.Pointers()[0].Delta, Vec2(3, 4));
  EXPECT_EQ(Player.Pointers()[0].PressPosition, Vec2(10, 10));
  EXPECT_EQ(Player.Delta(), Vec2(3, 4));
  EXPECT_EQ(Player.Scroll(), Vec2(0, 1));

  Game.Frame();
  EXPECT_EQ(Player.Pointers()[0].Delta, Vec2(0, 0));
  EXPECT_EQ(Player.Delta(), Vec2(0, 0));
  EXPECT_EQ(Player.Scroll(), Vec2(0, 0));
}

TEST_F(InputTest, RemembersTheWayOfAFingerWithinAFrame) {
  Player.Press(0, {0, 0});
  for (float x : {3.0f, 9.0f, 5.0f}) Player.Move(0, {x, 0});
  Player.Release(0);
  Game.Frame();
  // The moves wait for the frame after the press, then all take effect in it together with the
  // release.
  EXPECT_THAT(Player.WayOf(0), testing::IsEmpty());
  Game.Frame();
  EXPECT_THAT(Player.WayOf(0), testing::ElementsAre(Vec2(3, 0), Vec2(9, 0), Vec2(5, 0)));
  Game.Frame();
  EXPECT_THAT(Player.WayOf(0), testing::IsEmpty());
}

TEST_F(InputTest, ASecondFingerNeverTakesThePlaceOfTheFirst) {
  Game.Press({1, 1}, 0);
  Game.Press({8, 8}, 1);
  EXPECT_EQ(Player.TouchCount(), 2);
  Game.Move({9, 9}, 1);
  EXPECT_EQ(Player.Position(), Vec2(1, 1));

  Game.Release(0);
  EXPECT_EQ(Player.TouchCount(), 1) << "the finger that goes up counts no more";
  ASSERT_TRUE(Player.PrimaryTouch());
  EXPECT_EQ(Player.PrimaryTouch()->Phase, PointerPhase::Released);

  Game.Press({2, 2}, 0);
  // Finger 1 is still down, so this press isn't primary even though it is finger 0 again.
  EXPECT_FALSE(Player.PrimaryTouch());

  Game.Release(0);
  Game.Release(1);
  Game.Press({3, 3}, 1);
  EXPECT_TRUE(Player.PrimaryTouch());
}

TEST_F(InputTest, AMouseMovesAlsoWithoutAButtonAndItsOtherButtonsAreNoFingers) {
  Game.Move({4, 4});
  EXPECT_EQ(Player.Position(), Vec2(4, 4));
  EXPECT_TRUE(Player.Pointers().empty());

  Game.Press({4, 4}, Pointer::SecondaryButton);
  // Finger 0 isn't down, yet its move takes the secondary button's pointer along.
  Game.Move({6, 4});
  EXPECT_EQ(Player.TouchCount(), 0);
  ASSERT_EQ(Player.Pointers().size(), 1);
  EXPECT_EQ(Player.Pointers()[0].Button(), PointerButton::Secondary);
  EXPECT_EQ(Player.Pointers()[0].Position, Vec2(6, 4));
}

TEST_F(InputTest, LosingTheFocusLetsGoOfEverything) {
  Game.Press({1, 1});
  Player.SetDown(Key::W, true);
  Game.Frame();
  EXPECT_TRUE(Player.IsDown(Key::W));

  Player.Cancel();
  Game.Frame();
  EXPECT_EQ(Seen(), "0 canceled at 1");
  EXPECT_FALSE(Player.IsDown(Key::W));

  // The late release finds no pointer, since the canceled one was removed at the start of the
  // frame, and is dropped.
  Player.Release(0);
  Game.Frame();
  EXPECT_EQ(Seen(), "");
}

}  // namespace engine
