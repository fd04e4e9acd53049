/*
 * Checks when the sign appears, where it stands and when input is locked. Both tests tap, hand
 * over an answer whose end they control, run the game for a while and then look at the view.
 */
#include "game/town/ui/widgets/WaitSign.h"

#include "engine/draw/Screen.h"
#include "engine/scene/World.h"
#include "engine/tasks/CompletionSource.h"
#include "game/town/ui/test/TestUi.h"
#include "game/town/ui/widgets/WaitSignView.h"

namespace town {

namespace {

struct WaitSignTest : testing::Test {
  bool IsShown() const { return View->Owner().IsActiveInScene(); }
  Vec2 Place() const { return View->GetTransform().Child(0).Position(); }

  TestGame Game;
  TestUi Ui{Game};
  Ref<WaitSign> Sign = Ui.Root->WaitSign();
  Ref<WaitSignView> View = The<World>().Find<WaitSignView>(World::Including::Inactive);
};

}  // namespace

TEST_F(WaitSignTest, TurnsWhereThePlayerHasTouchedOnceAnAnswerIsSlow) {
  Game.Tap({100, 300});
  CompletionSource<int> quick, slow;
  auto answer = Sign->LockInputDuring(quick.GetTask());
  EXPECT_EQ(Ui.OpenLocks(), 1);
  Game.Run(0.3f);
  quick.Complete(1);
  EXPECT_EQ(answer.Result(), 1);
  EXPECT_EQ(Ui.OpenLocks(), 0);

  // To the player, what is asked for next is the same wait.
  answer = Sign->During(slow.GetTask());
  EXPECT_EQ(Ui.OpenLocks(), 0);
  EXPECT_FALSE(IsShown());
  // 0.3 and 0.3 seconds make 0.6, over the limit of 0.5, because no frame ran between the two
  // waits to set the time back to 0.
  Game.Run(0.3f);
  EXPECT_TRUE(IsShown());
  EXPECT_EQ(Place(), Vec2(100, 300));

  // During catches the failure to end its wait, then hands it on by awaiting again.
  slow.Fail(std::make_exception_ptr(Failure("No line")));
  EXPECT_THROW(answer.Result(), Failure);
  Game.Run(1);
  EXPECT_FALSE(IsShown());
}

TEST_F(WaitSignTest, IsAllOnTheScreenThoughTheFingerWasAtItsEdgeOrTheScreenIsTurned) {
  Game.Tap({2, 810});
  CompletionSource<> answer;
  auto wait = Sign->During(answer.GetTask());
  Game.Run(1);
  // The disc's radius is 32, so 2 becomes 32 and 810 becomes 780.
  EXPECT_EQ(Place(), Vec2(32, 812 - 32));
  The<Screen>().SetSize({812, 375});
  Game.Run(0.1f);
  EXPECT_LT(Place().y, 375);
}

}  // namespace town
