#include "game/minigames/runner/bot/Pilot.h"
#include "game/minigames/runner/test/TestLevel.h"

namespace minigames::runner {

TEST(LevelsProvider, RefusesWhatCannotBePlayed) {
  LevelsProvider levels;
  std::vector<std::string> good(LevelPiece::Length, "....."), trap = good, poor = good;
  for (int row : {2, 3, 4}) good[size_t(row)] = trap[size_t(row)] = "o....";
  trap[6] = "..S..";
  levels.Pieces = {{"good", good}, {"trap", trap}, {"poor", poor}, {"short", {"ooo.."}}};
  auto read = [&](std::string text, int more) {
    for (int i = 0; i < more; ++i) text += " good";
    levels.Levels = {text};
    return levels.Read(1);
  };
  auto pieces = read("~good good^ good_ trap> ~trap<", 10);
  EXPECT_EQ(pieces[0].Rows[7], "....o") << "Rows begin with the nearest, and this one is mirrored";
  EXPECT_EQ(pieces[3].Turn, TypeTurn::Right);
  for (auto* text : {"trap", "nothing", "poor", "short", "good> good> good>", "good_ good^ good", "good^ good good"})
    EXPECT_THROW(read(text, 12), BadData) << text;
  EXPECT_THROW(read("good", 9), BadData);
}

// Each one in sight and in reach: thirty boxes come home with a good finger. One that is held still wins only where
// nobody has to steer. Who falls into a hole can still win.
struct EveryLevel : testing::TestWithParam<int> {};

TEST_P(EveryLevel, IsWonBySteeringOnlyAlsoAfterAFall) {
  TestGame game;
  auto frame = [&game] { game.Frame(1.0f / 40); };
  auto good = Pilot::Play(GetParam(), frame, [](Pilot& pilot) { return pilot.Steer(); });
  EXPECT_TRUE(good.IsWon);
  EXPECT_GE(good.Boxes, 30);
  auto idle = Pilot::Play(GetParam(), frame, [](Pilot&) { return 0.5f; });
  EXPECT_EQ(idle.IsWon, GetParam() <= Pilot::LastEasyLevel);
  for (auto& fallen : Pilot::PlayWithFalls(GetParam(), frame)) {
    EXPECT_EQ(fallen.Falls, 1);
    EXPECT_TRUE(fallen.IsWon) << "Only " << fallen.Boxes << " boxes can be had after a fall";
  }
}

INSTANTIATE_TEST_SUITE_P(Runner, EveryLevel, testing::Range(1, 41));

}  // namespace minigames::runner
