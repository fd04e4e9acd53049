/*
 * Tries the bot on small boards written as rows of text, and then on a whole level. LetBotPlay
 * joins a TestBoard to a Bot and passes the frames, while the last test goes through PlayTrial,
 * which opens and closes a board by itself.
 */
#include "game/minigames/match3earlier/bot/Bot.h"

#include <gmock/gmock.h>

#include "engine/assets/Assets.h"
#include "game/minigames/match3earlier/bot/Trial.h"
#include "game/minigames/match3earlier/test/TestBoard.h"

namespace minigames::match3earlier {

namespace {

using match3::BotTemper;
using match3::TaskType;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

match3::BotOutcome LetBotPlay(TestBoard& board, BotTemper temper) {
  return Bot({.Root = board.Root(), .Frame = [&] { board.Game.Frame(0.05f); }, .Temper = temper}).PlayLevel();
}

TEST(EarlierMatch3Bot, WinsWithTheOneMoveThatDoesAndLosesIfItIsToldTo) {
  struct Case {
    std::vector<std::string> Rows;
    match3::ElementTypes Goal;
  };
  // Each board offers a useless match besides the useful one. In the first, swapping `s` with the
  // last `e` brings three `e` together and wins, while swapping `c` with the last `b` only spends
  // the move.
  const Case cases[] = {
      {{"b b c b _ e e s e"}, {TaskType::Egg, 3}},
      {{"b b c b _ e eU1 s e"}, {TaskType::Stucco, 0}},
      {{"b b c b _ dW1 _ _ _ _", "_ _ _ _ _ e e s e _"}, {TaskType::Plaster, 1}},
      {{"_ _ _ _ _ F _ _ _", "b b c b _ e e s e"}, {TaskType::CinemaClapperboard_block, 1}},
      {{"_ _ _ _ 1", "b b c b d", "_ _ _ _ |"}, {TaskType::Nut, 1}},
  };
  for (auto& [rows, goal] : cases) {
    for (auto temper : {BotTemper::Decent, BotTemper::Hopeless}) {
      TestBoard board(rows, {.Goals = {goal}, .Moves = 1});
      auto outcome = LetBotPlay(board, temper);
      EXPECT_THAT(outcome.Faults, IsEmpty());
      // The hopeless bot must lose on the same board, which shows that the choice decides and not
      // luck.
      EXPECT_EQ(outcome.IsWin, temper == BotTemper::Decent) << rows.back() << NameOf(goal.TaskType);
      EXPECT_EQ(outcome.MovesSpent, 1);
    }
  }
}

TEST(EarlierMatch3Bot, TellsWhatIsAmissWithABoard) {
  const std::pair<std::string, std::function<void(TestBoard&)>> damages[] = {
      {"never rests", [](TestBoard& board) { board.At(0, 0)->SetOut(); }},
      {"can't be seen", [](TestBoard& board) { board.At(0, 0)->Hide(); }},
      {"is elsewhere", [](TestBoard& board) { board.At(0, 0)->GetTransform().SetPosition({0, 3, 0}); }},
      {"no move, and no shuffle",
       [](TestBoard& board) { board.Parts().Channels->TouchableCells = std::vector<IntVec2>(); }},
  };
  for (auto& [fault, damage] : damages) {
    TestBoard board({"b b c b"});
    damage(board);
    // Exactly one fault is expected: the bot stops at the first inspection that finds something,
    // so a damage must not cause a second one there.
    EXPECT_THAT(LetBotPlay(board, BotTemper::Decent).Faults, ElementsAre(HasSubstr(fault)));
  }
}

TEST(EarlierMatch3Bot, AnImpatientOneFindsNothingAmissAmongAllBlockers) {
  TestGame game;
  auto level = The<Assets>().Load<BoardSettingsStaticData>("levels/match3-earlier/test/1");
  auto outcome = PlayTrial(level, {.Moves = 12, .Temper = BotTemper::Impatient});
  EXPECT_THAT(outcome.Faults, IsEmpty());
  // Without a running level PlayTrial returns an outcome that no bot has filled in, so an empty
  // list of faults alone would prove little.
  EXPECT_GE(outcome.MovesSpent, 5);
  // The window at the end may have been on its way in.
  game.Run(1);
  EXPECT_THAT(game.Survivors(), IsEmpty());
}

}  // namespace
}  // namespace minigames::match3earlier
