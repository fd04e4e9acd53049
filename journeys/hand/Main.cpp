// Plays the game by lines from the standard input, without a window. The script `hand` starts it.
#include <iostream>

#include "engine/base/TakeValue.h"
#include "engine/host/Options.h"
#include "engine/text/StringTables.h"
#include "journeys/hand/Hand.h"
#include "journeys/player/RunAsJourney.h"

namespace journeys {

namespace {

struct Options {
  std::string Player = "settler";
  std::filesystem::path Folder = "build/pictures/hand";
  Player::Setup Setup{.ShowsFinishedMissions = true, .ShowsTownNews = true, .IsGuided = true, .HearsOfSeasons = true};

  static Options Read(std::span<char*> words);
};

// Throws an `ArgumentError` for one that the game doesn't speak.
std::string Spoken(std::string_view language) {
  Runtime runtime;
  The<StringTables>().SelectLocale(language);
  return std::string(language);
}

Options Options::Read(std::span<char*> words) {
  Options options;
  for (size_t i = 0; i < words.size(); ++i) {
    std::string_view option = words[i];
    auto value = [&] { return TakeValue(words, i); };
    if (option == "--player") {
      options.Player = PreparedPlayer(value());
    } else if (option == "--folder") {
      options.Folder = value();
    } else if (option == "--language") {
      options.Setup.Language = Spoken(value());
    } else if (option == "--size") {
      options.Setup.Screen = ParseSize(value());
    } else if (option == "--region-map") {
      options.Setup.IsRegionMap = true;
    } else if (option == "--alone") {
      options.Setup.IsGuided = options.Setup.HearsOfSeasons = false;
      options.Setup.ShowsTownNews = options.Setup.ShowsFinishedMissions = false;
    } else {
      throw ArgumentError(fmt::format("There is no option '{}'; see --help", option));
    }
  }
  return options;
}

void PlayByHand(const Options& options) {
  Player player(options.Player, options.Setup);
  Hand hand(player, std::filesystem::absolute(options.Folder));
  // The mark lets a program that plays know where an answer ends.
  for (std::string line; std::cout << "> " << std::flush, std::getline(std::cin, line);) {
    std::cout << hand.Follow(line);
  }
  std::cout << '\n' << std::flush;
  // Who stops in the midst of something leaves much behind.
  std::_Exit(0);
}

}  // namespace

}  // namespace journeys

int main(int argumentCount, char** arguments) {
  return journeys::RunAsJourney(argumentCount, arguments, [](std::span<char*> words) {
    auto options = journeys::Options::Read(words);
    return journeys::OwnJourney{"Hand", "Plays", [options] { journeys::PlayByHand(options); }};
  });
}
