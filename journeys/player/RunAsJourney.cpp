/*
 * Runs a program's own journey as a single Google Test, so that its expectations and failures
 * count as in any test. The framework takes its flags out of the arguments first, and the caller's
 * read makes a journey of the rest. A standard exception while reading is printed and gives 2;
 * otherwise the result of the test run is returned.
 */
#include "journeys/player/RunAsJourney.h"

#include <gmock/gmock.h>

#include "engine/files/GameFolder.h"

namespace journeys {

namespace {

class OwnTest final : public testing::Test {
 public:
  explicit OwnTest(std::function<void()> play) : _play(std::move(play)) {}

 private:
  void TestBody() override { _play(); }

  std::function<void()> _play;
};

}  // namespace

int RunAsJourney(int argumentCount, char** arguments, const std::function<OwnJourney(std::span<char*>)>& read) {
  GTEST_FLAG_SET(brief, true);
  testing::InitGoogleMock(&argumentCount, arguments);
  try {
    auto journey = read({arguments + 1, arguments + argumentCount});
    // The play is copied into the factory, since the journey itself is gone when RUN_ALL_TESTS
    // calls it.
    testing::RegisterTest(journey.Suite.c_str(), journey.Name.c_str(), nullptr, nullptr, __FILE__, __LINE__,
                          [play = journey.Play]() -> testing::Test* { return new OwnTest(play); });
  } catch (const std::exception& failure) {
    fmt::print(stderr, "{}\n", failure.what());
    return 2;
  }
  return RUN_ALL_TESTS();
}

std::string PreparedPlayer(std::string_view name) {
  auto file = GameFolder() / "standins/backend/data/players" / fmt::format("{}.json", name);
  if (name.contains('/') || !std::filesystem::exists(file)) {
    throw ArgumentError(fmt::format("There is no prepared player '{}'; see ./play --help", name));
  }
  return std::string(name);
}

}  // namespace journeys
