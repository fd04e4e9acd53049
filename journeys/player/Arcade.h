#pragma once

#include "journeys/player/Player.h"

// How journeys enter arcade games.
namespace journeys {

// A visit to a game by its place on the map, and home again with a reward. Each step leaves a picture.
class ArcadeVisit {
 public:
  struct Game {
    // The folder of the pictures.
    std::string Name;
    // As the town's ground has them.
    std::string Place, Bubble;
    // What is to be seen before the game is played.
    std::string Start;
  };

  // From the HUD to where the game can be played. The help comes by itself, as it is the first time.
  ArcadeVisit(Player& player, Game game);

  void Picture(std::string_view name) const;
  // Once the level is won.
  void BringTheRewardHome() const;

 private:
  Player& _player;
  const Game _game;
  const int _coins;
};

// From the HUD into an arcade game, whose place a game of three buttons has taken: "Practice/Win", "Practice/Lose" and
// "Practice/Leave". A scene without a game is one that can't be loaded.
void EnterThePracticeGame(Player& player, const char* scene = "widgets/PracticeGame", std::string_view game = "stack");

}  // namespace journeys
