/*
 * Claims level rewards through the API data and counts the review requests that reach a test
 * bridge. The calendar is moved by whole days, as the limits depend on the date.
 */
#include "game/legacy/events/ReviewRequestEvent.h"

#include "engine/files/Preferences.h"
#include "engine/frame/Calendar.h"
#include "game/api/player/LevelUpRewardParser.h"
#include "game/api/test/ApiFixture.h"
#include "game/host/test/TestBridge.h"

namespace legacy {

namespace {

struct ReviewRequestEventTest : api::ApiFixture {
  void ClaimLevel(int level) {
    The<api::ApiData>().Get<api::LevelUpRewardParser>()->SetData({}, {level}, false, true);
    ShowMainScreen();
  }
  // Either direction will do, since the event checks on each change without looking at the value.
  void ShowMainScreen() { IsIdle->Set(!IsIdle->Value()); }
  // Since the last time.
  int TakeRequests() {
    int count = int(Host.Sent(host::GameTypes::REVIEW_REQUEST).size());
    return count - std::exchange(_counted, count);
  }

  host::TestBridge Host;
  Ref<Property<bool>> IsIdle = New<Property<bool>>(false);
  // Declared after the bridge and the property, because members are made in this order and the
  // constructor may already send.
  Ref<ReviewRequestEvent> Subject = New<ReviewRequestEvent>({.IsMainScreenIdle = IsIdle});

 private:
  int _counted = 0;
};

}  // namespace

TEST_F(ReviewRequestEventTest, TwoLevelsAskForAReviewButNotOnOneDay) {
  ClaimLevel(3);
  EXPECT_EQ(TakeRequests(), 0);
  ClaimLevel(4);
  EXPECT_EQ(TakeRequests(), 1);
  ClaimLevel(4);
  EXPECT_EQ(TakeRequests(), 0);
  ClaimLevel(10);
  EXPECT_EQ(TakeRequests(), 0);
  The<Calendar>().Jump(std::chrono::hours(24));
  ShowMainScreen();
  EXPECT_EQ(TakeRequests(), 0) << "it was dropped, not postponed";
}

TEST_F(ReviewRequestEventTest, WhoIsSeenFirstAtAHighLevelIsNotAsked) {
  ClaimLevel(11);
  ClaimLevel(10);
  EXPECT_EQ(TakeRequests(), 0);
}

TEST_F(ReviewRequestEventTest, AfterThreeCountedRequestsThereAreNoMore) {
  for (int day = 0; day < 5; ++day) {
    // The state is forced back to `Ready` each day, so only the counter can stop the requests,
    // after days 0, 1 and 2.
    The<Preferences>().Set(ReviewRequestEvent::ReviewRequestSecondStageKey, std::string("ready"));
    ShowMainScreen();
    EXPECT_EQ(TakeRequests(), day < 3 ? 1 : 0) << day;
    The<Calendar>().Jump(std::chrono::hours(24));
  }
  The<Preferences>().Set(ReviewRequestEvent::ReviewRequestFirstStageKey, std::string("Ready"));
  // The constructor would send the ready first stage at once if the limit weren't checked before
  // it.
  New<ReviewRequestEvent>({.IsMainScreenIdle = IsIdle});
  EXPECT_EQ(TakeRequests(), 0);
}

}  // namespace legacy
