#pragma once

#include "game/minigames/racer/Race.h"

namespace minigames::racer {

// One race of the bot against the rival, without a screen. The bot sees what comes, needs a moment to draw for it, and
// its wheels go the way of those that a finger draws.
struct RacerTrial {
  int Level = 1;
  // Instead of that level's.
  std::string Pieces;
  // The only wheel that it draws, instead of one for each piece.
  std::optional<Sketch> Always;
  // Instead of what the road asks for: lines such as a slip of the finger or a child draws, one after the other, with
  // so many seconds between two of them.
  std::vector<std::vector<Vec2>> Scribbles;
  float TimeBetweenScribbles = 60;
  // How far it looks ahead, in units, and how long a stroke takes it, in seconds.
  float Foresight = 5, DrawingTime = 0.5f;
  float FramesPerSecond = 30;

  struct Outcome {
    // Nothing when nobody has come to the finish.
    std::optional<bool> IsWon;
    // Of real time, as the game runs faster.
    float Seconds = 0;
    // How far each has got, and how many wheels the bot has drawn.
    RideProgress Progress;
    int Wheels = 0, Rescues = 0;
    // How far above its piece of the road the bot's car has been.
    float Highest = 0;
    // For which part of the race each has seen the other.
    float Together = 0;
    // Where the bot has lost most of its time, by the name of the piece.
    std::string SlowestPiece;
  };
  Outcome Play() const;
};

}  // namespace minigames::racer
