/*
 * Works a score out into timed notes for each player. `Arrange` builds an `Arranger`, which first
 * proofreads the chords and lines, then adds the sections in the order of the form and finally
 * sorts the notes. Positions stay in bars until `AddNotes` turns them into seconds. The sections
 * share a running start and one random sequence, so their order affects both times and small
 * deviations.
 */
#include "workshop/sounds/Score.h"

#include "engine/random/Random.h"
#include "workshop/sounds/Harmony.h"
#include "workshop/sounds/Within.h"

namespace workshop::sounds {

namespace {

constexpr double Instant = 1e-6;

// Returns a reference into the map, which must outlive it: `_chords` keeps the address of one. A
// missing name becomes `BadData`, so `Within` can add the place.
template <class Map>
auto& Named(const Map& map, const std::string& name, std::string_view field) {
  if (!map.count(name)) throw engine::BadData(fmt::format("there is no '{}' among the {}", name, field));
  return map.at(name);
}

// Goes through the form, section by section. Its times are in bars.
class Arranger {
 public:
  explicit Arranger(const Score& score) : _score(score) {
    // Both are divided by later, in `SecondsAt`, `CheckBeats` and `AddChordPart`, so this must
    // come first.
    if (score.Tempo <= 0 || score.Beats < 1) throw engine::BadData("Tempo and Beats must be above 0");
    for (auto& [name, line] : score.Chords) Within("Chords." + name, [&] { Proofread(line, CheckChord); });
    for (auto& [name, line] : score.Lines) Within("Lines." + name, [&] { Proofread(line, CheckNote); });
    for (auto& [name, player] : score.Players) {
      // Called for what it throws; the key itself is worked out again when needed.
      Within(fmt::format("Players.{}.Around", name), [&] { KeyOf(player.Around); });
      // Keeps just the `Part` of the player. Entering everyone here fixes the order of the parts
      // and gives a player without notes an empty one.
      _parts[name] = player;
    }
  }

  void Add(const Score::Section& section) {
    // Must be set before any line is added, as lines are fitted to these chords.
    _chords = &Named(_score.Chords, Named(section, "Chords", "fields"), "Chords");
    for (auto& [player, line] : section) {
      if (player != "Chords") Within(player, [&] { AddLine(player, Named(_score.Lines, line, "Lines")); });
    }
    // Moves on after the last player, so that all of a section start together.
    _sectionStart += _chords->Bars.size();
  }

  Arrangement Finish() const {
    Arrangement arrangement{.Seconds = _score.SecondsAt(_sectionStart)};
    for (auto& [name, part] : _parts) {
      // Notes arrive step by step, but strumming and random delays can make them overtake each
      // other.
      std::ranges::sort(arrangement.Parts.emplace_back(part).Notes, {}, &Part::Note::Start);
    }
    return arrangement;
  }

 private:
  static void CheckChord(const std::string& word) { Chord{word}; }
  static void CheckNote(const std::string& word) {
    if (!Chord::IsPart(word)) KeyOf(word);
  }

  void Proofread(const Line& line, void (*check)(const std::string&)) const {
    line.CheckBeats(_score.Beats);
    for (auto& step : line.Steps) {
      Within(fmt::format("bar {}", int(step.Start) + 1), [&] { std::ranges::for_each(step.Words, check); });
    }
  }

  void AddLine(const std::string& player, const Line& line) {
    Named(_score.Players, player, "Players");
    size_t bars = _chords->Bars.size();
    // `Parse` never returns a line without bars, so there is no division by 0.
    if (bars % line.Bars.size() != 0) {
      throw engine::BadData(fmt::format("a line of {} bars doesn't fill {} bars of chords", line.Bars.size(), bars));
    }
    for (size_t first = 0; first < bars; first += line.Bars.size()) {
      // A copy, as each repetition shifts the steps anew: a line of one bar over two bars of
      // chords is added at 0 and at 1.
      for (Line::Step step : line.Steps) {
        step.Start += first;
        for (auto& word : step.Words) {
          Chord::IsPart(word) ? AddChordPart(player, step, word) : AddNotes(player, step, {KeyOf(word)});
        }
      }
    }
  }

  // What is held while the chord changes goes along, unless it ends within the beat.
  void AddChordPart(const std::string& player, const Line::Step& step, const std::string& word) {
    // Cuts the step at each change of chord and plays every piece with that chord's keys. Where
    // the chords rest, nothing is played.
    for (auto& chord : _chords->Steps) {
      Line::Step shared{.Start = std::max(step.Start, chord.Start), .Stress = step.Stress};
      shared.Length = std::min(step.Start + step.Length, chord.Start + chord.Length) - shared.Start;
      bool isHeldOver = shared.Start > step.Start + Instant;
      // In 4 beats, a step from 0.875 to 1.125 reaches 0.125 into a chord that begins at 1. That
      // is less than 0.25, so this piece is dropped. Chords that don't overlap the step have a
      // length of 0 or less and drop out too.
      if (shared.Length < (isHeldOver ? 1.0 / _score.Beats - Instant : Instant)) continue;
      AddNotes(player, shared, Chord(chord.Words[0]).KeysOf(word, KeyOf(_score.Players.at(player).Around)));
    }
  }

  void AddNotes(const std::string& name, const Line::Step& step, const std::vector<int>& keys) {
    constexpr float Unsteadiness = 0.005f;
    auto& player = _score.Players.at(name);
    double start = _score.SecondsAt(_sectionStart + step.Start);
    // Taken before the random delay, which thus moves a note without changing its length.
    // Converting both ends lets swing shape the length.
    double length = (_score.SecondsAt(_sectionStart + step.Start + step.Length) - start) * player.Hold;
    // Only ever late, by up to 10 milliseconds, so no note starts before 0. The keys of one call
    // share the delay.
    start += _random.Float(0, 2 * Unsteadiness);
    for (int key : keys) {
      // A "!" on the first beat gives 80 + 18 + 5 = 103 before chance adds its part.
      int velocity = std::clamp(player.Velocity + 18 * step.Stress + WeightAt(step.Start) + _random.Int(-4, 5), 1, 127);
      _parts[name].Notes.push_back({start, start + length, key + 12 * player.Octave, velocity});
      start += player.Strum;
    }
  }

  // The first beat of a bar weighs most, and what lies between beats least.
  int WeightAt(double bars) const {
    // Starts are sums of fractions, so they are compared with a tolerance. In 4 beats, 1 weighs 5,
    // 1.25 weighs 0 and 1.125 weighs -5.
    auto isWhole = [](double number) { return std::abs(number - std::round(number)) < Instant; };
    return isWhole(bars) ? 5 : isWhole(bars * _score.Beats) ? 0 : -5;
  }

  const Score& _score;
  tsl::ordered_map<std::string, Part> _parts;
  const Line* _chords = nullptr;
  double _sectionStart = 0;
  // The fixed seed gives the same score the same notes each time. One more draw anywhere changes
  // those after it.
  engine::Random _random{1};
};

}  // namespace

void Score::Player::Fields(engine::Fields& f) {
  // The first four are members of `Part`.
  f("Instrument", Instrument);
  f("Decibels", Decibels);
  f("Pan", Pan);
  f("Reverb", Reverb);
  f("Octave", Octave);
  f("Around", Around);
  f("Hold", Hold);
  f("Strum", Strum);
  f("Velocity", Velocity);
}

void Score::Fields(engine::Fields& f) {
  f("Tempo", Tempo);
  f("Beats", Beats);
  f("Swing", Swing);
  f("Players", Players);
  f("Chords", Chords);
  f("Lines", Lines);
  f("Form", Form);
}

double Score::SecondsAt(double bars) const {
  double beats = bars * Beats, within = beats - std::floor(beats);
  // The delay grows from 0 on the beat to all of `Swing` at its half, then shrinks again. At 120 a
  // minute, beat 0.5 with a swing of 0.2 is heard at 0.7 * 60 / 120 = 0.35 seconds. Above 0.5,
  // later moments would be heard before earlier ones.
  return (beats + Swing * (1 - std::abs(2 * within - 1))) * 60 / Tempo;
}

Arrangement Arrange(const Score& score) {
  Arranger arranger(score);
  for (size_t i = 0; i < score.Form.size(); ++i)
    Within(fmt::format("Form[{}]", i), [&] { arranger.Add(score.Form[i]); });
  return arranger.Finish();
}

}  // namespace workshop::sounds
