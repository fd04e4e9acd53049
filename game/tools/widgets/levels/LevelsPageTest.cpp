/*
 * Plays the levels scene through one claim and two jumps, and checks each time that the claim
 * button agrees with the level in the middle.
 */
#include "engine/assets/SceneLoader.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/tools/widgets/levels/LevelScrollerDelegate.h"
#include "game/tools/widgets/levels/RewardMenu.h"
#include "game/ui/zorvik/common/UIButton.h"
#include "game/ui/zorvik/screens/widgets/ZorvikSnap.h"

namespace tools::widgets {

TEST(LevelsPage, OffersToClaimWhatWaitsInTheMiddleAndNothingOnTheWay) {
  TestGame game;
  The<SceneLoader>().Load("widgets/Levels");
  game.Run(0.5f);
  auto levels = The<World>().Find<LevelScrollerDelegate>();
  auto snap = The<World>().Find<ui::zorvik::ZorvikSnap>();
  auto claim = levels->Menu()->ClaimButton();
  // Looks the level up anew at each call, since a claim or a jump changes the answer.
  auto selected = [&] { return levels->SelectedLevel()->Level; };
  EXPECT_EQ(selected().Level, 4) << "the first with a reward";
  EXPECT_TRUE(claim->IsInteractable());

  claim->Click();
  EXPECT_EQ(selected().CommonRewards.Status, api::RewardStatus::Claimed);

  // The jump takes 0.4 seconds: 0.1 seconds in, the row is still moving, and after 0.6 in all it
  // has come to rest.
  snap->JumpTo(4, 0.4f);
  game.Run(0.1f);
  EXPECT_FALSE(claim->IsInteractable());
  game.Run(0.5f);
  EXPECT_TRUE(claim->IsInteractable());
  // Jumps count from 0 and levels from 1, so 10 is level 11.
  snap->JumpNow(10);
  game.Run(0.1f);
  EXPECT_EQ(selected().Level, 11);
  EXPECT_FALSE(claim->IsInteractable()) << "it is still locked";
}

}  // namespace tools::widgets
