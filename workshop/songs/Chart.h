#pragma once

namespace workshop::songs {

struct Song;

// A note to be caught.
struct ChartNote {
  // In beats; a length of 0 is a short note.
  double Beat;
  double Length;
  // From 0, the left one, to 4.
  int Lane;
};

// For how many seconds a note falls.
constexpr double FallSeconds = 2;

// The notes of a song, as it is played in a round: about one a second in the first, two in the second and three in the
// third. They are those of the tune that weigh most, higher ones lie further to the right, and a finger can get from
// each to the next.
std::vector<ChartNote> ChartOf(const Song& song, int round);

}  // namespace workshop::songs
