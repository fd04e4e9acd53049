/*
 * Plays levels over a run of seeds and sums up how many moves the wins took. `Parse` turns words
 * into options and a list of levels, each with a `Play` function that hides how its game is run.
 * `Run` plays each level with each seed, collects the moves needed and has `RatesOf` make a line
 * of them. Bad arguments end in an `ArgumentError`, while faults in a game are told and the survey
 * goes on.
 */
#include "game/minigames/match3/bot/Survey.h"

#include "engine/assets/Assets.h"
#include "engine/base/ParseNumber.h"
#include "game/minigames/match3/bot/Trial.h"
#include "game/minigames/match3/levels/LevelFile.h"

namespace match3 {

namespace {

// The greatest int, so that lost games sort to the end and count as over the limit.
constexpr int NeverWon = std::numeric_limits<int>::max();

int PositiveNumber(std::string_view text) {
  // A first seed and a number of seeds are added up.
  constexpr int Most = 1'000'000'000;
  // The greatest number twice is 2,000,000,000, which still fits an int.
  auto number = ParseNumber<int>(text);
  if (!number || *number < 1 || *number > Most)
    throw ArgumentError(fmt::format("'{}' is no number, level or option; see ./bot --help", text));
  return *number;
}

// A file, a number, or two of them with a dash between.
std::vector<Survey::Level> LevelsNamed(std::string_view name, const Survey::Source& source) {
  if (name.ends_with(".json")) return {source.Read(DataFile::Read(std::filesystem::absolute(name)))};
  // Searched from the second character, so a leading minus stays with the number and is turned
  // down there. "12-15" gives the levels 12 to 15.
  size_t dash = name.find('-', 1);
  int first = PositiveNumber(name.substr(0, dash));
  int last = dash == name.npos ? first : PositiveNumber(name.substr(dash + 1));
  std::vector<Survey::Level> levels;
  // A range that runs backwards, such as 15-12, adds no level.
  for (int number = first; number <= last; ++number) {
    auto level = source.Find(number);
    if (!level) throw ArgumentError(fmt::format("There is no level {}", number));
    levels.push_back(std::move(*level));
  }
  return levels;
}

Survey::Level LiveLevel(const Ref<LevelConfig>& level) {
  // Captures the reference by value, as the function outlives this call. The values below follow
  // the order of the fields in `Trial`.
  auto play = [level](const Survey::Game& game) {
    return Trial{level, game.Seed, game.Moves, game.Temper, game.FramesPerSecond}.Play();
  };
  return {level->Name, level->TaskConfig.MaximumNumberSteps, play};
}

std::string MovesText(int moves) { return moves == NeverWon ? "-" : std::to_string(moves); }

std::string RatesOf(int limit, std::vector<int> needed) {
  std::ranges::sort(needed);
  int games = int(needed.size());
  // A win with exactly `limit` moves is still within it, hence the upper bound.
  auto wins = std::ranges::upper_bound(needed, limit) - needed.begin();
  auto line = fmt::format("{:3} moves win {:3}%; needed for", limit, wins * 100 / games);
  for (int percent : {10, 33, 50, 67, 80, 90, 97}) {
    // The share is rounded up to whole games: 33% of 40 is 13.2, so the 14th smallest is shown, at
    // index 13. This needs at least one game, which `Parse` sees to by refusing numbers below 1.
    line += fmt::format("  {}%: {:>2}", percent, MovesText(needed[(games * percent + 99) / 100 - 1]));
  }
  return line;
}

}  // namespace

Survey::Source Survey::LiveLevels() {
  auto find = [](int number) -> std::optional<Level> {
    auto level = The<Assets>().Load<LevelsListConfig>("config/match3/Levels")->Find(number);
    return level ? std::optional(LiveLevel(level)) : std::nullopt;
  };
  return {find, [](const DataFile& file) { return LiveLevel(LevelFile::Read(file)); }};
}

Survey Survey::Parse(std::span<const std::string_view> arguments, const Source& source) {
  Survey survey;
  // The pointers lead into `survey`, so a word sets its field directly, and an option given twice
  // keeps the last number.
  const std::map<std::string_view, int*> numbers{{"--seeds", &survey.Seeds},
                                                 {"--first-seed", &survey.FirstSeed},
                                                 {"--budget", &survey.Budget},
                                                 {"--fps", &survey.FramesPerSecond}};
  const std::map<std::string_view, bool*> flags{{"--impatient", &survey.IsImpatient},
                                                {"--each", &survey.TellsEachSeed}};
  for (size_t i = 0; i < arguments.size(); ++i) {
    std::string_view word = arguments[i];
    if (flags.contains(word)) {
      *flags.at(word) = true;
    } else if (numbers.contains(word)) {
      // Steps on to the number, which is then not read as a level.
      if (++i == arguments.size()) throw ArgumentError(fmt::format("{} wants a number after it", word));
      *numbers.at(word) = PositiveNumber(arguments[i]);
    } else {
      std::ranges::move(LevelsNamed(word, source), std::back_inserter(survey.Levels));
    }
  }
  if (survey.Levels.empty()) throw ArgumentError("Which levels? See ./bot --help");
  return survey;
}

bool Survey::Run(const std::function<void(const std::string&)>& tell) const {
  bool isSound = true;
  for (auto& level : Levels) {
    auto name = std::filesystem::path(level.Name).stem().string();
    std::vector<int> needed;
    std::string each = "   ";
    for (int seed = FirstSeed; seed < FirstSeed + Seeds; ++seed) {
      Game game{.Seed = seed, .FramesPerSecond = FramesPerSecond};
      // Only a level's own limit lets the impatient one meet both endings.
      if (IsImpatient) {
        game.Temper = BotTemper::Impatient;
      } else {
        // A larger budget shows how many moves a game beyond the limit would have needed. With a
        // limit of 30 and a budget of 100, a win after 34 moves is noted as 34, but isn't among
        // the wins with 30.
        game.Moves = std::max(Budget, level.Moves);
      }
      auto outcome = level.Play(game);
      each += " " + MovesText(needed.emplace_back(outcome.IsWin ? outcome.MovesSpent : NeverWon));
      for (auto& fault : outcome.Faults) {
        // A game with faults still counts in the rates.
        tell(fmt::format("{}: FAULT with seed {} after {} moves: {}", name, seed, outcome.MovesSpent, fault));
        isSound = false;
      }
    }
    tell(fmt::format("{}: {}", name, RatesOf(level.Moves, needed)));
    if (TellsEachSeed) tell(each);
  }
  return isSound;
}

}  // namespace match3
