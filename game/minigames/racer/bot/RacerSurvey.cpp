#include "game/minigames/frame/bot/GameBots.h"
#include "game/minigames/racer/bot/RacerTrial.h"

namespace minigames::racer {

namespace {

// Up to here, one wheel may do.
constexpr int LastEasyLevel = 7;

std::string Describe(const RacerTrial::Outcome& race) {
  return fmt::format("{} after {:4.1f} s, {:3.0f}% : {:3.0f}%",
                     !race.IsWon   ? "stuck"
                     : *race.IsWon ? "won  "
                                   : "lost ",
                     race.Seconds, race.Progress.Player * 100, race.Progress.Bot * 100);
}

// Tells for each course how a race goes with a wheel for each piece, and how with one circle for all.
bool RunRaces(std::span<const std::string_view> arguments, const std::function<void(const std::string&)>& tell) {
  bool isSound = true;
  for (auto argument : arguments) {
    auto [first, last] = frame::GameBots::LevelsNamed(argument);
    for (int level = first; level <= last; ++level) {
      auto good = RacerTrial{.Level = level}.Play();
      auto round = RacerTrial{.Level = level, .Always = Sketch::Circle}.Play();
      bool isProven = good.IsWon == true && (level <= LastEasyLevel || round.IsWon != true);
      tell(fmt::format("{:2}: {}, {:2} wheels; with one circle {}{}", level, Describe(good), good.Wheels,
                       Describe(round), isProven ? "" : "  FAULT, slowest on " + good.SlowestPiece));
      isSound &= isProven;
    }
  }
  return isSound;
}

GAME_BOT("racer", RunRaces)

}  // namespace

}  // namespace minigames::racer
