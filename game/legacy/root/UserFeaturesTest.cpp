/*
 * Plays several answers of the backend against one UserFeatures object, so that each step starts
 * from what the last one left. It looks at the toggles, the flags and the reports sent to the
 * host.
 */
#include "game/legacy/root/UserFeatures.h"

#include "game/api/test/ApiFixture.h"
#include "game/host/test/TestBridge.h"

namespace legacy {

using UserFeaturesTest = api::ApiFixture;

TEST_F(UserFeaturesTest, APlayersExperimentsAreReportedAndThoseOfTheLastOneForgotten) {
  host::TestBridge host;
  auto toggles = New<Dictionary<std::string, bool>>();
  // The answers switch both a and b, but only a exists here. The count of 1 further down shows
  // that b isn't added.
  toggles->Add("a", false);
  auto flags = New<Collection<std::string>>();
  auto features = AddTo(Game, New<UserFeatures>({.Toggles = toggles, .Flags = flags, .AppVersion = "1.0"}));
  auto answer = [&](std::string_view experiments) {
    Servers->Answer("v2/app/version-info",
                    fmt::format(R"({{"minimumAllowedVersion": "", "isVersionAllowed": true, "userRegionId": 0,
                        "isRegionAllowed": true, "featureToggles": {{"a": true, "b": true}}, "experimentsInfo": {}}})",
                                experiments));
  };
  // The ids of tests that were reported.
  auto load = [&](std::string_view experiments) {
    size_t before = host.Sent().size();
    answer(experiments);
    Await(Game, features->Load());
    std::vector<std::string> ids;
    // The host keeps all that was ever sent, so the reports of earlier loads are skipped.
    for (auto& report : host.Sent() | std::views::drop(before)) {
      if (report.value("message", "") == "test_ids_data")
        ids.push_back(ParseJson(report["json"].get<std::string>())["triggeredTestIds"]);
    }
    return ids;
  };

  EXPECT_THAT(load(R"({"triggeredTestIds": ["7", "8"], "flags": ["F"]})"), testing::ElementsAre("7", "8"));
  EXPECT_EQ(flags->Count(), 1);
  EXPECT_TRUE(toggles->At("a"));
  EXPECT_EQ(toggles->Count(), 1);
  EXPECT_THAT(load(R"({"triggeredTestIds": []})"), testing::ElementsAre(""));
  // Without a list of tests nothing is reported, and the flag F from the first answer is gone.
  EXPECT_THAT(load("{}"), testing::IsEmpty());
  EXPECT_EQ(flags->Count(), 0);

  // A failure holds nobody up, and what was asked for comes later.
  Servers->Answer("v2/app/version-info", "", 500);
  // Load returns although the server answers 500 with an empty body, and the toggle keeps its
  // value from before.
  Await(Game, features->Load());
  EXPECT_TRUE(toggles->At("a"));
  answer(R"({"triggeredTestIds": ["7"], "flags": ["F"]})");
  // Load isn't called again: the tries left running by the failed one pick up the new answer and
  // bring the flag.
  Game.Run(5);
  EXPECT_EQ(flags->Count(), 1);
}

}  // namespace legacy
