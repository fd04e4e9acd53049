// One storm as a program of its own, without a window. The script `storm` starts it.
#include <gmock/gmock.h>

#include "engine/base/ParseNumber.h"
#include "journeys/storm/Storm.h"

namespace journeys {

namespace {

constexpr std::array Players{"new", "settler", "mayor"};

int ToNumber(std::string_view word) {
  auto number = ParseNumber<int>(word);
  if (!number || *number < 0) throw ArgumentError(fmt::format("'{}' is no number such as 3; see --help", word));
  return *number;
}

// SEED MINUTES [PLAYER]
Storm ReadStorm(std::span<char*> words) {
  if (words.size() < 2 || words.size() > 3) throw ArgumentError("It wants a seed, its minutes and maybe a player");
  Storm storm{.Seed = uint32_t(ToNumber(words[0])), .Length = std::chrono::minutes(ToNumber(words[1]))};
  storm.Who = words.size() == 3 ? words[2] : Players[storm.Seed % Players.size()];
  return storm;
}

// Log and pictures go by the name of the test.
class StormTest : public testing::Test {
 public:
  explicit StormTest(Storm storm) : _storm(std::move(storm)) {}

 private:
  void TestBody() override { LiveThrough(_storm); }

  Storm _storm;
};

}  // namespace

}  // namespace journeys

int main(int argumentCount, char** arguments) {
  GTEST_FLAG_SET(brief, true);
  testing::InitGoogleMock(&argumentCount, arguments);
  try {
    auto storm = journeys::ReadStorm({arguments + 1, arguments + argumentCount});
    testing::RegisterTest("Storm", fmt::format("Seed{}", storm.Seed).c_str(), nullptr, nullptr, __FILE__, __LINE__,
                          [storm]() -> testing::Test* { return new journeys::StormTest(storm); });
  } catch (const std::exception& failure) {
    fmt::print(stderr, "{}\n", failure.what());
    return 2;
  }
  return RUN_ALL_TESTS();
}
