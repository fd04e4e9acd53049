// The newcomer as a program of its own, without a window. The script `week` starts it.
#include <gmock/gmock.h>

#include "engine/base/ParseNumber.h"
#include "journeys/week/Newcomer.h"
#include "journeys/week/RequestHands.h"
#include "journeys/week/ScreenHands.h"

namespace journeys {

namespace {

struct WeekOptions {
  int Days = 7;
  int Seed = 1;
  bool IsQuick = false;
} Options;

void ReadOptions(std::span<char*> arguments) {
  const std::map<std::string_view, int*> numbers{{"--days", &Options.Days}, {"--seed", &Options.Seed}};
  for (auto word = arguments.begin(); word != arguments.end(); ++word) {
    if (std::string_view(*word) == "--quick") {
      Options.IsQuick = true;
      continue;
    }
    auto number = numbers.find(*word);
    if (number == numbers.end()) throw ArgumentError(fmt::format("There is no option '{}'; see ./week --help", *word));
    auto value = ++word == arguments.end() ? std::nullopt : ParseNumber<int>(*word);
    if (!value || *value < 0) throw ArgumentError(fmt::format("{} wants a number such as 3", number->first));
    *number->second = *value;
  }
}

void Live(Hands& hands, const std::function<void(int day)>& atNight) {
  Newcomer newcomer(hands, [](const std::string& line) { std::puts(line.c_str()); });
  newcomer.PlayFirstHour();
  atNight(0);
  for (int day = 1; day <= Options.Days; ++day) {
    newcomer.PlayDay();
    atNight(day);
  }
  fmt::print("\n{}\n", newcomer.Diary().Table());
  EXPECT_THAT(newcomer.Diary().Complaints(), testing::IsEmpty());
}

}  // namespace

// As a test, it fails on all that a journey fails on.
TEST(Week, OfANewcomer) {
  if (Options.IsQuick) {
    RequestHands hands(Options.Seed);
    return Live(hands, [](int) {});
  }
  ScreenHands hands(Options.Seed);
  Live(hands, [&](int day) { hands.Player().Picture(fmt::format("week/day-{}", day)); });
}

}  // namespace journeys

int main(int argumentCount, char** arguments) {
  std::setvbuf(stdout, nullptr, _IOLBF, 0);
  GTEST_FLAG_SET(brief, true);
  testing::InitGoogleMock(&argumentCount, arguments);
  try {
    journeys::ReadOptions({arguments + 1, arguments + argumentCount});
  } catch (const std::exception& failure) {
    fmt::print(stderr, "{}\n", failure.what());
    return 2;
  }
  return RUN_ALL_TESTS();
}
