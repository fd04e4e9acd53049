/*
 * Drives whole levels and checks how they end: once, with the first loss or at the finish, and how
 * the van gets past an obstacle. Ends and Lost gather what the level and its boxes tell, so a test
 * that puts up another level has to call Follow again.
 */
#include "engine/collide/BoxCollider.h"
#include "engine/scene/Instantiate.h"
#include "game/minigames/strap/load/BoxesContainer.h"
#include "game/minigames/strap/test/StrapFixture.h"

namespace minigames::strap {

struct DeliveryTest : StrapFixture {
  DeliveryTest() { Follow(); }

  void Follow() {
    AddTo(Game, Level->Finished().Subscribe([this](bool isWon) { Ends.push_back(isWon); }));
    AddTo(Game, Level->Boxes->Lost().Subscribe([this](auto&) { ++Lost; }));
  }

  std::vector<bool> Ends;
  int Lost = 0;
};

TEST_F(DeliveryTest, IsLostOnceWithTheFirstThingThatFallsOut) {
  Level->Owner().Destroy();
  Text.Load = {"gift -0.5", "gift 0.5"};
  Level = Delivery::Load(Text, Tape);
  Follow();
  Game.Run(3);
  EXPECT_EQ(Level->Boxes->Ratio(), 1) << "Nothing moves before the start";

  Level->DriveOff();
  Game.Run(0.3f);
  EXPECT_EQ(Lost, 0);
  Game.Run(3);
  EXPECT_THAT(Ends, testing::ElementsAre(false));
  // Both gifts fall out, yet Ends has one entry, as the second loss finds the level over.
  EXPECT_EQ(Lost, 2);
  EXPECT_EQ(Level->Boxes->Ratio(), 0);
  EXPECT_LT(Level->Car->Distance(), Level->Finish / 2) << "It has stopped";
  EXPECT_LT(Level->Car->ForwardSpeed(), 0.2f);
}

TEST_F(DeliveryTest, IsWonAtTheFinishWhateverHappensLater) {
  Stick({-1.15f, 1.2f}, {1.15f, 1.2f});
  Level->DriveOff();
  Game.Run(7);
  EXPECT_THAT(Ends, testing::ElementsAre(true));
  EXPECT_GE(Level->Car->Distance(), Level->Finish);
  float place = Level->Car->Distance();
  // A start after the end must do nothing, so the van stays exactly where it was.
  Level->DriveOff();
  Game.Run(1);
  EXPECT_EQ(Level->Car->Distance(), place);

  // Somebody takes it out.
  Level->Boxes->Boxes()[0]->GetTransform().SetPosition({0, 1, 50});
  Game.Run(0.5f);
  EXPECT_EQ(Lost, 1);
  // The boxes still tell of the loss, but the level already has its outcome.
  EXPECT_EQ(Ends.size(), 1);
}

TEST_F(DeliveryTest, WhatHoldsTheVanUpIsPushedAsideAfterASecond) {
  Stick({-1.15f, 1.2f}, {1.15f, 1.2f});
  // Its friction is stronger than the motor alone.
  auto rock = New<SceneObject>("Rock");
  rock->AddComponent<BoxCollider>();
  rock->AddComponent<Body>()->Mass = 40;
  PutIntoScene(rock, &Level->GetTransform());
  rock->GetTransform().SetLocalPosition({0, 0.5f, 2.6f});
  Level->DriveOff();
  Game.Run(0.5f);
  // The van is looked at 0.5 s, 0.9 s and 1.9 s after the start: stuck between the first two, and
  // further on by more than 0.05 at the last.
  float stuckAt = Level->Car->Distance();
  Game.Run(0.4f);
  EXPECT_NEAR(Level->Car->Distance(), stuckAt, 0.01f);
  Game.Run(1);
  EXPECT_GT(Level->Car->Distance(), stuckAt + 0.05f);
}

}  // namespace minigames::strap
