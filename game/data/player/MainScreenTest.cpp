/*
 * Checks that the main screen's answer fills its nested records, which restoration periods are
 * accepted, and how the two progress shares treat odd counters.
 */
#include "game/data/player/MainScreen.h"

#include "engine/data/Records.h"

namespace data {

TEST(MainScreen, IsReadFromAnAnswerThatAlsoServesTheOlderTown) {
  // The user id comes as text, one number is null, and keys such as "isInfinite" have no field;
  // the answer must still be read.
  auto screen = FromJsonText<Ref<MainScreen>>(R"({
      "actionPoints": {"userId": "12", "currentAmount": 7, "nextPointRestoredInSec": null, "isInfinite": false},
      "resources": {"coinsAmount": 30, "resourcesAmount": 4},
      "userInfo": {"currentLevel": {"currentLevel": 2, "progress": {"counter": {"current": 1, "target": 4}}}},
      "notificationBadges": {"everydayRewardAvailability": "NOT_AVAILABLE", "missions": [{"status": "PROGRESS_REACHED"}]}})");

  EXPECT_EQ(screen->ActionPoints.UserId, 12);
  EXPECT_EQ(screen->Resources.CoinsAmount, 30);
  EXPECT_EQ(screen->UserInfo.CurrentLevel.Progress.ToFloat(), 0.25f);
  EXPECT_EQ(screen->NotificationBadges.EverydayRewardAvailability, EverydayRewardAvailability::NOT_AVAILABLE);
  EXPECT_EQ(screen->NotificationBadges.Missions.at(0).Status, MissionStatus::PROGRESS_REACHED);
}

TEST(ActionPoints, ANullPeriodIsTheUsualOneAndAMissingOneNone) {
  auto periodIn = [](std::string_view text) { return ToIsoText(FromJsonText<ActionPoints>(text).RestorationPeriod); };
  // The period is written back in hours, minutes and seconds, so 90 seconds become 1 minute 30.
  EXPECT_EQ(periodIn(R"({"restorationPeriod": "PT90S"})"), "PT0H1M30S");
  EXPECT_EQ(periodIn(R"({"restorationPeriod": null})"), "PT0H2M0S");
  EXPECT_EQ(periodIn("{}"), "PT0H0M0S");
  EXPECT_THROW(periodIn(R"({"restorationPeriod": "00:02:00"})"), BadData);
}

TEST(Progress, ItsTwoSharesDifferOnlyWithoutATarget) {
  struct Case {
    int Current, Target;
    float AsFloat, Relative;
  };
  // For 5 of 0, ToFloat takes the target as 1 and clamps 5 to 1, while RelativeProgress gives 0.
  // With a target both clamp alike: -3 of 10 to 0, 15 of 10 to 1.
  for (auto [current, target, asFloat, relative] :
       {Case{5, 0, 1, 0}, {-3, 10, 0, 0}, {15, 10, 1, 1}, {1, 2, 0.5f, 0.5f}}) {
    Progress progress{{current, target}};
    EXPECT_EQ(progress.ToFloat(), asFloat);
    EXPECT_EQ(progress.Counter.RelativeProgress(), relative);
  }
}

}  // namespace data
