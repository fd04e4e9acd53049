#pragma once

// Keys are numbered as in MIDI: the middle C, "c4", is 60.
namespace workshop::sounds {

// The key of a note ("c4", "f#5", "bb3") or of a drum ("kick"). Throws `BadData` for any other word.
int KeyOf(std::string_view word);

// A chord as a song book names it: "F", "Dm7", "Bbmaj7", and with another note in the bass "C:E".
class Chord {
 public:
  // Throws `BadData`.
  explicit Chord(std::string_view name);

  // Whether a word of a line stands for something of the chord: "x" for all of it, "0" for its bass; "1", "3", "5" and
  // "7" for its notes, "8", "10" and "12" for those an octave higher, and "5," for the fifth below.
  static bool IsPart(std::string_view word);
  // The keys of such a word, from the lowest. The chord, or its root, lies as near to `around` as it can; so its notes
  // move little from one chord to the next.
  std::vector<int> KeysOf(std::string_view part, int around) const;

 private:
  int _root;
  int _bass;
  // Semitones above the root: itself, the third, the fifth, and a fourth note if there is one.
  std::vector<int> _notes;
};

}  // namespace workshop::sounds
