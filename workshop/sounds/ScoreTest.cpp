/*
 * Tests scores from their JSON text to the finished notes, so reading, parsing and arranging are
 * run together. `Arranged` fills a small score with a line and chords, and `NotesOf` makes its
 * notes short enough to compare. Times are chosen or rounded so that the random delays don't
 * matter.
 */
#include "workshop/sounds/Score.h"

#include "engine/data/Records.h"

namespace workshop::sounds {

namespace {

using testing::ElementsAre;

// One player, and two bars of two seconds each.
Arrangement Arranged(std::string_view line, std::string_view chords = "C | Am7 G:B", std::string_view more = "") {
  // `more` goes in before "Form", so it must be empty or end with a comma. A "Hold" of 1 makes
  // notes last their full step.
  return Arrange(engine::FromJsonText<Score>(fmt::format(
      R"({{"Players": {{"Solo": {{"Hold": 1}}}}, "Chords": {{"A": "{}"}}, "Lines": {{"Tune": "{}"}}, {}
           "Form": [{{"Chords": "A", "Solo": "Tune"}}]}})",
      chords, line, more)));
}

// Each as "key@start+length", in tenths of a second.
std::vector<std::string> NotesOf(const Arrangement& arrangement) {
  std::vector<std::string> notes;
  for (auto& note : arrangement.Parts.at(0).Notes) {
    // The start is cut off, not rounded, as delays only make it later: 1.508 seconds still gives
    // 15. A length carries no delay and is rounded.
    notes.push_back(fmt::format("{}@{}+{}", note.Key, int(note.Start * 10), std::lround((note.End - note.Start) * 10)));
  }
  return notes;
}

}  // namespace

TEST(Score, WordsShareTheirBarAndAShortLineRepeats) {
  // The "-" adds half a second to both notes before the bar line, and c5 follows at 2.5. Those two
  // notes are delayed separately, so their order here depends on the seed.
  EXPECT_THAT(NotesOf(Arranged("c4 - . f#4+bb4 | -/c5 kick")),
              ElementsAre("60@0+10", "66@15+10", "70@15+10", "72@25+5", "36@30+10"));
  EXPECT_THAT(NotesOf(Arranged("a4 .")), ElementsAre("69@0+10", "69@20+10"));
  // The chords set the duration, not the line of one bar.
  EXPECT_EQ(Arranged("a4").Seconds, 4);
}

TEST(Score, PartsOfChordsFollowTheirChanges) {
  // The second "0" is held while Am7 gives way to G:B, two beats before its end, so it is split in
  // two.
  EXPECT_THAT(NotesOf(Arranged("0")), ElementsAre("60@0+20", "57@20+10", "59@30+10"));
  EXPECT_THAT(NotesOf(Arranged("1 3 5, 10 | 7 12")),
              ElementsAre("60@0+5", "64@5+5", "55@10+5", "76@15+5", "67@20+10", "74@30+10"));
  EXPECT_THAT(NotesOf(Arranged(". | x .")), ElementsAre("55@20+10", "60@20+10", "64@20+10"));
}

TEST(Score, SwingDelaysTheOffbeatsAndStressIsHeard) {
  auto notes = Arranged("c4! c4? c4 . . . . . | .", "C | C", R"("Swing": 0.2,)").Parts[0].Notes;

  // The second of eight words lies half a beat in, where swing is greatest. The tolerance covers
  // the delay of up to 0.01.
  EXPECT_NEAR(notes[1].Start, 0.35, 0.011);
  EXPECT_NEAR(notes[2].Start, 0.5, 0.011);
  // Without chance these are 103, 57 and 80. Chance can shift two notes against each other by at
  // most 9, so a gap of 23 stays above 10.
  EXPECT_GT(notes[0].Velocity, notes[2].Velocity + 10);
  EXPECT_LT(notes[1].Velocity, notes[2].Velocity - 10);
}

TEST(Score, AMistakeIsToldWithItsPlace) {
  // Parts of messages are enough. The stray "-" and the empty bar already fail while the JSON is
  // read, before `Arrange` could name the line.
  const std::tuple<const char*, const char*, const char*> cases[] = {
      {"c4 | h4", "C | C", "Lines.Tune: bar 2: 'h4' is no note"},
      {"c4 d4 e4", "C", "Lines.Tune: bar 1: 3 steps don't go evenly into 4 beats"},
      {"c4 | . -", "C | C", "bar 2: there is nothing for '-' to hold"},
      {"c4 || d4", "C", "bar 2 is empty"},
      {"c4", "C | Cmoll", "Chords.A: bar 2: 'Cmoll' is no chord"},
      {"c4 | d4", "C | F | G", "Form[0]: Solo: a line of 2 bars doesn't fill 3 bars"},
  };
  for (auto [line, chords, message] : cases) {
    EXPECT_THAT([&] { Arranged(line, chords); }, testing::ThrowsMessage<engine::BadData>(testing::HasSubstr(message)));
  }
}

}  // namespace workshop::sounds
