#include "journeys/monkey/Monkey.h"

namespace journeys {

namespace {

int NumberFromEnvironment(const char* name, int otherwise) {
  const char* text = std::getenv(name);
  return text ? std::stoi(text) : otherwise;
}

// The seed also chooses among these.
constexpr std::array Languages{"kk", "en", "ru"};
constexpr std::array Screens{IntVec2(1280, 720), IntVec2(375, 812), IntVec2(320, 568), IntVec2(375, 812)};

class Monkeys : public testing::TestWithParam<const char*> {};

}  // namespace

// `TOWN_MONKEY_SEED=7 TOWN_MONKEY_MINUTES=10 ./test Monkeys` has other ones play for longer.
TEST_P(Monkeys, BreakNothingAndFindTheWayBack) {
  auto seed = uint32_t(NumberFromEnvironment("TOWN_MONKEY_SEED", 1));
  int minutes = NumberFromEnvironment("TOWN_MONKEY_MINUTES", 2);
  Player player(GetParam(), {.Language = Languages[seed % Languages.size()],
                             .Screen = Screens[seed % Screens.size()],
                             .Seed = seed,
                             .ShowsFinishedMissions = true,
                             .ShowsTownNews = true,
                             .IsGuided = true});
  Monkey monkey(player, seed);

  for (int played = 0; played < minutes && !HasFailure(); played += 2) {
    monkey.Play(2min);
    monkey.GoHome();
    // It may have signed in as somebody else, such as the builder, whose town the backend knows nothing of.
    if (player.Host().Player() != GetParam()) {
      player.Host().SignIn(GetParam());
      monkey.GoHome();
    }
    player.CheckUp();
  }
  // The monkey has judged the refusals that it can bring about itself.
  EXPECT_THAT(player.Servers().Requests().With(" -> 4"),
              testing::Each(testing::AnyOf(testing::StartsWith("HEAD"), testing::HasSubstr("bad-token"))))
      << "The backend refuses only what an honest game doesn't ask";
  for (auto& [button, taps] : monkey.Tapped()) Log::Info("Monkey: {} taps on {}", taps, button);
}

INSTANTIATE_TEST_SUITE_P(, Monkeys, testing::Values("new", "settler", "mayor"),
                         [](auto& run) { return std::string(run.param); });

}  // namespace journeys
