/*
 * Follows the daily quests from their announcement to the reward, and checks that a player without
 * a subscription gets none. The quests show up only after a restart, so both tests load the town
 * twice before they judge the menu. In the first, quests are done by using partners' services from
 * the list, and closing the list starts the claim.
 */
#include "engine/draw/Stage.h"
#include "game/core/graph/StateMachine.h"
#include "journeys/player/RegionMap.h"

namespace journeys {

TEST(RegionMapQuests, AreAnnouncedAndDoneAtAPartnersAndTheirRewardFliesToItsPlace) {
  Player player("mayor", {.IsRegionMap = true});
  WaitForTheRegionMap(player);
  WaitForState(player, "main_screen_idle");
  EXPECT_FALSE(player.SeesNow("MainMenu/Daily/Face")) << "not in the first session";
  player.Restart();
  WaitForTheRegionMap(player);
  player.WaitFor("QuestsOpened/Primary");
  player.Wait(1s);
  player.Picture("quests/opened");
  player.Tap("QuestsOpened/Primary");
  WaitForState(player, "daily_idle");
  player.WaitFor("DailyQuests/Quest/Go");
  player.Wait(1s);
  player.Picture("quests/list");
  player.Tap("DailyQuests/Intro/Summary");
  player.Wait(1s);
  player.Picture("quests/explained");
  player.Tap("DailyQuests/Intro/Summary");

  // Two rounds at most, fewer if no quest is left to go to. SeesNow doesn't wait, so the pause at
  // the end of each round gives the list time to change before it is asked again.
  for (int use = 0; use < 2 && player.SeesNow("DailyQuests/Quest/Go"); ++use) {
    player.Tap("DailyQuests/Quest/Go");
    player.Tap("Host/Page/Action");
    player.Wait(1s);
    player.Tap("Host/Page/Close");
    player.Wait(1s);
  }
  player.WaitFor(Text("Done!"));
  player.Picture("quests/done");
  player.Tap("DailyQuests/Stars/Glass");
  player.WaitFor("RewardHint/Primary");
  player.Wait(1s);
  player.Picture("quests/star");
  player.Tap("RewardHint/Primary");
  WaitForState(player, "daily_idle");

  player.Tap("DailyQuests/Close");
  // The reward is claimed by closing the list, without a tap of its own.
  WaitForState(player, "daily_reward_to_claim");
  The<Stage>().DrawsFrames = true;
  player.Wait(1.5s);
  player.Picture("quests/claim");
  WaitForState(player, "main_screen_idle");
  player.WaitFor("MainMenu/Daily/Face");
  player.Wait(1s);
  player.Picture("quests/menu");
}

TEST(RegionMapQuests, AreForSubscribers) {
  Player player("settler", {.IsRegionMap = true});
  WaitForTheRegionMap(player);
  player.Restart();
  WaitForTheRegionMap(player);
  WaitForState(player, "main_screen_idle");
  player.Wait(2s);
  // This is already the second session, in which a subscriber would have the button, so its
  // absence is due to the missing subscription.
  EXPECT_FALSE(player.SeesNow("MainMenu/Daily/Face"));
  // The menu has no button for this player, so the list is entered by its state.
  core::graph::StateMachine::ChangeState("daily_show");
  player.WaitFor("DailyQuests/None");
  player.Wait(1s);
  player.Picture("quests/none");
  player.Tap("DailyQuests/Close");
  WaitForState(player, "main_screen_idle");
}

}  // namespace journeys
