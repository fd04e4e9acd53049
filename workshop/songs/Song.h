#pragma once

#include "workshop/sounds/Score.h"

namespace workshop::songs {

// A song of the rhythm game, as a file below `content/songs/` has it: a score, and what the game wants to know of it.
struct Song : sounds::Score {
  // As the player reads them, or as keys of texts.
  std::string Title;
  std::string Author;
  // Whose lines are to be caught. In each section that is the first of these players who has one.
  std::vector<std::string> Follow;
  // The song comes in three rounds, ever fuller: players who are named here join the band in a later one.
  std::map<std::string, int> Joins;

  void Fields(engine::Fields& f);

  // As the band plays it in one of them.
  Song InRound(int round) const;
};

constexpr int Rounds = 3;

}  // namespace workshop::songs
