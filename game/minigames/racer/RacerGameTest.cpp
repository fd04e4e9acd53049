/*
 * Plays the racer with simulated touches and frames and checks wheels, rescues, the end of a race
 * and the courses. Each RacerGame test gets a fresh fixture that loads the scene; it draws on the
 * sheet, lets time go by with Game.Run and then reads the cars. The RacerCourses tests load no
 * scene here and work with a RacerTrial or a single Lane.
 */
#include "engine/assets/Assets.h"
#include "engine/assets/SceneLoader.h"
#include "engine/files/Preferences.h"
#include "engine/frame/Clock.h"
#include "engine/physics/Body.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/core/localization/Localize.h"
#include "game/minigames/frame/widgets/HintWidget.h"
#include "game/minigames/racer/bot/RacerTrial.h"
#include "game/minigames/racer/cars/Car.h"
#include "game/minigames/racer/cars/Driver.h"
#include "game/minigames/racer/screens/Drawing.h"

namespace minigames::racer {

namespace {

// The game in its scene, played by a finger.
struct RacerGame : testing::Test {
  RacerGame() {
    // This is the key that the game entity gives the shell as its HelpKey. It is set before the
    // scene loads, so it is there when the shell is made.
    The<Preferences>().Set("CabboGameOnboardings", 1);
    The<SceneLoader>().Load("Minigames/QCabbo/Scenes/InitialScene");
    Game.Run(1.5f);
  }

  LevelDescription& Level() { return *The<World>().Find<LevelDescription>(); }
  Car& Player() { return *Level().Player().Car; }
  Car& Bot() { return *Level().Bot().Car; }

  // On the sheet, whose middle is there on a phone.
  static Vec2 OnSheet(Vec2 point) { return Vec2(187.5f, 152) + point; }
  void Draw(const std::vector<Vec2>& stroke) {
    Game.Press(OnSheet(stroke.front()));
    // The first Move repeats the place of the Press. The tests that count points rely on this
    // adding none: a stroke of 4 points gives a line of 4.
    for (Vec2 point : stroke) Game.Move(OnSheet(point));
    Game.Release();
  }

  TestGame Game;
};

}  // namespace

TEST_F(RacerGame, TheFirstLineStartsTheRaceAndATapDoesNot) {
  // Compared exactly, as nothing may move either car before the race has begun.
  auto stands = [this] { return Player().Place().x == Lane::Start && Bot().Place().x == Lane::Start; };
  EXPECT_EQ(The<Clock>().TimeScale(), 1.5f);
  Game.Tap(OnSheet({0, 0}));
  Game.Run(1);
  EXPECT_TRUE(stands());
  Draw({{0, 0}, {9, 0}});
  EXPECT_TRUE(Player().IsDriving()) << "Two points are a wheel";

  Draw(StrokeOf(Sketch::Circle));
  Game.Run(1);
  EXPECT_GT(Player().Place().x, Lane::Start + 2);
  EXPECT_GT(Bot().Place().x, Lane::Start + 1);

  // Off the sheet nothing is drawn, and the line ends wherever the finger is lifted.
  float before = Player().CurrentWheel().NonLinearCoef;
  Draw({{-80, 0}, {-40, 0}, {0, 0}, {40, 0}, {80, 0}, {80, 300}});
  // Of the six points the one at y = 300 does not count, which leaves 5. The flat line also has to
  // get a lower coefficient than the circle before it.
  EXPECT_EQ(Player().CurrentWheel().Line.size(), 5);
  EXPECT_LT(Player().CurrentWheel().NonLinearCoef, before);
}

TEST_F(RacerGame, TheLineIsWhereTheFingerIsAndQuickOnesCount) {
  auto& line = *The<World>().Find<Drawing>()->Line;
  Game.Press(OnSheet({-60, 20}));
  Game.Move(OnSheet({0, 80}));
  // The finger leaps 60 across and 60 up, about 85 in all, and this still has to give one new
  // point, the second of the line.
  ASSERT_EQ(line.Points().size(), 2);
  EXPECT_LT(glm::distance(Vec2(line.GetTransform().ToWorld(Vec3(line.Points().back(), 0))), OnSheet({0, 80})), 0.1f);
  Game.Move(OnSheet({60, 20}));
  Game.Release();
  EXPECT_TRUE(Player().IsDriving());
}

TEST_F(RacerGame, WhoRestsAThumbOnTheSheetDrawsWithAnotherFinger) {
  Vec2 thumb = OnSheet({150, -110});
  for (bool comesFirst : {true, false}) {
    SCOPED_TRACE(comesFirst);
    if (comesFirst) Game.Press(thumb, 1);
    Game.Press(OnSheet({0, 0}));
    if (!comesFirst) Game.Press(thumb, 1);
    for (float x = 10; x <= 90; x += 10) Game.Move(OnSheet({x, 0}));
    Game.Release();
    Game.Release(1);
    // The Press and nine Moves send 10 points, so a few may be lost, but not most of the line.
    EXPECT_GT(Player().CurrentWheel().Line.size(), 7);
    // Leaves a wheel of two points, so that the second round cannot pass with the long line of the
    // first.
    Draw({{0, 0}, {30, 0}});
  }
}

TEST_F(RacerGame, ALineThatTheHelpBreaksOffIsForgotten) {
  Game.Press(OnSheet({-100, 0}));
  Game.Move(OnSheet({-60, 0}));
  // A second finger taps outside the sheet while the first still holds its line. The TimeScale of
  // 0 below shows that the game has stopped.
  Game.Press({36, 776}, 1);
  Game.Release(1);
  Game.Run(1);
  EXPECT_EQ(The<Clock>().TimeScale(), 0);
  Game.Release();
  Game.Tap({187, 204});
  Game.Run(1);
  EXPECT_EQ(The<Clock>().TimeScale(), 1.5f);
  Draw({{0, 0}, {30, 0}, {60, 0}, {90, 0}});
  // Just the 4 new points. Had the broken line lived on, its points would be counted as well.
  EXPECT_EQ(Player().CurrentWheel().Line.size(), 4);
}

TEST_F(RacerGame, ACarThatFallsComesBackAndOneThatHasFinishedRollsToAStop) {
  Draw(StrokeOf(Sketch::Circle));
  Game.Run(1);
  auto& body = Player().Model->GetTransform();
  float x = Player().Place().x;
  Player().PutBack({x, 2, 0});
  // Set by hand, so the rescue is tested without waiting for a real fall.
  Player().IsOutOfBounds = true;
  Game.Run(0.8f);
  EXPECT_FALSE(Player().IsOutOfBounds);
  EXPECT_GT(body.Up().y, 0.9f);
  Player().PutBack({x, 80, 0});
  Game.Run(0.9f);
  EXPECT_LT(Player().Place().y, 2) << "Nobody is to fly for long";

  float finish = Level().Player().Lane.FinishAt();
  // One unit before the finish and at the height of the road there, so the race ends within
  // moments. The bot is checked too, because the end of a race stops both cars.
  Player().PutBack({finish - 1, Level().Player().Lane.At(finish).Height, 0});
  Game.Run(2.5f);
  EXPECT_LT(glm::length(Player().Model->Velocity()), 0.5f);
  EXPECT_LT(glm::length(Bot().Model->Velocity()), 0.5f) << "Nothing wakes it any more";
  EXPECT_GT(Player().Place().x, finish - 1);
}

TEST_F(RacerGame, WhoHasLostReadsThatTheRivalWasFirst) {
  Draw(StrokeOf(Sketch::Circle));
  auto& sign = *The<World>().Find<frame::HintWidgetView>();
  EXPECT_EQ(sign.Words->GetText(), "");
  float finish = Level().Bot().Lane.FinishAt();
  // Only the rival is moved, so it is ahead when it reaches its finish and the race is lost.
  Bot().PutBack({finish - 1, Level().Bot().Lane.At(finish).Height, 0});
  Game.Run(1.5f);
  EXPECT_EQ(sign.Words->GetText(), Localize("{@mg_racer_lost}").ToString());
}

TEST_F(RacerGame, DriversShowWhatTheyThinkOfTheirWheels) {
  auto& face = *Player().Driver->Face;
  EXPECT_TRUE(face.Calm->Owner().IsActive());
  Draw(StrokeOf(Sketch::Circle));
  EXPECT_TRUE(face.Happy->Owner().IsActive());
  // As if it had come to a wall.
  Player().ModelSpeed = Player().WheelsSpeed = 0;
  // Forces do not move a kinematic body, so the car cannot pick up speed again.
  for (auto& wheel : Player().Wheels) wheel->IsKinematic = true;
  Game.Run(1.5f);
  EXPECT_TRUE(face.Scared->Owner().IsActive());
}

// All of the courses are proven by `./bot racer`, which is quicker.
TEST(RacerCourses, AskForSeveralWheels) {
  TestGame game;
  EXPECT_EQ(RacerTrial{.Level = 8}.Play().IsWon, true);
  // IsWon can also be empty, for a race without a result. Comparing with true lets that pass as
  // well as a loss.
  EXPECT_NE(RacerTrial({.Level = 8, .Always = Sketch::Circle}).Play().IsWon, true);
}

TEST(RacerCourses, AskForAWheelUntilTheCarIsPastThePieceHoweverShortThatIs) {
  TestGame game;
  auto parent = New<SceneObject>("Lane");
  PutIntoScene(parent);
  Lane lane("start road wall road road finish", "coral", parent->GetTransform());
  // Counted from 0, the pieces are start, road, wall, road, so 2 is the wall and 3 the road behind
  // it.
  float wall = lane.Stretches()[2].Start, end = lane.Stretches()[3].Start;
  // Goes in steps of 1 from 6.5 before the wall, within the 7 that are looked ahead, to less than
  // 1 past its end. The circle is due only at 2 past it.
  for (float x = wall - 6.5f; x < end + 1; ++x) EXPECT_EQ(lane.Facing(x, 7).Piece->Wheel, Sketch::Wedge) << x - wall;
  EXPECT_EQ(lane.Facing(end + 2, 7).Piece->Wheel, Sketch::Circle);
}

TEST(RacerCourses, TheRightWheelHelpsAlsoWhoIsStuckAlready) {
  TestGame game;
  for (float seconds : {1.0f, 1.7f, 1.9f, 2.4f}) {
    RacerTrial late{.Pieces = "start tunnel road road road road road road finish", .Foresight = -1};
    late.DrawingTime = seconds;
    EXPECT_GT(late.Play().Progress.Player, 0.35f) << seconds;
  }
}

TEST(RacerCourses, SlowCarsFallWithLoosePlanksAndQuickOnesGetAcross) {
  TestGame game;
  RacerTrial trial{.Pieces = "start planks road road road road road road road road finish", .Always = Sketch::Circle};
  // One trial is played twice with nothing but the wheel changed, so the rescues of the second run
  // are due to that wheel.
  EXPECT_EQ(trial.Play().Rescues, 0);
  trial.Always = Sketch::Burr;
  EXPECT_GT(trial.Play().Rescues, 0);
}

}  // namespace minigames::racer
