/*
 * Lets the bot play small boards, a level full of obstacles and a survey, and looks at the outcome
 * and the faults it reports. The small boards are written as rows of text, so that the moves they
 * offer are known beforehand. The tests check both sides: a sound game yields no faults, and a
 * damaged one yields the fault that fits.
 */
#include "game/minigames/match3/bot/Bot.h"

#include <gmock/gmock.h>

#include "engine/assets/Assets.h"
#include "game/minigames/match3/bot/Survey.h"
#include "game/minigames/match3/bot/Trial.h"
#include "game/minigames/match3/test/TestBoard.h"

namespace match3 {

namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::MatchesRegex;

// Frames have a fixed step of 0.05 and don't wait for real time, so even a wait that runs out of
// patience is no long one.
Bot::Outcome LetBotPlay(TestBoard& board, Bot::Temper temper) {
  return Bot({.Root = board.Root(), .Frame = [&] { board.Game.Frame(0.05f); }, .Temper = temper}).PlayLevel();
}

// With a single move to spend, the choice decides the level: the decent bot must win and the
// hopeless one lose, without faults in either case.
TEST(Match3Bot, WinsWithTheOneMoveThatDoesAndLosesIfItIsToldTo) {
  struct Case {
    std::vector<std::string> Rows;
    ElementTypes Goal;
  };
  // The first two cases share a board and differ in their goal. In \"b b c b\" a swap of the last
  // two chips lines up three b, and in \"e e s e\" the same lines up three e, so the bot must pick
  // the half that serves the goal.
  const Case cases[] = {
      {{"b b c b _ e e s e"}, {TaskType::Egg, 3}},
      {{"b b c b _ e e s e"}, {TaskType::TennisBall, 3}},
      {{"d _ _ _ _ _", "d _ _ _ _ _", "c | e e s e"}, {TaskType::Duckling, 2}},
      {{"b b c b _ e eU1 s e"}, {TaskType::Stucco, 0}},
      {{"b b c b _ dI _ _ _ _", "_ _ _ _ _ e e s e _"}, {TaskType::Infection, 0}},
      {{"_ _ _ _ _ C _ _ _", "b b c b _ e e s e"}, {TaskType::Canister_block, 1}},
      {{"_ _ _ _ 1", "b b c b d", "_ _ _ _ |"}, {TaskType::Nut, 1}},
  };
  for (auto& [rows, goal] : cases) {
    for (auto temper : {Bot::Temper::Decent, Bot::Temper::Hopeless}) {
      TestBoard board(rows, {.Goals = {goal}, .Moves = 1});
      auto outcome = LetBotPlay(board, temper);
      EXPECT_THAT(outcome.Faults, IsEmpty());
      EXPECT_EQ(outcome.IsWin, temper == Bot::Temper::Decent) << rows.back() << NameOf(goal.TaskType);
      EXPECT_EQ(board.MovesMade, 1);
    }
  }
}

TEST(Match3Bot, TellsWhatIsAmissWithABoard) {
  // Each damage must yield exactly one fault. A held chip keeps the board from resting, so no
  // inspection adds to it. The lone allowed cell {0, 0} is on the board, so it isn't taken for a
  // tutorial's sign, and the one move, between the last two cells, is refused until the bot gives
  // up.
  const std::pair<std::string, std::function<void(TestBoard&)>> damages[] = {
      {"never rests", [](TestBoard& board) { board.Parts().Holding->Hold(board.Board().Grid.ChipAt({0, 0})); }},
      {"don't pair up", [](TestBoard& board) { board.Board().Grid.GetCell({0, 0})->ChipEntity = {}; }},
      {"can't be seen", [](TestBoard& board) { board.Board().Hide(board.Board().Grid.ChipAt({0, 0})); }},
      {"is refused", [](TestBoard& board) { board.Channels().InputWhiteList->Add({0, 0}); }},
  };
  for (auto& [fault, damage] : damages) {
    TestBoard board({"b b c b"});
    damage(board);
    EXPECT_THAT(LetBotPlay(board, Bot::Temper::Decent).Faults, ElementsAre(HasSubstr(fault)));
  }
}

TEST(Match3Bot, WaitsForAShuffleWhenThereIsNoMove) {
  // The three b are so far apart that no single swap lines them up, and the other chips are all
  // different. Only a shuffle can open the way to the goal.
  TestBoard board({"b c e b s p b"}, {.Goals = {{TaskType::TennisBall, 3}}});
  auto outcome = LetBotPlay(board, Bot::Temper::Decent);
  EXPECT_THAT(outcome.Faults, IsEmpty());
  EXPECT_TRUE(outcome.IsWin);
}

TEST(Match3Bot, AnImpatientOneFindsNothingAmissAmongAllObstacles) {
  TestGame game;
  auto level = The<Assets>().Load<LevelConfig>("levels/match3/test/Obstacles");
  auto outcome = Trial{.Level = level, .Moves = 15, .Temper = Bot::Temper::Impatient}.Play();
  EXPECT_THAT(outcome.Faults, IsEmpty());
  // Without a minimum of moves, a bot that hardly played would pass as well.
  EXPECT_GE(outcome.MovesSpent, 5);
  EXPECT_THAT(game.Survivors(), IsEmpty());
}

TEST(Match3Bot, ASurveyTellsRatesAndRefusesWhatItDoesNotKnow) {
  TestGame game;
  auto survey = [](std::vector<std::string_view> arguments) {
    std::vector<std::string> lines;
    EXPECT_TRUE(Survey::Parse(arguments).Run([&](const std::string& line) { lines.push_back(line); }));
    return lines;
  };
  auto lines = survey({"1", "--seeds", "2", "--each"});
  ASSERT_THAT(lines, ElementsAre(MatchesRegex("01: +[0-9]+ moves win 100%; .* 97%: +[0-9]+"), testing::_));
  auto again = survey({"1", "--first-seed", "2", "--seeds", "1", "--each"});
  // The second seed played alone must give the same result as after the first, so a run doesn't
  // depend on what came before it. The first three characters are left out of the comparison.
  EXPECT_TRUE(lines.back().ends_with(again.back().substr(3)));

  // No arguments, a level, an option without its value, an unknown option and a huge count: Parse
  // has to refuse them by itself, as Run isn't called here.
  for (std::vector<std::string_view> wrong :
       {std::vector<std::string_view>(), {"999"}, {"1", "--seeds"}, {"--fast"}, {"1", "--seeds", "2147483647"}})
    EXPECT_THROW(Survey::Parse(wrong), ArgumentError);
}

}  // namespace
}  // namespace match3
