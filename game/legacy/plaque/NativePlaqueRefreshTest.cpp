/*
 * Counts what the host is sent in stretches of game time, to see how changes of the points, the
 * configuration and disposal steer the reminders.
 */
#include "game/legacy/plaque/NativePlaqueRefresh.h"

#include "game/api/player/GlintraPointsParser.h"
#include "game/api/test/ApiFixture.h"
#include "game/host/test/TestBridge.h"

namespace legacy {

namespace {

struct NativePlaqueRefreshTest : api::ApiFixture {
  void Begin(std::string config) {
    // The answer must be in place first, as the constructor of the subject asks for it.
    Servers->Answer("PlaqueConfig.json", std::move(config));
    Subject = New<NativePlaqueRefresh>();
    Game.Frame();
  }
  void ChangePoints() { The<api::ApiData>().Get<api::GlintraPointsParser>()->SetData({}, true); }
  int RequestsWithin(float seconds) {
    int before = int(Host.Sent().size());
    Game.Run(seconds);
    return int(Host.Sent().size()) - before;
  }

  host::TestBridge Host;
  Ref<NativePlaqueRefresh> Subject;
};

}  // namespace

TEST_F(NativePlaqueRefreshTest, EachChangeOfThePointsBeginsTheCountAnew) {
  Begin(R"({"Repeats": 25, "PeriodS": 2})");
  // The timer runs already, but without a change there is nothing left to send.
  EXPECT_EQ(RequestsWithin(9), 0);
  ChangePoints();
  EXPECT_EQ(RequestsWithin(2), 1);
  ChangePoints();
  // One of the first ten was used before this change, which sets the count back to ten. Without
  // that, nine would come. The 60 seconds have room for 30 ticks, so it is the limit that stops
  // them.
  EXPECT_EQ(RequestsWithin(60), 10);
  Subject->Dispose();
  ChangePoints();
  EXPECT_EQ(RequestsWithin(10), 0);
}

TEST_F(NativePlaqueRefreshTest, StaysOffWithoutASoundConfiguration) {
  Game.ExpectError("(no cache)");
  for (auto config : {"", R"({"Repeats": 3, "PeriodS": 0})", R"({"Repeats": 0, "PeriodS": 2})"}) {
    Begin(config);
    ChangePoints();
    EXPECT_EQ(RequestsWithin(10), 0) << config;
  }
}

}  // namespace legacy
