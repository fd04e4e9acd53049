/*
 * Checks which frames show as inputs and time change the state. Steps of 3 do not divide the
 * lengths of the markers, so the expected frames also prove that surplus time is carried over.
 */
#include "engine/vector/MarkerStates.h"

namespace engine {

namespace {

MarkerStates BirdStates() {
  return MarkerStates({{"idle", 0, 10}, {"peck", 10, 4}, {"sleep:on", 20, 4}, {"sleep", 30, 10}, {"peck:sleep", 40, 4}},
                      50);
}

std::vector<int> FramesOf(MarkerStates& states, int count) {
  std::vector<int> frames;
  for (int i = 0; i < count; ++i) {
    frames.push_back(states.Frame());
    states.Advance(3);
  }
  return frames;
}

}  // namespace

TEST(MarkerStates, ATriggerPlaysOnceAndGivesWayToTheLoop) {
  auto states = BirdStates();
  // After 9 comes 12, which is 2 in a loop of 10.
  EXPECT_THAT(FramesOf(states, 5), testing::ElementsAre(0, 3, 6, 9, 2));
  EXPECT_TRUE(states.Fire("peck"));
  // Two steps make 6, which is 2 beyond the 4 of "peck", so idle goes on at 2.
  EXPECT_THAT(FramesOf(states, 4), testing::ElementsAre(10, 13, 2, 5));
}

TEST(MarkerStates, AFlagChangesTheLoopAndWhatTriggersPlay) {
  auto states = BirdStates();
  // Without time passed, "sleep:on" would be skipped.
  states.Advance(1);

  states.SetBool("sleep", true);
  EXPECT_THAT(FramesOf(states, 6), testing::ElementsAre(20, 23, 32, 35, 38, 31));
  states.SetBool("sleep", true);
  EXPECT_EQ(states.Frame(), 34) << "it sleeps on";
  states.Fire("peck");
  EXPECT_THAT(FramesOf(states, 3), testing::ElementsAre(40, 43, 32));
  // There is no "sleep:off" marker, so idle begins directly.
  states.SetBool("sleep", false);
  EXPECT_THAT(FramesOf(states, 2), testing::ElementsAre(0, 3));
}

TEST(MarkerStates, BeginsAsleepAtOnceAndLoopsAllWithoutMarkers) {
  auto bird = BirdStates();
  bird.SetBool("sleep", true);
  EXPECT_EQ(bird.Frame(), 30);

  MarkerStates plain({}, 7);
  EXPECT_FALSE(plain.Fire("peck"));
  EXPECT_FALSE(plain.SetBool("sleep", true));
  EXPECT_THAT(FramesOf(plain, 4), testing::ElementsAre(0, 3, 6, 2));
}

}  // namespace engine
