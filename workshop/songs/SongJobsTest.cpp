/*
 * Tests the making of a song from end to end: a small tune is written as JSON, made into a sound
 * clip and a chart of notes, and both are read back from the folders they were written to. Make
 * does this for each test and leaves the chart's notes in a field that the tests compare with the
 * sound or with the words of the tune.
 */
#include "workshop/songs/SongJobs.h"

#include "engine/data/FieldType.h"
#include "engine/files/File.h"
#include "engine/files/PersistentData.h"
#include "engine/sound/SoundClip.h"
#include "engine/test/TestGame.h"
#include "workshop/sounds/test/Listening.h"

namespace workshop::songs {

namespace {

struct SongJobsTest : testing::Test {
  // A tune on one instrument.
  void Make(std::string_view instrument, std::string_view tune, std::string_view more = "") {
    // The additional fields are spliced in before Follow, so they must bring their own comma at
    // the end.
    engine::WriteFile(Folder / "Tune.json", fmt::format(R"({{"Players": {{"Solo": {{"Instrument": "{}", "Reverb": 0}}}},
        "Chords": {{"A": "C | C | C | C"}}, "Lines": {{"A": "{}"}}, "Form": [{{"Chords": "A", "Solo": "A"}}],
        {} "Follow": ["Solo"]}})",
                                                        instrument, tune, more));
    MakeSong(Folder / "Tune.json", 3, Folder);
    Chart = engine::ParseWireJson(engine::ReadFile(Folder / "assets/songs/charts/Tune3.json"))["Notes"];
  }

  // When a sound begins that comes some time around this second.
  static double OnsetNear(double second, const engine::Waveform& sound) {
    constexpr size_t Window = 220;
    std::vector<double> levels;
    // The search runs from 0.12 seconds before the expected moment to about 0.18 after it, in
    // windows of 220 frames.
    size_t first = engine::Waveform::FramesIn(second - 0.12), count = engine::Waveform::FramesIn(0.3) / Window;
    for (size_t i = 0; i < count; ++i) levels.push_back(sounds::RoughnessOf(sound, first + i * Window, Window).Level);
    // Measured against the loudest window, so that a quiet instrument is judged like a loud one.
    // In silence no window passes, the onset lands behind the last one, and the comparison fails
    // by about 0.18 seconds.
    double loud = 0.4 * std::ranges::max(levels);
    auto onset = std::ranges::find_if(levels, [&](double level) { return level > loud; }) - levels.begin();
    return second - 0.12 + double((onset + 0.5) * Window) / engine::Waveform::Rate;
  }

  engine::TestGame Game;
  std::filesystem::path Folder = engine::The<engine::PersistentData>().PathOf("songs");
  engine::Json Chart;
};

}  // namespace

TEST_F(SongJobsTest, NotesAreHeardWithin20MillisecondsOfTheirBeat) {
  for (auto instrument : {"Marimba", "Accordion", "Flute", "Violin", "Clarinet", "Trombone", "Bandoneon", "PanFlute"}) {
    Make(instrument, "a4 . e5 . | a4 . e5 . | c5 . a4 . | e5 . c5 .", R"("Swing": 0.2,)");
    auto clip = engine::New<engine::SoundClip>("Tune", engine::ReadFile(Folder / "catalogs/main/songs/Tune3.ogg"));
    auto sound = sounds::Unpacked(*clip);
    // Without this, an empty chart would pass the loop below unnoticed.
    ASSERT_EQ(Chart.size(), 6);
    for (auto& note : Chart) {
      // The tune runs at two beats a second, so beat 6 is expected at second 3.
      double second = double(note["BeatTime"]) / 2;
      EXPECT_NEAR(OnsetNear(second, sound), second, 0.02) << instrument;
    }
  }
}

TEST_F(SongJobsTest, HigherNotesLieFurtherRightAndHeldOnesAreLong) {
  // Eight steps share a bar of four beats, so a step is half a beat, and the notes of the second
  // bar fall on beats 4, 5, 6 and 7.
  Make("Marimba", ". | c4 . e4 . g4 . c5 . | e5 - - - - - . . | c4 . . . c5 . . .");

  std::vector<std::string> notes;
  for (auto& note : Chart) notes.push_back(fmt::format("{} {}", note["BeatTime"].dump(), std::string(note["Line"])));
  EXPECT_THAT(notes, testing::ElementsAre("4.0 Left", "5.0 CenterLeft", "6.0 Center", "7.0 CenterRight", "8.0 Right",
                                          "12.0 Left", "14.0 CenterRight"));
  EXPECT_EQ(Chart[0]["Duration"], 0);
  // The note and its five dashes fill six steps, which is 3 beats; the key comes up a little
  // sooner.
  EXPECT_NEAR(double(Chart[4]["Duration"]), 2.85, 0.1);
}

TEST_F(SongJobsTest, AMistakeIsToldWithItsFileAndField) {
  // Gives back a function instead of calling Make, because ThrowsMessage has to do the call itself
  // to catch what is thrown.
  auto make = [this](const char* tune, const char* more) { return [=, this] { Make("Marimba", tune, more); }; };
  EXPECT_THAT(
      make("c4", R"("Joins": {"Duet": 2},)"),
      testing::ThrowsMessage<engine::BadData>(testing::HasSubstr("Tune.json: Joins: there is no player 'Duet'")));
  EXPECT_THAT(make(". | . | . | .", ""), testing::ThrowsMessage<engine::BadData>(testing::HasSubstr("nobody")));
  EXPECT_THAT(make("h4", ""), testing::ThrowsMessage<engine::BadData>(testing::HasSubstr("Lines.A: bar 1: 'h4'")));
}

}  // namespace workshop::songs
