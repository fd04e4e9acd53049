#include "game/minigames/frame/bot/GameBots.h"
#include "game/minigames/racer/bot/RacerTrial.h"
#include "game/minigames/racer/bot/Scribbles.h"

namespace minigames::racer {

namespace {

std::string Describe(const RacerTrial::Outcome& race) {
  return fmt::format("{} {:4.1f} s {:3.0f}:{:<3.0f}",
                     !race.IsWon   ? "stuck"
                     : *race.IsWon ? "won  "
                                   : "lost ",
                     race.Seconds, race.Progress.Player * 100, race.Progress.Bot * 100);
}

// Up to here, one circle gets everywhere.
constexpr int LastEasyLevel = 1;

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

// How each wheel gets over one piece, for whoever designs it: as the help shows it, and drawn smaller.
void TryWheels(std::string_view piece, const frame::BotTeller& tell) {
  for (float size : {1.0f, 0.85f, 0.7f, 0.6f}) {
    std::string line = fmt::format("{}, {:3.0f}%:", piece, size * 100);
    for (auto& wheel : EnumMembers<Sketch>()) {
      auto stroke = StrokeOf(Sketch(wheel.Value));
      for (Vec2& point : stroke) point *= size;
      auto race = RacerTrial{.Pieces = fmt::format("start {} road finish", piece), .Scribbles = {stroke}}.Play();
      line += fmt::format("  {} {}", wheel.Name, Describe(race));
    }
    tell(line);
  }
}

// Whatever is drawn, also in haste, a car is to stay on its road.
void Scribble(const frame::BotTeller& tell) {
  constexpr float Sky = 5, Haste = 0.4f;
  constexpr int Levels[] = {2, 4, 8, 12, 15, 18, 21, 24, 27, 30, 33, 37};
  for (auto& [name, line] : OddLines()) {
    float highest = 0;
    int rescues = 0;
    for (int level : Levels) {
      for (auto& trial :
           {RacerTrial{.Level = level, .Scribbles = {line}},
            RacerTrial{.Level = level, .Scribbles = {line, StrokeOf(Sketch::Circle)}, .TimeBetweenScribbles = Haste}}) {
        auto race = trial.Play();
        highest = std::max(highest, race.Highest);
        rescues += race.Rescues;
      }
    }
    tell(fmt::format("{:18} {:3.1f} up, {:2} rescues{}", name, highest, rescues, highest < Sky ? "" : "  FAULT"));
  }
}

void TryWord(std::string_view word, const frame::BotTeller& tell) {
  word == "scribbles" ? Scribble(tell) : TryWheels(word, tell);
}

GAME_BOT("racer", frame::LevelBot{.Prove = RaceOver, .Try = TryWord})

}  // namespace

}  // namespace minigames::racer
