/*
 * Checks that a command line is read to its end before any level is solved, and that the option
 * holds for levels on both sides of it. The fake Solve just notes its levels.
 */
#include "game/minigames/frame/bot/GameBots.h"

#include <gmock/gmock.h>

namespace minigames::frame {

namespace {

std::vector<int> solved;

bool Prove(int, const BotTeller&) { return true; }
void Solve(int level) { solved.push_back(level); }

}  // namespace

TEST(GameBots, KeepNoSolutionWhenALaterWordIsWrong) {
  GameBots::Add("test", LevelBot{.Prove = Prove, .Solve = Solve});
  auto play = [](std::vector<std::string_view> words) { return GameBots::Find("test")(words, [](auto&) {}); };
  // The 3 is valid and comes first, so it would be in `solved` if levels were played while the
  // words are read.
  EXPECT_THROW(play({"3", "--solve", "x"}), ArgumentError);
  EXPECT_THAT(solved, testing::IsEmpty());
  EXPECT_TRUE(play({"3", "--solve", "5-6"}));
  EXPECT_THAT(solved, testing::ElementsAre(3, 5, 6));
}

}  // namespace minigames::frame
