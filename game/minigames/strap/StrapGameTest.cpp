/*
 * Plays the strap game from its scene with simulated fingers and checks what a player would
 * notice. Open loads the scene at a chosen level, Draw tapes a strip given in the coordinates of
 * the van's frame, and DriveOff taps the start button. The tests then let time run and look at the
 * level, the end screens and the strips. They cover winning and losing, the help in the middle of
 * things, several fingers at once, leaving, and that nothing remains after the visit.
 */
#include "engine/assets/Assets.h"
#include "engine/assets/SceneLoader.h"
#include "engine/draw/Camera.h"
#include "engine/files/Preferences.h"
#include "engine/input/Input.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/core/localization/Localization.h"
#include "game/minigames/frame/visit/CommonGameActions.h"
#include "game/minigames/frame/visit/LevelEnding.h"
#include "game/minigames/frame/visit/Visit.h"
#include "game/minigames/strap/levels/Delivery.h"
#include "game/minigames/strap/load/BoxesContainer.h"
#include "game/minigames/strap/rope/Builder.h"
#include "game/minigames/strap/van/Borders.h"
#include "game/minigames/strap/van/Car.h"

namespace minigames::strap {

namespace {

// The whole game, played with a finger.
struct StrapGame : testing::Test {
  void Open(int level) {
    setenv("TOWN_LEVEL", std::to_string(level).c_str(), 1);
    Localization::Init();
    // The same key that GameEntity gives to the shell as HelpKey.
    The<Preferences>().Set("QTradoryIsOnboardingShownOnce", 1);
    The<SceneLoader>().Load("Minigames/QTradory/Scenes/Tovnik2/InitialScene");
    Game.Run(1);
    // The environment belongs to the whole process, so the level would otherwise carry over into
    // later tests.
    unsetenv("TOWN_LEVEL");
  }
  // Looked up anew on each call, as a won or lost level is replaced by another object.
  static Ref<Delivery> Level() { return The<World>().Find<Delivery>(); }
  // The 1 at the end makes it a point, so that the shift in the plane's matrix counts as well as
  // its rotation.
  static Vec2 OnScreen(Vec2 place) {
    return Camera::Main()->WorldToScreen(Vec3(Level()->Builder->Borders->Plane() * Vec4(place, 0, 1)));
  }
  void Draw(const Strip& strip) {
    Game.Press(OnScreen(strip.From));
    Game.Move(OnScreen((strip.From + strip.To) / 2.0f));
    Game.Move(OnScreen(strip.To));
    Game.Release();
  }
  // The place of the start button on the screen of the test.
  void DriveOff() { Game.Tap({187, 56}); }
  static bool IsShown(const Ref<frame::EndScreen>& screen) { return screen->Elements->IsActiveInScene(); }

  TestGame Game;
};

}  // namespace

TEST_F(StrapGame, TapeFromEdgeToEdgeWinsTheFirstLevelAndLeadsToTheNext) {
  Open(1);
  for (auto& strip : The<Assets>().Load<Taping>(Taping::KeyOf(1))->Strips) Draw(strip);
  EXPECT_EQ(Level()->Builder->Ropes().size(), 1);
  DriveOff();
  Game.Run(3);
  EXPECT_GT(Level()->Car->Distance(), 5);
  // The end screen is late on purpose: GameEntity waits another 1.4 after a win.
  Game.Run(4);
  auto won = The<World>().Find<frame::LevelEndingView>()->WinScreen;
  ASSERT_TRUE(IsShown(won));
  // "Next level".
  Game.Tap({150, 297});
  Game.Run(0.5f);
  EXPECT_FALSE(IsShown(won));
  EXPECT_TRUE(Level()->IsPacking());
  // The number of things tells the second level from the first.
  EXPECT_EQ(Level()->Boxes->Boxes().size(), 2);
}

TEST_F(StrapGame, WithoutTapeTheLoadFallsOutAndTheSameLevelComesAgain) {
  Open(2);
  DriveOff();
  Game.Run(4);
  auto lost = The<World>().Find<frame::LevelEndingView>()->FailScreen;
  ASSERT_TRUE(IsShown(lost));
  // "Try again".
  Game.Tap({150, 297});
  Game.Run(0.5f);
  EXPECT_FALSE(IsShown(lost));
  // The load is whole again, so the level was made anew and not just continued.
  EXPECT_EQ(Level()->Boxes->Ratio(), 1);
}

TEST_F(StrapGame, TheHelpStopsTheVanInMidDriveAndBreaksOffAStrip) {
  Open(1);
  Game.Press(OnScreen({-1.15f, 2}));
  Game.Move(OnScreen({0, 2}));
  // A strip counts among the ropes while the finger still draws it.
  EXPECT_EQ(Level()->Builder->Ropes().size(), 1);
  // A second finger opens the help while the first still holds its strip.
  Game.Press({36, 776}, 1);
  Game.Release(1);
  Game.Run(1);
  EXPECT_EQ(Level()->Builder->Ropes().size(), 0);
  // The first finger lifts only now, after its strip has gone.
  Game.Release();
  // "Let's play".
  Game.Tap({187, 200});
  Game.Run(1);

  Draw({{-1.15f, 1.3f}, {1.15f, 1.3f}});
  DriveOff();
  Game.Run(1);
  Game.Tap({36, 776});
  float distance = Level()->Car->Distance();
  Game.Run(2);
  // Compared exactly, since the van must not creep on at all behind the help.
  EXPECT_EQ(Level()->Car->Distance(), distance);
}

TEST_F(StrapGame, AnyFingerTapesThatComesDownBesideTheButtons) {
  Open(3);
  // One rests on "?", and slips off it; another holds the phone.
  Game.Press({36, 776});
  Game.Move(OnScreen({0, 1}));
  Game.Press({20, 500}, 1);
  // Others take turns, so quickly that a frame sees one lifted and the next come down.
  int finger = 1;
  for (auto& strip : The<Assets>().Load<Taping>(Taping::KeyOf(3))->Strips) {
    // Fingers 0 and 1 are still down, so the strips are drawn by 2 and 3.
    Game.Press(OnScreen(strip.From), ++finger);
    Game.Move(OnScreen(strip.To), finger);
    The<Input>().Release(finger);
  }
  Game.Frame();
  EXPECT_EQ(Level()->Builder->Ropes().size(), 2);
}

TEST_F(StrapGame, AnotherFingerLeavesTheStripToTheOneThatDrawsIt) {
  Open(1);
  Game.Press(OnScreen({-1.15f, 1.3f}));
  Game.Move(OnScreen({0, 1.3f}));
  // The second finger draws a full strip at height 2, while the first is halfway along one at 1.3.
  Game.Press(OnScreen({-1.15f, 2}), 1);
  Game.Move(OnScreen({1.15f, 2}), 1);
  Game.Release(1);
  Game.Move(OnScreen({1.15f, 1.3f}));
  Game.Release();
  auto& strips = Level()->Builder->Ropes();
  ASSERT_EQ(strips.size(), 1);
  // Had the second finger taken over, this end would lie at 2.
  EXPECT_NEAR(strips[0]->Peaks()[1].y, 1.3f, 0.05f);
}

TEST_F(StrapGame, CanBeLeftAtAnyTime) {
  Open(1);
  Draw({{-1.15f, 1.3f}, {1.15f, 1.3f}});
  int left = 0;
  AddTo(Game, frame::Visit::Current()->Channels().Actions->QuitConfirm->Subscribe([&left] { ++left; }));
  // "×"
  Game.Tap({339, 776});
  // One tap is enough, as GameEntity sets AsksToLeave to false.
  EXPECT_EQ(left, 1);
}

TEST_F(StrapGame, OnlyWhatIsHeldIsGladOfTape) {
  Open(7);
  // An upright strip on the left side, which touches one ball and not the other.
  Draw({{-0.5f, 0.6f}, {-0.5f, 2.95f}});
  Game.Run(0.1f);
  auto isGlad = [](const Ref<Face>& face) { return face->Joy->IsActive(); };
  EXPECT_EQ(std::ranges::count_if(The<World>().FindAll<Face>(), isGlad), 1) << "of two balls";
}

TEST_F(StrapGame, NothingOfItLastsLongerThanTheVisit) {
  Open(1);
  Draw({{-1.15f, 1.3f}, {1.15f, 1.3f}});
  DriveOff();
  // Long enough for the van to be under way, so that the scene is left in the middle of a drive.
  Game.Run(0.7f);
  The<SceneLoader>().Load("Empty");
  Game.Run(0.5f);
  EXPECT_THAT(Game.Survivors(), testing::IsEmpty());
}

}  // namespace minigames::strap
