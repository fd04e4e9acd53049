#include "journeys/merge/MergeDays.h"

namespace journeys {

// `./bot merge` plays two weeks.
TEST(MergeDays, TwoVisitsEndWithTheEnergyAndAreRemembered) {
  std::string diary;
  MergeDays player(1, [&](const std::string& line) { diary += line + '\n'; });
  player.PlayDay(2);
  player.Leave();
  EXPECT_THAT(player.Complaints(), testing::IsEmpty()) << diary;
}

}  // namespace journeys
