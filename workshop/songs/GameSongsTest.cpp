/*
 * Tests the songs twice: as scores, arranged and charted anew for each round, and as finished
 * recordings beside their charts. The first looks for clashing notes and for charts that are too
 * empty, too full or lopsided. The second reads the made folder, so the songs have to be made
 * before it runs. Scores and sound count in seconds but charts in beats, so both tests convert by
 * the tempo.
 */
#include "engine/assets/DataFile.h"
#include "engine/files/File.h"
#include "engine/files/GameFolder.h"
#include "engine/sound/SoundClip.h"
#include "workshop/run/Job.h"
#include "workshop/songs/Chart.h"
#include "workshop/songs/Song.h"
#include "workshop/sounds/Harmony.h"
#include "workshop/sounds/Within.h"
#include "workshop/sounds/test/Listening.h"

namespace workshop::songs {

namespace {

struct Voice {
  std::string Player;
  sounds::Part::Note Note;
};

std::vector<Voice> VoicesOf(const Song& song) {
  std::vector<Voice> voices;
  auto parts = Arrange(song).Parts;
  for (size_t i = 0; i < parts.size(); ++i) {
    // The keys of drum kits name drums, not pitches, so they can't clash.
    if (parts[i].Instrument >= sounds::Instrument::Drums) continue;
    // Relies on `Arrange` giving one part for each player, in the order of `Players`.
    for (auto& note : parts[i].Notes) voices.push_back({song.Players.nth(i)->first, note});
  }
  return voices;
}

// Whether the chord of that moment has this note.
bool IsInChord(const Song& song, double seconds, int key) {
  // Counted in bars: 2 seconds at tempo 120 with 4 beats are 1 bar. The 0.01 gives a note just
  // before a change to the new chord.
  double bars = seconds * song.Tempo / 60 / song.Beats + 0.01, start = 0;
  for (auto& section : song.Form) {
    auto& chords = song.Chords.at(section.at("Chords"));
    for (auto& step : chords.Steps) {
      if (start + step.Start + step.Length <= bars) continue;
      sounds::Chord chord(step.Words[0]);
      // Octaves don't matter, and a remainder of 0 holds for negative differences too.
      return std::ranges::any_of(std::array{"1", "3", "5", "7"},
                                 [&](auto part) { return (chord.KeysOf(part, 60)[0] - key) % 12 == 0; });
    }
    start += double(chords.Bars.size());
  }
  return false;
}

// Notes of two players that rub against each other for longer than in passing.
std::vector<std::string> ClashesIn(const Song& song) {
  constexpr double InPassing = 0.34;
  std::vector<std::string> clashes;
  auto voices = VoicesOf(song);
  for (size_t i = 0; i < voices.size(); ++i) {
    for (size_t j = i + 1; j < voices.size(); ++j) {
      auto& [player, a] = voices[i];
      auto& [other, b] = voices[j];
      // Notes that don't overlap get an end before the start, so the check for length drops them
      // as well.
      double start = std::max(a.Start, b.Start), end = std::min(a.End, b.End);
      // 1 and 11 are a semitone and its inversion, in any octave: keys 60 and 73 give 1.
      int interval = std::abs(a.Key - b.Key) % 12;
      if (end - start < InPassing || player == other || (interval != 1 && interval != 11)) continue;
      // Both may belong to the chord, like the root and the major seventh, and then the rub is
      // meant.
      if (IsInChord(song, start, a.Key) && IsInChord(song, start, b.Key)) continue;
      double beat = start * song.Tempo / 60;
      clashes.push_back(fmt::format("bar {} beat {:.1f}: {} {} against {} {} for {:.2f}", int(beat / song.Beats) + 1,
                                    std::fmod(beat, song.Beats) + 1, player, a.Key, other, b.Key, end - start));
    }
  }
  return clashes;
}

// How many seconds after these moments a sound begins on average.
double LatenessOf(const engine::Waveform& sound, const std::vector<double>& moments) {
  // Windows of 5 milliseconds, 20 to each side, so a tenth of a second is searched either way.
  constexpr size_t Window = engine::Waveform::Rate / 200;
  constexpr int Around = 20;
  std::array<double, 2 * Around> growth{};
  for (double moment : moments) {
    size_t middle = engine::Waveform::FramesIn(moment);
    for (int i = -Around; i < Around; ++i) {
      // Reaches back 21 windows, so a moment must lie at least 0.105 seconds into the sound.
      // Charts begin no sooner than `FallSeconds`.
      double before = sounds::RoughnessOf(sound, middle + (i - 1) * int(Window), Window).Steps,
             now = sounds::RoughnessOf(sound, middle + i * int(Window), Window).Steps;
      // The logarithm lets quiet notes count like loud ones, and the small number keeps silence
      // from dividing by zero. Sums over all moments bring out what the notes have in common.
      growth[i + Around] += std::max(0.0, std::log((now + 1e-4) / (before + 1e-4)));
    }
  }
  auto steepest = std::ranges::max_element(growth) - growth.begin();
  // Index 22 is 2 windows late, so 0.01 seconds. Without any growth the first index wins, which
  // gives -0.1.
  return double(steepest - Around) * Window / engine::Waveform::Rate;
}

}  // namespace

TEST(GameSongs, HaveNoClashesAndNotesThatCanBeCaught) {
  for (auto& file : FilesBelow(engine::GameFolder() / "content/songs")) {
    auto whole = sounds::RecordOf<Song>(engine::DataFile::Read(engine::GameFolder() / "content/songs" / file));
    for (int round = 1; round <= Rounds; ++round) {
      SCOPED_TRACE(fmt::format("{} in round {}", file.native(), round));
      Song song = whole.InRound(round);
      EXPECT_THAT(ClashesIn(song), testing::IsEmpty());

      auto chart = ChartOf(song, round);
      double second = song.Tempo / 60, lastNote = 0;
      for (auto& voice : VoicesOf(song)) lastNote = std::max(lastNote, voice.Note.Start);
      EXPECT_GE(chart.front().Beat, FallSeconds * second) << "it would have to fall faster than the others";
      EXPECT_LE(chart.front().Beat, 3 * second) << "the player has nothing to do for too long";
      EXPECT_NEAR(chart.back().Beat / second, lastNote, 0.05) << "the last note isn't on the final chord";
      double notesPerSecond = double(chart.size()) / Arrange(song).Seconds;
      // In round 2, for example, between 1.1 and 2.3 notes a second.
      EXPECT_GT(notesPerSecond, 0.55 * round);
      EXPECT_LT(notesPerSecond, 0.3 + round);
      for (int lane = 0; lane < 5; ++lane) {
        // The division is whole: of 60 notes, each lane needs more than 2.
        EXPECT_GT(std::ranges::count(chart, lane, &ChartNote::Lane), chart.size() / 25)
            << "lane " << lane << " is idle";
      }
    }
  }
}

TEST(GameSongs, SoundWellOnAPhoneAndOnTheirBeats) {
  for (auto& file : FilesBelow(engine::MadeFolder() / "catalogs/main/songs")) {
    // The second round lies between the two others.
    if (file.stem().native().ends_with('2')) continue;
    SCOPED_TRACE(file.native());
    auto clip = engine::New<engine::SoundClip>(file.stem(),
                                               engine::ReadFile(engine::MadeFolder() / "catalogs/main/songs" / file));
    auto sound = sounds::Unpacked(*clip);
    EXPECT_NEAR(sound.Seconds(), 60, 8);
    sounds::ExpectNotShrill(sound);
    sounds::ExpectMusicForAPhone(sound);

    auto data = [&](const char* folder) {
      // `MakeSong` gives the recording, its chart and its clip info the same name.
      auto path = engine::MadeFolder() / "assets/songs" / folder / file.stem();
      return engine::DataFile::Read(path.native() + ".json").Data;
    };
    auto notes = data("charts")["Notes"];
    double beat = 60 / double(data("")["BPM"]);
    std::vector<double> moments;
    for (auto& note : notes) moments.push_back(double(note["BeatTime"]) * beat);
    // The chart has the times of the score, while slow instruments were started earlier in the
    // recording. Both agree only if that shift fits.
    EXPECT_NEAR(LatenessOf(sound, moments), 0, 0.02) << "its notes aren't where they are heard";
  }
}

}  // namespace workshop::songs
