// Players of the whole game as a program of their own, without a window. The scripts `week` and `bot merge` start it.
#include <gmock/gmock.h>

#include "engine/base/ParseNumber.h"
#include "journeys/merge/MergeDays.h"
#include "journeys/player/RunAsJourney.h"
#include "journeys/week/Newcomer.h"
#include "journeys/week/RequestHands.h"
#include "journeys/week/ScreenHands.h"

namespace journeys {

namespace {

// Filled by ReadOptions before a journey is chosen. Days stays empty without its option, because
// the two journeys have different defaults: 7 and 14.
struct WeekOptions {
  std::optional<int> Days;
  int Seed = 1;
  bool IsQuick = false;
  // Only the merge-two game.
  bool IsMerge = false;
} Options;

void ReadOptions(std::span<char*> arguments) {
  const std::map<std::string_view, bool*> switches{{"--quick", &Options.IsQuick}, {"--merge", &Options.IsMerge}};
  for (auto word = arguments.begin(); word != arguments.end(); ++word) {
    std::string_view name = *word;
    if (auto found = switches.find(name); found != switches.end()) {
      *found->second = true;
      continue;
    }
    // Checked before a value is taken, so that an unknown option is reported by its own name.
    if (name != "--days" && name != "--seed")
      throw ArgumentError(fmt::format("There is no option '{}'; see --help", name));
    // Moves on to the value, which the loop then steps past. When the option is the last word
    // there is no value, and the throw below comes before the loop could step beyond the end.
    auto value = ++word == arguments.end() ? std::nullopt : ParseNumber<int>(*word);
    if (!value || *value < 0) throw ArgumentError(fmt::format("{} wants a number such as 3", name));
    name == "--days" ? Options.Days = *value : Options.Seed = *value;
  }
}

void Tell(const std::string& line) { std::puts(line.c_str()); }

// Night 0 follows the first hour, so `--days 0` plays that hour alone. Complaints are checked
// after the table is printed, and thus a failing week still shows its figures.
void Live(Hands& hands, const std::function<void(int day)>& atNight) {
  Newcomer newcomer(hands, Tell);
  newcomer.PlayFirstHour();
  atNight(0);
  for (int day = 1; day <= Options.Days.value_or(7); ++day) {
    newcomer.PlayDay();
    atNight(day);
  }
  fmt::print("\n{}\n", newcomer.Diary().Table());
  EXPECT_THAT(newcomer.Diary().Complaints(), testing::IsEmpty());
}

void LiveAWeek() {
  if (Options.IsQuick) {
    RequestHands hands(Options.Seed);
    // These hands have no screen to take a picture of at night.
    return Live(hands, [](int) {});
  }
  ScreenHands hands(Options.Seed);
  Live(hands, [&](int day) { hands.Player().Picture(fmt::format("week/day-{}", day)); });
}

void MergeForAFortnight() {
  MergeDays player(uint32_t(Options.Seed), Tell);
  for (int day = 1; day <= Options.Days.value_or(14); ++day) {
    player.PlayDay();
    player.Player().Picture(fmt::format("merge/day-{}", day));
  }
  player.Leave();
  EXPECT_THAT(player.Complaints(), testing::IsEmpty());
}

}  // namespace

}  // namespace journeys

int main(int argumentCount, char** arguments) {
  using namespace journeys;
  // Into a pipe or a file, output would otherwise be held back in blocks; by lines, the diary can
  // be followed while it is written.
  std::setvbuf(stdout, nullptr, _IOLBF, 0);
  return RunAsJourney(argumentCount, arguments, [](std::span<char*> words) {
    // Has to come first, since the choice of the journey depends on it.
    ReadOptions(words);
    return Options.IsMerge ? OwnJourney{"Fortnight", "OfMerging", MergeForAFortnight}
                           : OwnJourney{"Week", "OfANewcomer", LiveAWeek};
  });
}
