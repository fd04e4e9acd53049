/*
 * Checks the tower of boxes that the robot carries: how boxes leave it when one is detached, and
 * how those that stay sway with the robot. Each test loads a tower of its own size first, then
 * reads it through `BoxPicker` while `Game` lets time pass.
 */
#include "engine/frame/Clock.h"
#include "game/minigames/runner/backpack/AnimationBoxesSwinging.h"
#include "game/minigames/runner/backpack/DetachBox.h"
#include "game/minigames/runner/test/TestLevel.h"

namespace minigames::runner {

TEST_F(TestLevel, AHitTakesABoxAndAllAboveItInOneChange) {
  Load(6);
  auto& tower = *Level->Hero->BoxPicker;
  std::vector<int> counts;
  AddTo(Game, tower.Updated().Subscribe([&] { counts.push_back(Boxes()); }));
  auto fourth = tower.List()[3], top = tower.List()[5], bottom = tower.List()[0];

  fourth->Owner().GetComponent<DetachBox>()->Detach();
  // Of six boxes the fourth goes with the two above it: three stay, and the change is told once,
  // not three times.
  EXPECT_THAT(counts, testing::ElementsAre(3));
  top->Owner().GetComponent<DetachBox>()->Detach();
  EXPECT_EQ(Boxes(), 3) << "It had left the tower already, and only falls by itself now";
  bottom->Owner().GetComponent<DetachBox>()->Detach();
  EXPECT_THAT(counts, testing::ElementsAre(3, 0));
  Game.Run(3.2f);
  EXPECT_FALSE(fourth);
  EXPECT_FALSE(top);
}

TEST_F(TestLevel, BoxesLieOnEachOtherAndSwayWithTheRobot) {
  Load(12);
  auto& boxes = Level->Hero->BoxPicker->List();
  for (size_t i = 1; i < boxes.size(); ++i) {
    // The local height is already the distance from the box below, so nothing is subtracted.
    float apart = boxes[i]->GetTransform().LocalPosition().y;
    EXPECT_NEAR(apart, boxes[i - 1]->BoxHeight + boxes[i]->BoxHeight, 1e-4f);
  }
  auto lean = [&] { return boxes.back()->GetTransform().Position().x - boxes.front()->GetTransform().Position().x; };
  Level->Hero->Movement->CanMove = true;
  Steer(1);
  Game.Run(0.15f);
  float swing = lean();
  EXPECT_LT(swing, -0.05f) << "It lags behind";
  // A pause in the midst of it.
  The<Clock>().SetTimeScale(0);
  Game.Run(0.5f);
  EXPECT_FLOAT_EQ(lean(), swing);
  The<Clock>().SetTimeScale(1);
  Game.Run(4);
  EXPECT_NEAR(lean(), 0, 0.02f);
}

}  // namespace minigames::runner
