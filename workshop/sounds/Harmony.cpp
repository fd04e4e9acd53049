/*
 * Translates the words of a song into MIDI keys. Notes and drums have fixed keys, while a chord is
 * parsed once into root, bass and intervals, and its keys are then chosen close to a given key.
 * Both ways read note names with the same helper, which eats what it understands from the front of
 * the text, so that whatever is left can be checked.
 */
#include "workshop/sounds/Harmony.h"

#include "engine/data/FieldType.h"

namespace workshop::sounds {

namespace {

constexpr int Octave = 12;

// The percussion keys of General MIDI, which are drums only when a kit plays them.
const std::map<std::string_view, int> DrumKeys = {
    {"kick", 36},     {"rim", 37},    {"snare", 38},      {"clap", 39},    {"floortom", 41}, {"hat", 42},
    {"pedal", 44},    {"tom", 45},    {"openhat", 46},    {"hightom", 48}, {"crash", 49},    {"ride", 51},
    {"bell", 53},     {"splash", 55}, {"tambourine", 54}, {"cowbell", 56}, {"bongo", 60},    {"lowbongo", 61},
    {"slap", 62},     {"conga", 63},  {"tumba", 64},      {"timbale", 65}, {"agogo", 67},    {"lowagogo", 68},
    {"cabasa", 69},   {"guiro", 73},  {"longguiro", 74},  {"clave", 75},   {"block", 76},    {"lowblock", 77},
    {"triangle", 81}, {"shaker", 82},
};

// Semitones above the root, in the order root, third or fourth, fifth, and then a fourth note.
// KeysOf counts on this order and on at least three notes.
const std::map<std::string_view, std::vector<int>> ChordKinds = {
    {"", {0, 4, 7}},         {"m", {0, 3, 7}},      {"sus4", {0, 5, 7}},      {"dim", {0, 3, 6}},
    {"aug", {0, 4, 8}},      {"6", {0, 4, 7, 9}},   {"m6", {0, 3, 7, 9}},     {"7", {0, 4, 7, 10}},
    {"maj7", {0, 4, 7, 11}}, {"m7", {0, 3, 7, 10}}, {"7sus4", {0, 5, 7, 10}}, {"dim7", {0, 3, 6, 9}},
    {"m7b5", {0, 3, 6, 10}},
};

struct ChordPart {
  size_t Note;
  int Octaves;
};

const std::map<std::string_view, ChordPart> ChordParts = {
    {"1", {0, 0}}, {"3", {1, 0}},  {"5", {2, 0}},  {"7", {3, 0}},
    {"8", {0, 1}}, {"10", {1, 1}}, {"12", {2, 1}}, {"5,", {2, -1}},
};

// Takes a letter of the scale and its "#" or "b" from the front of a text, and tells how many semitones above C that
// is.
std::optional<int> TakeNoteName(std::string_view& text, std::string_view scale) {
  // The place of a letter in the scale is its semitone: in "c d ef g a b", e is at 4 and f at 5.
  // The gaps are spaces, so a space in the text must be refused before the search.
  size_t semitones = text.empty() || text[0] == ' ' ? scale.npos : scale.find(text[0]);
  if (semitones == scale.npos) return {};
  text.remove_prefix(1);
  // Only the second letter can be a flat, so "bb" is 11 - 1 = 10.
  int shift = text.starts_with('#') - text.starts_with('b');
  if (shift != 0) text.remove_prefix(1);
  return int(semitones) + shift;
}

// The result lies from 6 below to 5 above the given key. Around 60, an 11 becomes 59, and a 6,
// equally far from both sides, becomes 54.
int Nearest(int note, int around) { return note + Octave * int(std::floor((around - note + 5.5) / Octave)); }

}  // namespace

int KeyOf(std::string_view word) {
  if (auto drum = DrumKeys.find(word); drum != DrumKeys.end()) return drum->second;
  std::string_view octave = word;
  auto note = TakeNoteName(octave, "c d ef g a b");
  if (!note || octave.size() != 1 || octave[0] < '0' || octave[0] > '8') {
    throw engine::BadData(fmt::format("'{}' is no note and no drum", word));
  }
  // For "c4" this is 0 + 12 * 5 = 60.
  return *note + Octave * (octave[0] - '0' + 1);
}

Chord::Chord(std::string_view name) {
  constexpr std::string_view Scale = "C D EF G A B";
  size_t colon = name.find(':');
  std::string_view kind = name.substr(0, colon), rest = colon == name.npos ? "" : name.substr(colon + 1);
  auto root = TakeNoteName(kind, Scale);
  auto bass = colon == name.npos ? root : TakeNoteName(rest, Scale);
  // By now the root is gone from the kind: "Bbmaj7" has left "maj7". Anything after the bass note,
  // as in "C:E7", is refused.
  if (!root || !bass || !rest.empty() || !ChordKinds.contains(kind)) {
    throw engine::BadData(fmt::format("'{}' is no chord", name));
  }
  _root = *root;
  _bass = *bass;
  _notes = ChordKinds.at(kind);
}

bool Chord::IsPart(std::string_view word) { return word == "x" || word == "0" || ChordParts.contains(word); }

std::vector<int> Chord::KeysOf(std::string_view part, int around) const {
  if (part == "0") return {Nearest(_bass, around)};
  if (part != "x") {
    // The word must have passed IsPart, or this lookup throws.
    auto [note, octaves] = ChordParts.at(part);
    // A chord of three notes has no seventh, and its root an octave higher stands in: "7" around
    // 60 is 75 for "F7" but 77 for "F".
    return {Nearest(_root, around) + (note < _notes.size() ? _notes[note] : Octave) + Octave * octaves};
  }
  // Of four notes the root is left to the bass: beside the seventh it would only muddy the chord.
  std::vector<int> keys;
  // Each note is moved by itself, which may turn the chord over: "C" around 60 gives 60, 64 and
  // 55, hence the sorting.
  for (int note : std::span(_notes).last(3)) keys.push_back(Nearest(_root + note, around));
  std::ranges::sort(keys);
  return keys;
}

}  // namespace workshop::sounds
