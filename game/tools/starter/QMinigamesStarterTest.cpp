/*
 * Uses the starter as a person would, by pressing buttons, writing settings and letting game time
 * pass, and then reads what the started games were given. The fixture loads the starter anew for
 * each test. Its helpers look objects up at each call and keep none, because starting and leaving
 * a game replaces the scene they belong to.
 */
#include "game/tools/starter/QMinigamesStarter.h"

#include "engine/assets/SceneLoader.h"
#include "engine/files/Preferences.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "engine/text/TextField.h"
#include "game/minigames/frame/levels/MiniGameInitializer.h"
#include "game/minigames/frame/mediator/MiniGameTovnikMediator.h"
#include "game/minigames/match3/root/EntryPoint.h"
#include "game/tools/controls/Dropdown.h"
#include "game/tools/controls/Inspector.h"
#include "game/ui/quor/common/UiButton.h"

namespace tools {

namespace {

struct QMinigamesStarterTest : testing::Test {
  QMinigamesStarterTest() {
    for (auto help : {"QTunarioOnboarding", "QTradoryIsOnboardingShownOnce", "MovaroLearnWindowsOpenedOnce"}) {
      The<Preferences>().Set(help, 1);
    }
    The<SceneLoader>().Load("widgets/StartMinigame");
    Game.Run(0.2f);
  }

  // The first press opens the list, as the options are looked up only after it; the number is the
  // option's place among those found.
  void Choose(int game) {
    Press(The<World>().Find<Dropdown>()->Button);
    Press(The<World>().FindAll<OptionView>().at(size_t(game))->Button);
  }
  void Write(std::string_view setting, std::string text) {
    auto row = Row(setting);
    row->Field->Begin();
    // Emptied first, so that the old value has no part in the new one.
    row->Field->SetText("");
    row->Field->Begin();
    row->Field->OnWritten(text);
    row->Field->End();
    Game.Frame();
  }
  // The time covers the loading of the scene; a test may pass its own to stop at a certain moment
  // of play.
  void Start(float seconds = 1) {
    Press(The<World>().FindNamed("Start")->GetComponent<ui::quor::UiButton>());
    Game.Run(seconds);
  }
  template <class T>
  void Press(const Ref<T>& button) {
    PointerEvent click;
    button->OnPointerClick(click);
    Game.Frame();
  }
  static Ref<InspectorRow> Row(std::string_view setting) {
    for (auto& row : The<World>().FindAll<InspectorRow>()) {
      if (row->Label->GetText() == setting) return row;
    }
    // A setting that isn't shown fails the test with its name, not with a null reference later on.
    throw ArgumentError(std::string(setting));
  }
  static std::string Scene() { return The<World>().ActiveScene().Path(); }

  TestGame Game;
};

}  // namespace

TEST_F(QMinigamesStarterTest, WhoLeavesAGameFindsTheStarterWithTheSameChoice) {
  // The place of each game in the dropdown and the scene it opens. Place 0 is match-three, which
  // has a test of its own.
  const std::pair<int, const char*> arcades[] = {{1, "Minigames/QTunario/Scenes/Tovnik2/InitialScene"},
                                                 {2, "Minigames/QTradory/Scenes/Tovnik2/InitialScene"},
                                                 {3, "Minigames/QMovaro/Scenes/InitialScene"}};
  for (auto [game, scene] : arcades) {
    Choose(game);
    // Each game gets another level, so one left over from the game before would be noticed. Game 1
    // writes 4 and expects a StartLevel of 3, which counts from 0.
    Write("Level", std::to_string(game + 3));
    Start();
    EXPECT_EQ(Scene(), scene);
    EXPECT_EQ(The<minigames::frame::MiniGameInitializer>().StartLevel, game + 2);
    // The cross, and the question whether one is sure.
    Game.Tap({339, 776});
    Game.Run(0.7f);
    // A game that doesn't ask has no such button, and the press is left out.
    if (auto sure = The<World>().FindNamed("Confirm")) Press(sure->GetComponent<ui::quor::UiButton>());
    Game.Run(1);
    // Ends the test at once, because the checks below and the next round need the starter's
    // controls.
    ASSERT_EQ(Scene(), "QTovnikEmulator") << scene;
    EXPECT_EQ(The<World>().Find<Dropdown>()->Index(), game);
    EXPECT_EQ(Row("Level")->Field->GetText(), std::to_string(game + 3));
  }
}

TEST_F(QMinigamesStarterTest, MatchThreeHasTheChosenLevelAndBoosters) {
  // No game is chosen first: the starter comes up with match-three selected.
  Write("Level", "7");
  Write("Hooks", "2");
  // This isn't a number, so the amount is expected to stay at its default of 99.
  Write("Brushes", "two");
  Start();
  auto root = The<World>().Find<match3::EntryPoint>();
  ASSERT_TRUE(root->RunningLevel());
  EXPECT_EQ(root->RunningLevel()->Parts().Config, root->ProdLevelsListConfig->Find(7));
  EXPECT_EQ(root->Channels()->HooksAvailable->Value(), 2);
  EXPECT_EQ(root->Channels()->BrushesAvailable->Value(), 99);
  Press(root->Scene->CloseButton);
  Game.Run(0.5f);
  EXPECT_EQ(Scene(), "QTovnikEmulator");
  EXPECT_EQ(Row("Level")->Field->GetText(), "7");
}

TEST_F(QMinigamesStarterTest, ALevelThatThereIsntGivesTheNearestOne) {
  // The expected levels count from 0: anything below the list gives 0, and 59 is the last of 60.
  for (auto [written, level] : {std::pair{"-3", 0}, {"999", 59}}) {
    Choose(2);
    Write("Level", written);
    Start(0.2f);
    EXPECT_EQ(The<minigames::frame::MiniGameInitializer>().StartLevel, level);
    // Goes back by loading the starter's scene directly, without the game's own way out.
    The<SceneLoader>().Load("QTovnikEmulator");
    Game.Run(0.2f);
  }
}

TEST_F(QMinigamesStarterTest, TheNextPointOfEnergyComesAfter45Seconds) {
  Choose(3);
  // Both flags are off at first, so one press turns each on.
  for (auto row : {"EndlessEnergy", "PointIn45Seconds"}) Press(Row(row)->Button);
  // The wait for the point begins with this press: after 44 seconds it is still to come, and 1.5
  // more make 45.5, just past it.
  Start(44);
  auto& energy = *The<minigames::frame::MiniGameTovnikMediator>().ActionPoints;
  EXPECT_EQ(energy.Value(), 0);
  Game.Run(1.5f);
  EXPECT_EQ(energy.Value(), 1);
}

}  // namespace tools
