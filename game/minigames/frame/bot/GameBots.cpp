#include "game/minigames/frame/bot/GameBots.h"

#include "engine/base/Failure.h"
#include "engine/base/ParseNumber.h"

namespace minigames::frame {

namespace {

// Filled before the program begins.
std::map<std::string_view, GameBots::Runner>& AllBots() {
  static std::map<std::string_view, GameBots::Runner> bots;
  return bots;
}

}  // namespace

bool GameBots::Add(std::string_view name, Runner run) { return AllBots().emplace(name, run).second; }

GameBots::Runner GameBots::Find(std::string_view name) {
  auto bot = AllBots().find(name);
  return bot == AllBots().end() ? nullptr : bot->second;
}

std::pair<int, int> GameBots::LevelsNamed(std::string_view text) {
  size_t dash = text.find('-');
  auto first = ParseNumber<int>(text.substr(0, dash));
  auto last = dash == text.npos ? first : ParseNumber<int>(text.substr(dash + 1));
  if (!first || !last || *first < 1 || *last < *first)
    throw ArgumentError(fmt::format("'{}' is no level or option; see ./bot --help", text));
  return {*first, *last};
}

}  // namespace minigames::frame
