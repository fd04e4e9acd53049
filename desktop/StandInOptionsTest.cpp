#include "desktop/StandInOptions.h"

#include "engine/base/Failure.h"

namespace desktop {

TEST(StandInOptions, TakeTheirOwnAndLeaveTheRest) {
  std::vector<std::string_view> arguments{"--size",          "9x9",     "--player",    "mayor", "--backend",
                                          "http://Here:81/", "--fresh", "--region-map"};
  auto options = StandInOptions::Take(arguments);

  EXPECT_EQ(options.Player, "mayor");
  EXPECT_EQ(options.BackendAddress, "http://here:81");
  EXPECT_TRUE(options.StartsAfresh);
  EXPECT_TRUE(options.IsRegionMap);
  EXPECT_THAT(arguments, testing::ElementsAre("--size", "9x9"));
}

TEST(StandInOptions, RefuseWhatMakesNoSense) {
  std::vector<std::string_view> cases[] = {
      {"--player"}, {"--transcripts", ""}, {"--backend", "here:81"}, {"--backend", "http://here/v1"}};
  for (auto& arguments : cases) EXPECT_THROW(StandInOptions::Take(arguments), ArgumentError) << arguments.back();
  EXPECT_THROW(ProxyAt("here:3128"), ArgumentError);
}

TEST(StandInOptions, AProxysLoginIsTakenOutOfItsAddress) {
  EXPECT_EQ(ToText(ProxyAt("http://me:p%40ss@here:3128")),
            R"({"host":"http://here","port":"3128","login":"me","password":"p@ss"})");
}

}  // namespace desktop
