/*
 * Makes a recording, a chart and a clip info for each score and round. `MakeSong` cuts the band
 * down to the round and arranges it; the parts become sound, while the chart is taken from the
 * song itself. `OnTheBeat` shifts only what is recorded, so the chart keeps the true beats. Files
 * are written only after arranging, charting and the recording have succeeded. `SongJobs` merely
 * wraps these calls for later.
 */
#include "workshop/songs/SongJobs.h"

#include "engine/files/File.h"
#include "engine/files/GameFolder.h"
#include "engine/sound/Vorbis.h"
#include "workshop/songs/Chart.h"
#include "workshop/songs/Song.h"
#include "workshop/sounds/Harmony.h"
#include "workshop/sounds/Mixing.h"
#include "workshop/sounds/Within.h"

namespace workshop::songs {

namespace fs = std::filesystem;

namespace {

// For how many seconds the instrument swells until a note is heard.
double SwellOf(sounds::Instrument instrument) {
  using enum sounds::Instrument;
  static const std::map<sounds::Instrument, double> Slow = {
      {Organ, 0.015}, {Accordion, 0.03}, {Harmonica, 0.025}, {Bandoneon, 0.02}, {Violin, 0.035},  {Fiddle, 0.035},
      {Cello, 0.08},  {Strings, 0.08},   {Trombone, 0.03},   {Horn, 0.03},      {Brass, 0.015},   {Saxophone, 0.015},
      {Oboe, 0.02},   {Bassoon, 0.025},  {Clarinet, 0.04},   {Piccolo, 0.06},   {PanFlute, 0.04}, {Flute, 0.045},
  };
  auto slow = Slow.find(instrument);
  // An instrument that isn't listed counts as heard at once.
  return slow == Slow.end() ? 0 : slow->second;
}

// The same for a drum, of which a shaker takes longest.
double SwellOfDrum(int key) {
  static const std::map<int, double> Slow = {
      {sounds::KeyOf("shaker"), 0.03}, {sounds::KeyOf("cabasa"), 0.015}, {sounds::KeyOf("longguiro"), 0.01}};
  auto slow = Slow.find(key);
  return slow == Slow.end() ? 0 : slow->second;
}

// Has those who speak slowly begin so much earlier that all are heard on the beat.
std::vector<sounds::Part> OnTheBeat(std::vector<sounds::Part> parts) {
  for (auto& part : parts) {
    // In a kit the key tells which drum it is, so the swell is looked up for each note and not for
    // the whole part.
    bool isKit = part.Instrument >= sounds::Instrument::Drums;
    for (auto& note : part.Notes) {
      // A violin's note at 2 seconds starts at 1.965. Its end stays, so it gets longer by the
      // swell, and nothing starts before 0.
      note.Start = std::max(0.0, note.Start - (isKit ? SwellOfDrum(note.Key) : SwellOf(part.Instrument)));
    }
    // Drums of one kit move by different amounts: a shaker at 1.00 goes to 0.97 and so passes a
    // drum without swell at 0.98.
    std::ranges::sort(part.Notes, {}, &sounds::Part::Note::Start);
  }
  return parts;
}

std::string RecordingOf(const std::vector<sounds::Part>& parts) {
  // In the rhythm game the music is what plays, so it is a little louder than beside other games.
  constexpr float Loudness = -18;
  auto sound = sounds::Perform(OnTheBeat(parts));
  // A frame has two samples, one for each ear. The cut comes before the loudness is evened out, so
  // the silent end has no part in it.
  sound.Samples.resize(2 * sounds::AudibleFramesOf(sound));
  sounds::EvenOut(sound, sounds::LoudnessOf, Loudness);
  return engine::EncodeVorbis(sound);
}

engine::Json ToJson(const std::vector<ChartNote>& chart) {
  // In the order of `ChartNote::Lane`, from 0 to 4; `at` throws for any other lane.
  constexpr std::array Lanes{"Left", "CenterLeft", "Center", "CenterRight", "Right"};
  // To a thousandth of a beat, which is half a millisecond at tempo 120.
  auto rounded = [](double beats) { return std::round(beats * 1000) / 1000; };
  auto notes = engine::Json::array();
  for (auto& [beat, length, lane] : chart) {
    notes.push_back({{"BeatTime", rounded(beat)}, {"Duration", rounded(length)}, {"Line", Lanes.at(lane)}});
  }
  return {{"Notes", std::move(notes)}};
}

}  // namespace

void MakeSong(const fs::path& score, int round, const fs::path& into) {
  auto file = engine::DataFile::Read(score);
  sounds::Within(file.Path, [&] {
    auto song = sounds::RecordOf<Song>(file).InRound(round);
    // Round 2 of `waltz.json` is `songs/waltz2`, with its chart at `songs/charts/waltz2`. The
    // tests tell the round by that last digit.
    std::string name = score.stem().native() + std::to_string(round), key = "songs/" + name,
                chart = "songs/charts/" + name;
    // Tells what is wrong with the score.
    auto parts = Arrange(song).Parts;
    auto notes = ChartOf(song, round);
    // Notes in the first `FallSeconds` are left out of a chart, so a tune that ends before then
    // comes out empty too.
    if (notes.empty()) throw engine::BadData("nobody whom Follow names plays a note that can be caught");
    engine::WriteFile(into / "catalogs/main" / (key + ".ogg"), RecordingOf(parts));
    engine::WriteFile(into / "assets" / (chart + ".json"), engine::ToText(ToJson(notes)));
    // The time to fall is given in beats here: 2 seconds at tempo 90 are 3.
    engine::WriteFile(into / "assets" / (key + ".json"),
                      engine::ToText({{"BPM", song.Tempo},
                                      {"BeatBeforeNote", FallSeconds * song.Tempo / 60},
                                      {"AutorName", song.Author},
                                      {"SongName", song.Title},
                                      {"Key", key},
                                      {"Chart", chart}}));
  });
}

std::vector<Job> SongJobs() {
  const fs::path sources = "content/songs";
  std::vector<Job> jobs;
  for (auto& file : FilesBelow(engine::GameFolder() / sources)) {
    for (int round = 1; round <= Rounds; ++round) {
      // `Make` has its own copies of the path and the round, as it runs when this loop is long
      // over.
      jobs.push_back({.Name = fmt::format("Round {} of the song {}", round, file.stem().native()),
                      .Sources = {sources / file, "workshop/songs", "workshop/sounds", "engine/sound"},
                      .Make = [score = engine::GameFolder() / sources / file, round](const fs::path& into) {
                        MakeSong(score, round, into);
                      }});
    }
  }
  return jobs;
}

}  // namespace workshop::songs
