/*
 * Plays through the onboarding of both towns over the routes, as the game would. Plain requests
 * speak for the present town, while those sent with "Bearer " reach the older one, and each town
 * keeps its own step. The expected names come from the rules, so a change to the order of steps
 * there has to be followed here.
 */
#include "standins/backend/test/TestBackend.h"

namespace standins::backend {

TEST(OnboardingRoutes, OnlyTheCurrentStepMovesOnAndTheEndIsNoStep) {
  TestBackend backend;
  auto advance = [&](const std::string& step) {
    return backend.Post("v2/onboarding/steps/" + step + "/advancement")["currentStep"];
  };
  EXPECT_EQ(backend.Get("v2/onboarding/steps")["currentStep"], "first_district");
  // A step that exists but isn't the current one changes nothing, and neither does the repeated
  // one below.
  EXPECT_EQ(advance("user_level_up"), "first_district");
  EXPECT_EQ(advance("first_district"), "mini_games");
  EXPECT_EQ(advance("first_district"), "mini_games");
  EXPECT_EQ(backend.Send(HttpMethod::Post, "v2/onboarding/steps/nonsense/advancement").Response.Status, 404);

  backend.Send(HttpMethod::Put, "v2/onboarding/completion");
  // The completed state has to outlive a restart, and its name must not be among the five steps.
  backend.Restart();
  Json told = backend.Get("v2/onboarding/steps");
  EXPECT_EQ(told["steps"].size(), 5);
  EXPECT_EQ(std::ranges::count(told["steps"], told["currentStep"]), 0);
}

// A game ends the steps from the last one only: "mini_games" comes earlier and stays, and what is
// finished stays so. Both ways of starting a game are tried.
TEST(OnboardingRoutes, AGameThatBeginsAtTheLastStepEndsTheSteps) {
  for (auto& [before, after] : std::vector<std::pair<std::string, std::string>>{
           {"mini_games", "mini_games"}, {"long_term_goal", "finished"}, {"finished", "finished"}}) {
    for (auto [scheme, game] : {std::pair("OAuth ", "v1/mini-game/start?miniGameBusinessId=match3&level=1"),
                                std::pair("Bearer ", "merge/v1/game/start")}) {
      TestBackend backend;
      backend.Change({{"Onboarding", {{"Step", before}}}});
      backend.SendAs(scheme + backend.Token, HttpMethod::Post, game);
      EXPECT_EQ(backend.Get("v2/onboarding/steps")["currentStep"], after);
    }
  }
}

TEST(OnboardingRoutes, TheOlderTownHasItsOwnStepsButNoneForWhoKnowsThePresentOne) {
  TestBackend backend;
  auto current = [&] {
    return Json::parse(
        backend.SendAs("Bearer " + backend.Token, HttpMethod::Get, "v2/onboarding/steps").Response.Body)["currentStep"];
  };
  auto advance = [&](const std::string& step) {
    auto path = "v2/onboarding/steps/" + step + "/advancement";
    return Json::parse(backend.SendAs("Bearer " + backend.Token, HttpMethod::Post, path).Response.Body)["currentStep"];
  };
  EXPECT_EQ(current(), "mini_games");
  EXPECT_EQ(advance("mini_games"), "districts") << "The great machine is there from the start";
  // This is the name of the rest, not of a step. The next request for the steps tells the real
  // one, "quick_onboard".
  EXPECT_EQ(advance("districts"), "user_first_completed_mission") << "That is enough for a visit";
  EXPECT_EQ(current(), "quick_onboard");
  EXPECT_EQ(backend.Get("v2/onboarding/steps")["currentStep"], "first_district");
  advance("quick_onboard");
  EXPECT_EQ(current(), "user_first_level_up");
  // Using the service marks a later step as learnt, so the advancement below passes over it.
  backend.Control(HttpMethod::Post, "players/new/services/CABBO");
  advance("user_first_level_up");
  EXPECT_EQ(current(), "more_mini_games") << "Whoever has used a partner's service needs nobody to point at them";

  // This player never touched the older town, yet finds it finished because the present one is.
  TestBackend other;
  other.Send(HttpMethod::Put, "v2/onboarding/completion");
  auto reply = other.SendAs("Bearer " + other.Token, HttpMethod::Get, "v2/onboarding/steps");
  EXPECT_EQ(Json::parse(reply.Response.Body)["currentStep"], "ONBOARDING_FINISHED");
}

}  // namespace standins::backend
