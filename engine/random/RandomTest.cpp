/*
 * Pins down what the rest of the game relies on in the generator: fixed numbers for a fixed seed,
 * even spread, ranges kept at their extremes, and one draw for each call on ints. The tests use
 * fixed seeds, so a failure repeats.
 */
#include "engine/random/Random.h"

#include "engine/test/TestGame.h"

namespace engine {

TEST(Random, TheSameSeedGivesTheSameNumbersForever) {
  Random random(2024);
  std::vector<int> drawn;
  for (int i = 0; i < 6; ++i) drawn.push_back(random.Int(0, 1000));
  EXPECT_EQ(drawn, (std::vector<int>{576, 315, 901, 879, 707, 116})) << "saved layouts would change";

  random.SetSeed(2024);
  EXPECT_EQ(random.Int(0, 1000), drawn[0]);
}

TEST(Random, ReachesEveryNumberOfARangeAboutEquallyOften) {
  Random random(1);
  std::map<int, int> counts;
  for (int i = 0; i < 70'000; ++i) ++counts[random.Int(-3, 4)];

  EXPECT_EQ(counts.size(), 7);
  EXPECT_EQ(counts.begin()->first, -3);
  // Seven numbers, -3 to 3, share 70,000 draws, which makes 10,000 each; 5 percent either way is
  // allowed.
  for (auto [number, count] : counts) EXPECT_NEAR(count, 10'000, 500) << number;
}

TEST(Random, KeepsToRangesOfAnySize) {
  Random random(1);
  // The width of this range, 4294967295, does not fit into an int, so the calculation has to be
  // done in a wider type.
  constexpr int least = std::numeric_limits<int>::min(), most = std::numeric_limits<int>::max();
  bool isBelowZero = false, isAboveZero = false;
  for (int i = 0; i < 100; ++i) {
    int number = random.Int(least, most);
    (number < 0 ? isBelowZero : isAboveZero) = true;
    EXPECT_EQ(random.Int(5, 5), 5);
    EXPECT_EQ(random.Int(5, 2), 5);
    EXPECT_EQ(random.Float(0.3f, 0.3f), 0.3f);
    float part = random.Float(-2, 3);
    EXPECT_TRUE(part >= -2 && part <= 3) << part;
    EXPECT_LE(glm::length(random.InUnitSphere()), 1.0001f);
  }
  EXPECT_TRUE(isBelowZero && isAboveZero);
}

TEST(Random, EveryCallOnIntsDrawsOnceAlsoWithoutAChoice) {
  Random choosing(7), forced(7);
  choosing.Int(0, 100);
  // Can only give 3, yet must move the generator on as far as the call above does.
  forced.Int(3, 4);
  EXPECT_EQ(choosing.Int(0, 1000), forced.Int(0, 1000));
}

TEST(Random, AGeneratorOfOnesOwnLeavesTheSharedOneAlone) {
  TestGame game;
  The<Random>().SetSeed(5);
  int first = The<Random>().Int(0, 1'000'000);

  The<Random>().SetSeed(5);
  Random(9).Int(0, 10);
  EXPECT_EQ(The<Random>().Int(0, 1'000'000), first);
}

}  // namespace engine
