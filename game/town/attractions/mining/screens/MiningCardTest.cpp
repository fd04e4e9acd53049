/*
 * Checks two calculations of MiningCard: which capsules appear in which order, and how long it is
 * until the reward. Both lean on ShownProgress, which adds 10 to the real progress.
 */
#include "game/town/attractions/mining/screens/MiningCard.h"

#include "engine/test/TestGame.h"

namespace town::attractions {
namespace {

using namespace std::chrono_literals;
using data::RewardType;

TEST(MiningCard, ShowsEachReachedKindOnceAndThenTheLockedTiers) {
  // This is shown as 7500, and a level must lie below the shown value to be reached, so it is the
  // highest progress that still locks the third tier.
  MiningCard card{.Progress = 7490};
  // Level 5000 stands after 7500 and is still gathered with 2500. Its Experience of 7 is dropped,
  // because that kind already has its 5.
  card.Tiers = {
      {2500, {{.Experience = 5}}},
      {7500, {{.Promocodes = {1, 2}}, {.Experience = 9, .ActionPoints = 3}}},
      {5000, {{.Experience = 7, .ActionPoints = 1}}},
      {10000, {{.Experience = 1}}},
  };
  auto capsules = card.Capsules();
  EXPECT_EQ(capsules, (std::vector<MiningCapsule>{
                          {RewardType::Experience, 5},
                          {RewardType::ActionPoints, 1},
                          {RewardType::ActionPoints, 3, true, LockLevel::Level_3},
                          {RewardType::Experience, 9, true},
                          {RewardType::Promo_Code_Chomvel, 2, true},
                          {RewardType::Experience, 1, true, LockLevel::Level_4},
                      }));
  card.Progress = 10000;
  EXPECT_EQ(std::ranges::count(card.Capsules(), true, &MiningCapsule::IsLocked), 0);
}

// A record at 2499 is below the first tier and counts as none, while one at 2500 decides even at
// progress 0. Without a record the period start at 21:00 server time holds: from 9:20 that is 11 h
// 40 min away, at 21:30 it is 30 minutes past, and from 22:00 it is 23 h away.
TEST(MiningCard, TakesTheRewardsTimeFromItsRecordOrElseFromTheEvening) {
  using enum Mining::Status;
  constexpr DateTime Midnight = std::chrono::sys_days(std::chrono::March / 3 / 2025);
  constexpr int64_t Noon = std::chrono::floor<std::chrono::seconds>(Midnight + 12h).time_since_epoch().count();
  struct Case {
    int Progress;
    std::optional<Mining> Record;
    TimeSpan ServerTime;
    std::optional<TimeSpan> Left;
  } cases[] = {
      {2400, {}, 9h, {}},
      {2400, Mining{1, 2499, AVAILABLE}, 9h, {}},
      {0, Mining{1, 2500, AVAILABLE}, 9h, 0h},
      {2500, Mining{1, 2500, REWARD_COLLECTED, Noon}, 9h, 3h},
      {2490, {}, 9h + 20min, 11h + 40min},
      {2500, {}, 21h + 30min, -30min},
      {2500, {}, 22h, 23h},
  };
  for (auto& [progress, record, serverTime, left] : cases) {
    SCOPED_TRACE(&progress - &cases[0].Progress);
    // The device's clock is 7 hours behind the server's here, so a result that skipped the offset
    // would be visibly wrong.
    DateTime now = Midnight + serverTime - 7h;
    auto time = MiningCard{.Progress = progress, .Record = record, .ServerOffset = 7h}.RewardTime(now);
    EXPECT_EQ(time ? std::optional(*time - now) : std::nullopt, left);
  }
}

}  // namespace
}  // namespace town::attractions
