/*
 * Feeds `Options::Parse` one command line with many options at once, then a row of bad ones that
 * must each end in an `ArgumentError`.
 */
#include "engine/host/Options.h"

#include "engine/base/Failure.h"

namespace engine {

TEST(Options, TakeWhatTheCommandLineSays) {
  // The 11 has to match the arguments: a larger number would add empty ones, which are refused as
  // unknown options.
  auto options =
      Options::Parse(std::array<std::string_view, 11>{"--headless", "--seconds", "2.5", "--size", "750x1624", "--notch",
                                                      "44", "--scene", "Town", "--picture", "/tmp/town.png"});
  EXPECT_TRUE(options.IsHeadless);
  EXPECT_EQ(options.Seconds, 2.5f);
  EXPECT_EQ(options.Size, IntVec2(750, 1624));
  EXPECT_EQ(options.Notch, 44);
  EXPECT_EQ(options.Scene, "Town");
  EXPECT_EQ(options.Picture, "/tmp/town.png");
}

TEST(Options, RefuseWhatMakesNoSense) {
  // Among these are values that are missing, empty or really the next option, and a width too
  // large for an `int`. A failure prints the last argument of its case.
  for (std::vector<std::string_view> wrong : std::initializer_list<std::vector<std::string_view>>{
           {"--what"},
           {"Town"},
           {"--seconds"},
           {"--scene", ""},
           {"--picture", ""},
           {"--picture", "--headless"},
           {"--seconds", "5s"},
           {"--seconds", "-1"},
           {"--seconds", "nan"},
           {"--notch", "1000"},
           {"--size", "375"},
           {"--size", "375x"},
           {"--size", "375x0"},
           {"--size", "375x812x1"},
           {"--size", "99999999999x812"},
       }) {
    EXPECT_THROW(Options::Parse(wrong), ArgumentError) << wrong.back();
  }
}

}  // namespace engine
