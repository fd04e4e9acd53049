/*
 * Keeps a table of bots by name and turns the words of a command line into calls of a bot. A
 * LevelBot is wrapped into a Runner that first reads all words into a list of trials and then
 * plays them in order. Solutions are written as JSON files into the asset folder.
 */
#include "game/minigames/frame/bot/GameBots.h"

#include "engine/assets/Assets.h"
#include "engine/base/ParseNumber.h"
#include "engine/files/File.h"
#include "engine/files/GameFolder.h"

namespace minigames::frame {

namespace {

constexpr std::string_view Solve = "--solve";

// Filled before the program begins.
std::map<std::string_view, GameBots::Runner>& AllBots() {
  // Built at the first call, so bots that register from static initialisers in other files find it
  // ready, in whatever order those run. The keys are views, so a name has to outlive the table, as
  // a literal does.
  static std::map<std::string_view, GameBots::Runner> bots;
  return bots;
}

std::pair<int, int> LevelsNamed(std::string_view text) {
  size_t dash = text.find('-');
  auto first = ParseNumber<int>(text.substr(0, dash));
  // "7" gives 7 to 7 and "3-5" gives 3 to 5. Without a dash, the `substr` above takes the whole
  // text. "0" and "5-3" are refused.
  auto last = dash == text.npos ? first : ParseNumber<int>(text.substr(dash + 1));
  if (!first || !last || *first < 1 || *last < *first)
    throw ArgumentError(fmt::format("'{}' is no level or option; see ./bot --help", text));
  return {*first, *last};
}

bool PlayLevels(const LevelBot& bot, std::span<const std::string_view> arguments, const BotTeller& tell) {
  // For a bot without Solve the option isn't counted and is read like any other word.
  auto options = bot.Solve ? std::ranges::count(arguments, Solve) : 0;
  // Holds for an empty line as well as for one with nothing but options.
  if (options == std::ssize(arguments)) throw ArgumentError("Which levels? See ./bot --help");
  bool solves = options > 0, isSound = true;
  // All are read before the first is played, as a solved level is kept.
  std::vector<std::function<void()>> trials;
  for (auto argument : arguments) {
    if (solves && argument == Solve) continue;
    // The cast matters: `std::isdigit` is undefined for a negative char.
    if (bot.Try && !argument.empty() && !std::isdigit(uint8_t(argument.front()))) {
      trials.push_back([&, argument] { bot.Try(argument, tell); });
      continue;
    }
    // LevelsNamed runs here, as the capture is made, and not when the trial is played; so a wrong
    // word throws at once.
    trials.push_back([&, levels = LevelsNamed(argument)] {
      for (int level = levels.first; level <= levels.second; ++level) {
        if (solves) bot.Solve(level);
        // Prove stands on the right of `&=`, so the levels after a fault are still played. It
        // comes after Solve and so meets the new solution.
        isSound &= bot.Prove(level, tell);
      }
    });
  }
  for (auto& play : trials) play();
  return isSound;
}

}  // namespace

// False if the name is taken; the bot that was there first stays.
bool GameBots::Add(std::string_view name, Runner run) { return AllBots().emplace(name, std::move(run)).second; }

bool GameBots::Add(std::string_view name, LevelBot bot) {
  return Add(name, [bot](auto arguments, auto& tell) { return PlayLevels(bot, arguments, tell); });
}

GameBots::Runner GameBots::Find(std::string_view name) {
  auto bot = AllBots().find(name);
  return bot == AllBots().end() ? nullptr : bot->second;
}

void GameBots::Keep(const std::string& key, const std::string& solution) {
  auto file = GameFolder() / "assets" / (key + ".json");
  std::filesystem::create_directories(file.parent_path());
  WriteFile(file, solution + "\n");
  The<Assets>().Forget(key);
}

}  // namespace minigames::frame
