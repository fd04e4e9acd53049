/*
 * Checks daily quests over many days by moving the backend's clock. The fixture begins with a
 * subscriber, and `SleepWell` takes them to the next day. Asking for `Quests` is not without
 * effect: it marks the day's list as seen, so `Status` has to be read before it where that
 * matters.
 */
#include "standins/backend/test/TestBackend.h"

namespace standins::backend {

namespace {

struct QuestsOfTheDay : testing::Test {
  QuestsOfTheDay() { Subscribe(true); }

  void Subscribe(bool isSubscriber) { Backend.Change({{"Account", {{"HasGlintra", isSubscriber}}}}); }
  Json Quests() { return Backend.Post("v1/mission/glintra-daily")["missions"]; }
  void Use(const std::string& partner) { Backend.Control(HttpMethod::Post, "players/new/services/" + partner); }
  void SleepWell() {
    Backend.Now += std::chrono::days(1);
    Backend.SignIn("new");
  }
  Json Status() { return Backend.Get("v1/glintra-daily/status")["status"]; }

  TestBackend Backend;
};

}  // namespace

TEST_F(QuestsOfTheDay, SubscribersHaveFourEachDayWithOnePromoCodeAWeek) {
  std::set<std::string> names;
  // Six whole weeks, long enough for the turns to bring up all 24 names.
  for (int day = 0; day < 42; ++day) {
    Json quests = Quests();
    ASSERT_EQ(quests.size(), 4u);
    std::set<std::string> partners;
    int codes = 0;
    for (auto& quest : quests) {
      partners.insert(quest["category"]);
      names.insert(quest["name"]);
      // Only the first reward is looked at, so this counts quests that have a code and neither
      // stars nor points.
      codes += quest["reward"][0]["type"] == "PROMO_CODE";
    }
    EXPECT_EQ(partners.size(), 4u) << day;
    // Day 0 is a Monday, which makes 4 the Friday.
    EXPECT_EQ(codes, day % 7 == 4 ? 1 : 0) << "days from a Monday on: " << day;
    SleepWell();
  }
  EXPECT_EQ(names.size(), 24u);
  Subscribe(false);
  EXPECT_TRUE(Quests().empty());
  EXPECT_EQ(Status()["hasDaily"], false);
}

TEST_F(QuestsOfTheDay, UsingAServiceGetsOnWithItsQuestAndPaysOnce) {
  EXPECT_EQ(Status()["hasNewMissions"], true);
  // Of all days, one whose first quest takes two uses.
  while (Quests()[0]["progress"]["target"] != 2 || Quests()[0]["reward"].size() != 2) SleepWell();
  EXPECT_EQ(Status()["hasNewMissions"], false);
  std::string partner = Quests()[0]["category"];
  // Any use of a service earns 10 points by itself, quest or not.
  int promised = Quests()[0]["reward"][1]["amount"], usual = 10;
  constexpr const char* statuses[] = {"IN_PROGRESS", "COMPLETED", "COMPLETED"};
  auto points = [&]() -> int { return Backend.State()["Wallet"]["Points"]; };
  for (int use = 0; use < 3; ++use) {
    int before = points();
    Use(partner);
    EXPECT_EQ(Quests()[0]["status"], statuses[use]);
    // The first use brings 10 points, the second 10 and the promised ones.
    if (use < 2) EXPECT_EQ(points() - before, usual + (use == 1 ? promised : 0));
  }
  EXPECT_EQ(Backend.State()["DailyQuestLog"]["Stars"], Quests()[0]["reward"][0]["amount"]);

  SleepWell();
  for (auto& quest : Quests()) EXPECT_EQ(quest["status"], "NEW");
  EXPECT_EQ(Backend.State()["DailyQuestLog"]["Stars"], 2) << "these are kept";
}

}  // namespace standins::backend
