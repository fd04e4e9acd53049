// What `./bot strap` does.
#include "engine/assets/Assets.h"
#include "engine/data/Records.h"
#include "game/minigames/frame/bot/GameBots.h"
#include "game/minigames/strap/bot/Search.h"

namespace minigames::strap {

namespace {

// Keeps what FindStrips returns even when it is empty; ProveLevel then treats such a record like a
// missing one.
void FindTape(int level) {
  Taping taping;
  taping.Strips = FindStrips(LevelsList::Find(level));
  frame::GameBots::Keep(Taping::KeyOf(level), ToJsonText(taping));
}

// Passes when the stored strips win, the level is lost without tape, and at least 9 of 10 shaky
// drives are won. The shares for random and plain strips are told but decide nothing.
bool ProveLevel(int number, const frame::BotTeller& tell) {
  constexpr int Drives = 10, LeastWins = 9, RandomDrives = 20;
  auto& level = LevelsList::Find(number);
  auto taping = The<Assets>().Find<Taping>(Taping::KeyOf(number));
  if (!taping || taping->Strips.empty()) {
    tell(fmt::format("{:2}: FAULT: nobody knows how to tape it up", number));
    return false;
  }
  // The trial gets the whole roll, not just what the strips need: at level 10 the factor is 1.27,
  // so strips 2 long in all come with 2.54 of tape.
  auto taped = DriveTrial{level, taping->OnTheRoll(number)}.Drive(taping->Strips);
  auto loose = DriveTrial{level}.Drive({});
  int unsteady = CountUnsteadyWins(level, taping->Strips, Drives);
  tell(fmt::format(
      "{:2}: {} strips, {:3.1f} of {:3.1f}, {} after {:.1f} s, {} of {} drives by a shaky hand; without tape "
      "{} after {:.1f} s; any tape wins {:.0f}%, plain strips {:.0f}%",
      number, taping->Strips.size(), LengthOf(taping->Strips), taping->OnTheRoll(number),
      taped.IsWon ? "win" : "DON'T WIN", taped.Seconds, unsteady, Drives, loose.IsWon ? "WON" : "lost", loose.Seconds,
      100 * ShareOfRandomWins(level, taping->OnTheRoll(number), RandomDrives),
      100 * ShareOfPlainWins(level, taping->OnTheRoll(number))));
  return taped.IsWon && !loose.IsWon && unsteady >= LeastWins;
}

GAME_BOT("strap", frame::LevelBot{.Prove = ProveLevel, .Solve = FindTape})

}  // namespace

}  // namespace minigames::strap
