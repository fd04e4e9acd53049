#include "game/minigames/frame/bot/GameBots.h"
#include "game/minigames/racer/bot/RacerTrial.h"

namespace minigames::racer {

namespace {

// Up to here, one wheel may do.
constexpr int LastEasyLevel = 7;

std::string Describe(const RacerTrial::Outcome& race) {
  return fmt::format("{} {:4.1f} s {:3.0f}:{:<3.0f}",
                     !race.IsWon   ? "stuck"
                     : *race.IsWon ? "won  "
                                   : "lost ",
                     race.Seconds, race.Progress.Player * 100, race.Progress.Bot * 100);
}

// How races go with a wheel for each piece, for somebody who is slow to draw, and with one circle for all.
bool RaceOver(int level, const frame::BotTeller& tell) {
  auto good = RacerTrial{.Level = level}.Play();
  auto slow = RacerTrial{.Level = level, .Foresight = 3, .DrawingTime = 1.2f}.Play();
  auto round = RacerTrial{.Level = level, .Always = Sketch::Circle}.Play();
  bool isProven = good.IsWon == true && (level <= LastEasyLevel || round.IsWon != true);
  tell(fmt::format("{:2}: {}, {:2} wheels, {:2.0f}% together; slow: {}; one circle: {}{}", level, Describe(good),
                   good.Wheels, good.Together * 100, Describe(slow), Describe(round),
                   isProven ? "" : "  FAULT, slowest on " + good.SlowestPiece));
  return isProven;
}

// How each wheel gets over one piece, for whoever designs it.
void TryWheels(std::string_view piece, const frame::BotTeller& tell) {
  std::string line = fmt::format("{}:", piece);
  for (auto& wheel : EnumMembers<Sketch>()) {
    auto race = RacerTrial{.Pieces = fmt::format("start {} road finish", piece), .Always = Sketch(wheel.Value)}.Play();
    line += fmt::format("  {} {}", wheel.Name, Describe(race));
  }
  tell(line);
}

GAME_BOT("racer", frame::LevelBot{.Prove = RaceOver, .Try = TryWheels})

}  // namespace

}  // namespace minigames::racer
