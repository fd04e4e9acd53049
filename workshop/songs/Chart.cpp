#include "workshop/songs/Chart.h"

#include "workshop/songs/Song.h"

namespace workshop::songs {

namespace {

// Into how many moments a beat falls: enough for halves, thirds and quarters.
constexpr int Moments = 12;
constexpr int Lanes = 5;

// A note of the tune.
struct TuneNote {
  size_t Section;
  int Moment;
  // In seconds.
  double Start;
  double End;
  int Key;
  // How much it matters.
  int Weight;
};

class Tune {
 public:
  explicit Tune(const Song& song) : _song(song) {
    for (auto& section : song.Form) Add(section);
  }

  std::vector<TuneNote> Notes;

 private:
  void Add(const sounds::Score::Section& section) {
    auto& chords = section.at("Chords");
    auto leader = std::ranges::find_if(_song.Follow, [&](auto& player) { return section.contains(player); });
    if (leader != _song.Follow.end()) {
      sounds::Score solo = _song;
      solo.Form = {{{"Chords", chords}, {*leader, section.at(*leader)}}};
      for (auto& part : Arrange(solo).Parts) {
        for (auto& note : part.Notes) Add(note);
      }
    }
    _sectionStart += int(_song.Chords.at(chords).Bars.size()) * _song.Beats * Moments;
    ++_section;
  }

  // Of what sounds together, the highest note counts.
  void Add(const sounds::Part::Note& note) {
    int moment = _sectionStart + MomentAt(note.Start);
    double start = SecondsAt(moment), length = note.End - note.Start;
    if (!Notes.empty() && Notes.back().Moment == moment) {
      Notes.back().Key = std::max(Notes.back().Key, note.Key);
    } else {
      Notes.push_back({_section, moment, start, start + length, note.Key, WeightAt(moment) + (length > 0.7)});
    }
  }

  double SecondsAt(int moment) const { return _song.SecondsAt(double(moment) / Moments / _song.Beats); }

  // Players are a little late, and swing more so.
  int MomentAt(double seconds) const {
    constexpr double Lateness = 0.005;
    int last = int(std::lround(seconds * _song.Tempo / 60 * Moments)), nearest = last;
    auto distance = [&](int moment) { return std::abs(SecondsAt(moment) + Lateness - seconds); };
    for (int moment = std::max(0, last - Moments / 2); moment < last; ++moment) {
      if (distance(moment) < distance(nearest)) nearest = moment;
    }
    return nearest;
  }

  int WeightAt(int moment) const {
    if (moment % (_song.Beats * Moments) == 0) return 6;
    if (moment % (_song.Beats * Moments / 2) == 0 && _song.Beats % 2 == 0) return 4;
    return moment % Moments == 0 ? 3 : moment % (Moments / 2) == 0 ? 1 : 0;
  }

  const Song& _song;
  size_t _section = 0;
  int _sectionStart = 0;
};

// Leaves out notes that are too close to others: those that weigh least, until every other one has so many neighbours
// at most.
std::vector<TuneNote> Thinned(const std::vector<TuneNote>& byWeight, double leastGap, int mostNeighbours) {
  constexpr double Around = 0.85;
  std::vector<TuneNote> kept;
  for (auto& note : byWeight) {
    auto distanceTo = [&](auto& other) { return std::abs(other.Start - note.Start) + 1e-3; };
    bool isFree = std::ranges::none_of(kept, [&](auto& other) { return distanceTo(other) < leastGap; });
    auto neighbours = std::ranges::count_if(kept, [&](auto& other) { return distanceTo(other) < Around; });
    if (isFree && neighbours <= mostNeighbours) kept.push_back(note);
  }
  std::ranges::sort(kept, {}, &TuneNote::Start);
  return kept;
}

// Leaves as many notes as a round may have: its number for each second.
std::vector<TuneNote> InRound(std::vector<TuneNote> notes, int round) {
  std::erase_if(notes, [](auto& note) { return note.Start < FallSeconds - 1e-6; });
  if (notes.empty()) return notes;
  double seconds = notes.back().End;
  notes.front().Weight = notes.back().Weight = std::numeric_limits<int>::max();
  std::ranges::sort(notes, {}, [](auto& note) { return std::pair(-note.Weight, note.Moment); });

  double leastGap = std::array{0.72, 0.34, 0.165}.at(round - 1);
  auto full = Thinned(notes, leastGap, 2 * round - 1);
  return double(full.size()) <= round * seconds ? full : Thinned(notes, leastGap, 2 * round - 2);
}

// Lays the notes of each section out from the left to the right by their pitch.
std::vector<int> LanesOf(const std::vector<TuneNote>& notes) {
  std::vector<int> lanes;
  for (auto& note : notes) {
    double lower = 0, all = 0;
    for (auto& other : notes) {
      if (other.Section != note.Section) continue;
      lower += other.Key < note.Key ? 1 : other.Key == note.Key ? 0.5 : 0;
      ++all;
    }
    lanes.push_back(std::min(Lanes - 1, int(lower / all * Lanes)));
  }
  for (size_t i = 1; i < notes.size(); ++i) {
    constexpr double NoteSeconds = 0.25, StepSeconds = 0.1;
    // A step of the tune is a step to the side, and no wider than a finger can be quick.
    int rise = (notes[i].Key > notes[i - 1].Key) - (notes[i].Key < notes[i - 1].Key);
    double gap = notes[i].Start - notes[i - 1].Start;
    if (lanes[i] == lanes[i - 1]) lanes[i] += rise;
    int widest = std::max(1, int((gap - StepSeconds) / StepSeconds));
    lanes[i] = std::clamp(std::clamp(lanes[i], 0, Lanes - 1), lanes[i - 1] - widest, lanes[i - 1] + widest);
    // Two notes so close would lie on top of each other in one lane.
    if (lanes[i] == lanes[i - 1] && gap < NoteSeconds) lanes[i] += lanes[i] < Lanes / 2 ? 1 : -1;
  }
  return lanes;
}

// For how many seconds a note is to be held, which leaves time to get to the next one.
double HeldSeconds(const TuneNote& note, double next) {
  constexpr double Shortest = 0.7, TimeToMove = 0.4;
  double seconds = std::min(note.End, next - TimeToMove) - note.Start;
  return seconds < Shortest ? 0 : seconds;
}

}  // namespace

std::vector<ChartNote> ChartOf(const Song& song, int round) {
  auto notes = InRound(Tune(song).Notes, round);
  auto lanes = LanesOf(notes);
  // It falls to where the dancer stands at first, so that newcomers see what happens to a note.
  if (round == 1 && !lanes.empty()) lanes.front() = Lanes / 2;
  std::vector<ChartNote> chart;
  for (size_t i = 0; i < notes.size(); ++i) {
    double next = i + 1 < notes.size() ? notes[i + 1].Start : std::numeric_limits<double>::infinity();
    double beats = song.Tempo / 60;
    chart.push_back({notes[i].Start * beats, HeldSeconds(notes[i], next) * beats, lanes[i]});
  }
  return chart;
}

}  // namespace workshop::songs
