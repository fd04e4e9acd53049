#include "game/minigames/match3/bot/Survey.h"

#include "engine/assets/Assets.h"
#include "engine/base/ParseNumber.h"
#include "game/minigames/match3/bot/Trial.h"
#include "game/minigames/match3/levels/LevelFile.h"

namespace match3 {

namespace {

constexpr int NeverWon = std::numeric_limits<int>::max();

int PositiveNumber(std::string_view text) {
  auto number = ParseNumber<int>(text);
  if (!number || *number < 1)
    throw ArgumentError(fmt::format("'{}' is no number, level or option; see ./bot --help", text));
  return *number;
}

// A file, a number, or two of them with a dash between.
std::vector<Ref<LevelConfig>> LevelsNamed(std::string_view name) {
  if (name.ends_with(".json")) return {LevelFile::Read(DataFile::Read(std::filesystem::absolute(name)))};
  auto list = The<Assets>().Load<LevelsListConfig>("config/match3/Levels");
  size_t dash = name.find('-', 1);
  int first = PositiveNumber(name.substr(0, dash));
  int last = dash == name.npos ? first : PositiveNumber(name.substr(dash + 1));
  std::vector<Ref<LevelConfig>> levels;
  for (int number = first; number <= last; ++number) {
    if (!levels.emplace_back(list->Find(number))) throw ArgumentError(fmt::format("There is no level {}", number));
  }
  return levels;
}

std::string MovesText(int moves) { return moves == NeverWon ? "-" : std::to_string(moves); }

std::string RatesOf(const LevelConfig& level, std::vector<int> needed) {
  std::ranges::sort(needed);
  int limit = level.TaskConfig.MaximumNumberSteps, games = int(needed.size());
  auto wins = std::ranges::upper_bound(needed, limit) - needed.begin();
  auto line = fmt::format("{:3} moves win {:3}%; needed for", limit, wins * 100 / games);
  for (int percent : {10, 33, 50, 67, 80, 90, 97}) {
    line += fmt::format("  {}%: {:>2}", percent, MovesText(needed[(games * percent + 99) / 100 - 1]));
  }
  return line;
}

}  // namespace

Survey Survey::Parse(std::span<const std::string_view> arguments) {
  Survey survey;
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
      if (++i == arguments.size()) throw ArgumentError(fmt::format("{} wants a number after it", word));
      *numbers.at(word) = PositiveNumber(arguments[i]);
    } else {
      std::ranges::move(LevelsNamed(word), std::back_inserter(survey.Levels));
    }
  }
  if (survey.Levels.empty()) throw ArgumentError("Which levels? See ./bot --help");
  return survey;
}

bool Survey::Run(const std::function<void(const std::string&)>& tell) const {
  bool isSound = true;
  for (auto& level : Levels) {
    auto name = std::filesystem::path(level->Name).stem().string();
    std::vector<int> needed;
    std::string each = "   ";
    for (int seed = FirstSeed; seed < FirstSeed + Seeds; ++seed) {
      // Only a level's own limit lets the impatient one meet both endings.
      auto trial = IsImpatient ? Trial{level, seed, std::nullopt, Bot::Temper::Impatient}
                               : Trial{level, seed, std::max(Budget, level->TaskConfig.MaximumNumberSteps)};
      trial.FramesPerSecond = FramesPerSecond;
      auto outcome = trial.Play();
      each += " " + MovesText(needed.emplace_back(outcome.IsWin ? outcome.MovesSpent : NeverWon));
      for (auto& fault : outcome.Faults) {
        tell(fmt::format("{}: FAULT with seed {} after {} moves: {}", name, seed, outcome.MovesSpent, fault));
        isSound = false;
      }
    }
    tell(fmt::format("{}: {}", name, RatesOf(*level, needed)));
    if (TellsEachSeed) tell(each);
  }
  return isSound;
}

}  // namespace match3
