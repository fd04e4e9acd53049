// One storm as a program of its own, without a window. The script `storm` starts it.
#include "engine/base/ParseNumber.h"
#include "journeys/player/RunAsJourney.h"
#include "journeys/storm/Storm.h"

namespace journeys {

namespace {

constexpr std::array Players{"settler", "mayor", "gamer", "new"};
const std::map<std::string_view, Storm::Doings> Doings{{"monkey", Storm::Doings::Monkey},
                                                       {"arcade", Storm::Doings::Arcade},
                                                       {"bookkeeper", Storm::Doings::Bookkeeper},
                                                       {"older", Storm::Doings::OlderMonkey},
                                                       {"older-bookkeeper", Storm::Doings::OlderBookkeeper}};

uint32_t ToNumber(std::string_view word) {
  auto number = ParseNumber<int>(word);
  if (!number || *number < 0) throw ArgumentError(fmt::format("'{}' is no number such as 3; see --help", word));
  return uint32_t(*number);
}

// SEED MINUTES DOINGS PLAYER, where "any" leaves the last two to the seed. "sockets" are the
// bookkeeper's, over real ones.
Storm ReadStorm(std::span<char*> words) {
  if (words.size() != 4) throw ArgumentError("It wants a seed, minutes, doings and a player");
  Storm storm{.Seed = ToNumber(words[0]), .Length = std::chrono::minutes(ToNumber(words[1]))};
  std::string_view doings = words[2], player = words[3];
  auto what = Doings.find(doings);
  if (doings == "sockets") {
    storm.Over = Wire::Sockets;
    what = Doings.find("bookkeeper");
  }
  if (doings == "any") what = std::next(Doings.begin(), storm.Seed % Doings.size());
  if (what == Doings.end()) throw ArgumentError(fmt::format("Nobody does '{}' in a storm; see --help", doings));
  storm.What = what->second;
  storm.Who = player == "any" ? Players[storm.Seed / Doings.size() % Players.size()] : PreparedPlayer(player);
  // Others find most of the games locked.
  if (storm.What == Storm::Doings::Arcade && storm.Who != "mayor") storm.Who = "gamer";
  // Newcomers are led, and have nothing to keep accounts of.
  bool keepsBooks = storm.What == Storm::Doings::Bookkeeper || storm.What == Storm::Doings::OlderBookkeeper;
  if (keepsBooks && storm.Who == "new") storm.Who = Players.front();
  return storm;
}

}  // namespace

}  // namespace journeys

int main(int argumentCount, char** arguments) {
  return journeys::RunAsJourney(argumentCount, arguments, [](std::span<char*> words) {
    auto storm = journeys::ReadStorm(words);
    return journeys::OwnJourney{"Storm", fmt::format("Seed{}", storm.Seed), [storm] { LiveThrough(storm); }};
  });
}
