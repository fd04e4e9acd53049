/*
 * Checks which strips stay on the frame, how the tape on the roll limits them, that ice refuses
 * them, and that malformed levels throw. The tests lead strips by two points and then look at the
 * Builder's strips and lengths. A refused strip must leave nothing behind, since later steps count
 * on the strips that are there.
 */
#include <gmock/gmock.h>

#include "game/minigames/strap/test/StrapFixture.h"

namespace minigames::strap {

using BuilderTest = StrapFixture;

TEST_F(BuilderTest, OnlyALongEnoughStripFromFrameToFrameStays) {
  struct Case {
    const char* What;
    Vec2 From, To;
    bool Stays;
  };
  for (auto& [what, from, to, stays] : {
           Case{"across", {-1.15f, 1.5f}, {1.15f, 1.5f}, true},
           Case{"upright", {0, 0.6f}, {0, 3}, true},
           Case{"over the edge", {-1.2f, 1}, {5, 1}, true},
           Case{"a little short of the frame", {-1.15f, 1}, {0.8f, 1}, true},
           Case{"from a little inside of the frame", {-0.8f, 1}, {1.15f, 1}, true},
           Case{"a touch near the frame", {-0.8f, 1}, {-0.7f, 1}, false},
           Case{"as short as may be", {-1.15f, 1}, {-1.15f, 1.5f}, true},
           Case{"shorter", {-1.15f, 1}, {-1.15f, 1.49f}, false},
           Case{"into the load", {-1.15f, 1}, {0, 1.8f}, false},
           Case{"from the load to the load", {0, 1.5f}, {0.5f, 1.8f}, false},
       }) {
    Stick(from, to);
    EXPECT_EQ(Strips(), stays) << what;
    // The tolerance is wide because the step onto the frame may move an end. The cap is for the
    // strip led to x = 5, which is clamped to the van long before.
    EXPECT_NEAR(Level->Builder->CalculateLength(), stays ? std::min(glm::distance(from, to), 2.5f) : 0, 0.36f) << what;
    if (!stays) continue;
    // Its end is taken back to where it began.
    auto peaks = Level->Builder->Ropes()[0]->Peaks();
    // This leaves a length of 0, less than a strip needs to stick, so the next case begins without
    // strips.
    Stick(peaks[1], peaks[0]);
    EXPECT_EQ(Strips(), 0) << what;
  }
}

TEST_F(BuilderTest, NoStripIsLongerThanTheTapeThatIsLeft) {
  // This strip is 2.3 long, which leaves 1.7 of the tape. The next one wants 2.3 too, but ends
  // after 1.7 at x = 0.55, away from the frame.
  Stick({-1.15f, 1}, {1.15f, 1});
  EXPECT_NEAR(Level->Builder->LeftRatio(), 1.7f / Tape, 0.01f);

  // The second one doesn't reach the other side, and comes off.
  Level->Builder->Begin({-1.15f, 2});
  Level->Builder->Move({1.15f, 2});
  EXPECT_NEAR(Level->Builder->Ropes()[1]->Length(), 1.7f, 0.01f);
  EXPECT_NEAR(Level->Builder->LeftRatio(), 0, 0.01f);
  Level->Builder->Drop();
  EXPECT_EQ(Strips(), 1);

  // It takes 1.55 of the 1.7, so 0.15 is left, less than the 0.2 a new strip must exceed.
  Stick({-1.15f, 1.4f}, {-1.15f, 2.95f});
  EXPECT_EQ(Strips(), 2);
  Level->Builder->Begin({0, 0.6f});
  Level->Builder->Move({0, 0.7f});
  EXPECT_EQ(Strips(), 2) << "0.15 are too little to begin with";

  // Whoever takes an end again has its whole strip and the rest.
  Level->Builder->Begin({-1.15f, 2.95f});
  // The other end sticks at y = 1.4, so the hand is 2.3 away from it, but the strip gets 0.15 +
  // 1.55.
  Level->Builder->Move({1.15f, 1.4f});
  EXPECT_NEAR(Level->Builder->InHand()->Length(), 1.7f, 0.01f);
}

TEST_F(BuilderTest, NothingSticksToIce) {
  Text.Ice = {"left 1.2", "top 0"};
  // The ice is part of the level's text, so the level has to be loaded again.
  Level = Delivery::Load(Text, Tape);
  for (auto [from, to] :
       {std::pair(Vec2(-1.15f, 1.3f), Vec2(1.15f, 1.3f)), {{1.15f, 1.1f}, {-3, 1.1f}}, {{0, 0.6f}, {0.1f, 4}}}) {
    Stick(from, to);
    EXPECT_EQ(Strips(), 0);
  }
  // Both ends miss the ice here, which shows that the rest of the left side still takes tape.
  Stick({-1.15f, 1.6f}, {1.15f, 1.2f});
  EXPECT_EQ(Strips(), 1);
}

TEST_F(BuilderTest, WhatIsRefusedAsALevelIsToldBy) {
  for (auto* thing : {"gift", "gift x", "elephant 0", "gift 0.8", "gift 0 1.5"}) {
    EXPECT_THROW(Delivery::Load({.Load = {thing}}, Tape), BadData) << thing;
  }
  // A level without any load is refused as well, not just one with a bad line.
  EXPECT_THROW(Delivery::Load({}, Tape), BadData);
  EXPECT_THROW(Delivery::Load({.Load = {"gift 0"}, .Ice = {"behind 0"}}, Tape), BadData);
}

}  // namespace minigames::strap
