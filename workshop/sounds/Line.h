#pragma once

#include "engine/data/FieldType.h"

namespace workshop::sounds {

// A line of music as it is written: "c5 - a4 c5 | f5 - . .". In data it is one text, or a list of them.
//
// The words between two bars share that bar evenly; "c5/d5" shares one word's time again. "-" holds what came before,
// "." is a rest, "c4+e4" sounds together, and "!" or "?" behind a word makes it louder or softer. What the other words
// mean is up to who reads the line.
struct Line {
  struct Step {
    // In bars.
    double Start = 0;
    double Length = 0;
    std::vector<std::string> Words;
    // 1 for "!", -1 for "?".
    int Stress = 0;
  };

  std::vector<Step> Steps;
  // How many words each bar has.
  std::vector<int> Bars;

  // Throws `BadData`.
  static Line Parse(std::string_view text);

  // Throws `BadData` for a bar whose words don't go evenly into so many beats, which is how a forgotten one shows.
  void CheckBeats(int beats) const;
};

}  // namespace workshop::sounds

template <>
const engine::FieldType& engine::FieldTypeOf<workshop::sounds::Line>();
