#include "standins/backend/test/TestBackend.h"

namespace standins::backend {

TEST(OnboardingRoutes, OnlyTheCurrentStepMovesOnAndTheEndIsNoStep) {
  TestBackend backend;
  auto advance = [&](const std::string& step) {
    return backend.Post("v2/onboarding/steps/" + step + "/advancement")["currentStep"];
  };
  EXPECT_EQ(backend.Get("v2/onboarding/steps")["currentStep"], "first_district");
  EXPECT_EQ(advance("user_level_up"), "first_district");
  EXPECT_EQ(advance("first_district"), "mini_games");
  EXPECT_EQ(advance("first_district"), "mini_games");
  EXPECT_EQ(backend.Send(HttpMethod::Post, "v2/onboarding/steps/nonsense/advancement").Response.Status, 404);

  backend.Send(HttpMethod::Put, "v2/onboarding/completion");
  backend.Restart();
  Json told = backend.Get("v2/onboarding/steps");
  EXPECT_EQ(told["steps"].size(), 5);
  EXPECT_EQ(std::ranges::count(told["steps"], told["currentStep"]), 0);
}

}  // namespace standins::backend
