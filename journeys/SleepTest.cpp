// A long sleep.
#include "engine/frame/Calendar.h"
#include "journeys/player/Player.h"
#include "journeys/player/Town.h"

namespace journeys {

// With the lid closed no frames run, and the steady clock stands still.
TEST(Sleep, DISABLED_AComputerThatHasSleptForAnHourHasItsEnergy) {
  Player player("settler");
  player.WaitFor("Hud/Timer");
  player.Wait(1s);
  The<Calendar>().Jump(std::chrono::hours(1));
  player.Wait(2s);
  EXPECT_EQ(player.Read("Hud/Energy"), std::to_string(EnergyOf(player)));
  player.Game().TakeErrors();
}

}  // namespace journeys
