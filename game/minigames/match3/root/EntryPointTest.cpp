/*
 * Opens the board's scene as a host would, by filling `BoardHost` first, and checks what the host
 * hears and what the player sees. One test follows the order of reports from start to exit, the
 * other the look of the scene for its number, difficulty and language.
 */
#include <gmock/gmock.h>

#include "engine/text/StringTables.h"
#include "game/core/localization/Localization.h"
#include "game/minigames/match3/root/BoardHost.h"
#include "game/minigames/match3/screens/BackgroundUI.h"
#include "game/minigames/match3/screens/LevelNumberUI.h"
#include "game/minigames/match3/test/TestScreens.h"
#include "game/minigames/match3/tutorial/SimpleBubble.h"

namespace match3 {

namespace {

// Puts each report into one list as a word. The tests add the host's own callbacks to it, so a
// single comparison checks the order of them all.
class Reports final : public Object, public IMatch3Analytics {
 public:
  void GameStart() override { Heard.push_back("start"); }
  void MiniGamesGameBoardShowed() override { Heard.push_back("shown"); }
  void MiniGamesMatch3BoardShowed(int moves, int erasers, int brushes, int hooks) override {
    Heard.push_back(fmt::format("{} {} {} {}", moves, erasers, brushes, hooks));
  }
  void MiniGamesMatch3BoosterUsed(const std::string&) override {}
  void CloseButtonClicked(std::optional<bool> isWin) override {
    Heard.push_back(!isWin ? "left" : *isWin ? "won" : "lost");
  }

  std::vector<std::string> Heard;
};

TEST(Match3EntryPoint, ReportsTheBoardAndCanBeLeftAtAnyTime) {
  TestGame game;
  auto reports = New<Reports>();
  auto& host = The<BoardHost>();
  host.AvailableSteps = 9;
  // Hooks aren't listed, so the board report is to read "9 1 2 0", with the 9 from the moves
  // above.
  host.Boosters = BoosterCounts{{Match3BoosterType::Eraser, 1}, {Match3BoosterType::Brush, 2}};
  host.Analytics = reports;
  host.Exit = [&] { reports->Heard.push_back("exit"); };
  host.TutorialConfig = R"({"RawSteps": []})";
  host.ShowEndScreen = New<Command<bool>>();
  // Hears "too early" if a tutorial bubble is still up when the end screen is asked for.
  AddTo(game, host.ShowEndScreen->Subscribe(
                  [&](bool) { reports->Heard.push_back(Shown<SimpleBubble>() ? "too early" : "end"); }));
  auto root = OpenBoard(game);
  // Longer than the one second for which the start waits for sounds.
  game.Run(1.2f);
  ASSERT_TRUE(Shown<SimpleBubble>());
  TapOn(game, root->Scene->CloseButton);

  // Set by hand, since `End` doesn't touch it and the close button reads it to tell "won" from
  // "lost".
  root->Channels()->IsWin->Set(true);
  root->End(true);
  // Ignored as a second end, so "end" is heard once.
  root->End(false);
  game.Run(2.1f);
  TapOn(game, root->Scene->CloseButton);
  EXPECT_THAT(reports->Heard, testing::ElementsAre("start", "shown", "9 1 2 0", "left", "exit", "end", "won", "exit"));
  // The board has left the screen, and the next booster isn't introduced any more.
  EXPECT_LT(root->Scene->Camera->WorldToScreen({0, 9, 0}).y, 0);
  EXPECT_FALSE(Shown<SimpleBubble>());
}

TEST(Match3EntryPoint, DressesTheSceneForItsLevel) {
  TestGame game;
  Localization::Init();
  auto& host = The<BoardHost>();
  bool isHard = true;
  host.TestLevels = true;
  host.LevelNumber = 3;
  // Captured by reference, so that the answer can change while the board is open.
  host.IsHardLevel = [&] { return isHard; };
  auto root = OpenBoard(game);
  auto& background = *root->Scene->BackgroundUIView;
  EXPECT_EQ(background.BackgroundImage->GetSprite(), background.GravityBackground);
  auto number = root->Scene->LevelNumberUIView;
  EXPECT_TRUE(number->HardLevelMarker->IsActive());

  isHard = false;
  // Noted before the numbers move, as the next one has to come to rest where the current one was.
  Vec3 window = number->CurrentLevel->GetTransform().Position();
  root->IncreaseLevel();
  game.Run(1);
  EXPECT_EQ(number->NextLevel->GetText(), "Level 4");
  EXPECT_LT(glm::distance(number->NextLevel->GetTransform().Position(), window), 0.1f);
  EXPECT_FALSE(number->HardLevelMarker->IsActive());

  The<StringTables>().SelectLocale("kk");
  // A new board shows 3 again: the increase above changed the view, not the host's number.
  EXPECT_EQ(OpenBoard(game)->Scene->LevelNumberUIView->CurrentLevel->GetText(), "3-деңгей");

  host.IsRandomLevel = [] { return true; };
  number = OpenBoard(game)->Scene->LevelNumberUIView;
  EXPECT_EQ(number->CurrentLevel->GetText(), "");
  EXPECT_TRUE(number->InfinityMarks.at(0)->IsActive());
}

}  // namespace

}  // namespace match3
