#pragma once

#include "engine/data/Fields.h"
#include "workshop/sounds/Band.h"
#include "workshop/sounds/Line.h"

namespace workshop::sounds {

// A piece of music: who plays, the chords and lines that there are, and in its form who plays which of them when.
struct Score {
  struct Player : Part {
    // Moves all notes up or down by octaves.
    int Octave = 0;
    // The note near which it plays what belongs to chords.
    std::string Around = "c4";
    // For which share of its step a note is held.
    float Hold = 0.95f;
    // The seconds from one note of a chord to the next.
    float Strum = 0;
    int Velocity = 80;

    void Fields(engine::Fields& f);
  };

  // Names its "Chords", which say how long it is, and for each player who has no rest a line. That repeats if it is
  // shorter.
  using Section = tsl::ordered_map<std::string, std::string>;

  // In beats a minute.
  float Tempo = 120;
  int Beats = 4;
  // By which share of a beat the second half of each comes late.
  float Swing = 0;
  tsl::ordered_map<std::string, Player> Players;
  std::map<std::string, Line> Chords;
  std::map<std::string, Line> Lines;
  std::vector<Section> Form;

  void Fields(engine::Fields& f);

  // When a moment is heard, which swing may delay.
  double SecondsAt(double bars) const;
};

// A score worked out into notes, each a little off in time and strength, as people play them.
struct Arrangement {
  // In the order of the players.
  std::vector<Part> Parts;
  double Seconds = 0;
};

// Throws `BadData`, which names the field.
Arrangement Arrange(const Score& score);

}  // namespace workshop::sounds
