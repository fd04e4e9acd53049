/*
 * Follows the timer through two restored points after a prepared backend answer, with the game's
 * time scale at 0 while it waits.
 */
#include "game/minigames/frame/energy/EnergyGainTimer.h"

#include "game/api/player/ActionPointsParser.h"
#include "game/api/test/ApiFixture.h"
#include "game/minigames/frame/mediator/MiniGameTovnikMediator.h"

namespace minigames::frame {

namespace {

struct EnergyGainTimerTest : api::ApiFixture {};

}  // namespace

TEST_F(EnergyGainTimerTest, CountsDownToEachPointWhichIsThenThere) {
  Servers->Answer("user/action-points", R"({"userId": "1", "currentAmount": 0, "capacity": 2,
      "restorationPeriod": "PT2M", "nextPointRestoredAt": null, "nextPointRestoredInSec": 75,
      "isInfinite": false, "infiniteUntil": null, "infiniteInSec": null})");
  auto& mediator = The<MiniGameTovnikMediator>();
  Await(Game, mediator.UpdateActionPointsData());

  auto timer = Game.Blank<EnergyGainTimer>();
  timer->ActivateTimer();
  // A little real time may have passed since the answer, and fractions are cut off: 74.9 seconds
  // show as 01:14.
  EXPECT_THAT(timer->Timer->GetText(), testing::AnyOf("01:14", "01:15"));
  // A paused game's energy comes back, too.
  The<Clock>().SetTimeScale(0);
  Game.Run(76);
  EXPECT_EQ(mediator.ActionPoints->Value(), 1);
  // The second point is due at 75 + 120 = 195 seconds, so after 76 about 119 are left, or 01:59.
  EXPECT_THAT(timer->Timer->GetText(), testing::StartsWith("01:5"));
  Game.Run(120);
  // 196 seconds in, both points of the capacity are back.
  EXPECT_EQ(mediator.ActionPoints->Value(), 2);
  EXPECT_FALSE(timer->Background->IsActive()) << "There is nothing left to wait for";
}

}  // namespace minigames::frame
