/*
 * Tests banks in two ways. Small recipes are made into a bank in a temporary game's folder and
 * read back, to check pitch, length and the wording of mistakes. Then the game's own banks, which
 * must have been made beforehand, are opened and every sound in them is judged for loudness,
 * shrillness and clean ends.
 */
#include "workshop/sounds/BankJobs.h"

#include "engine/base/Log.h"
#include "engine/files/File.h"
#include "engine/files/GameFolder.h"
#include "engine/files/PersistentData.h"
#include "engine/sound/SoundBank.h"
#include "engine/sound/Vorbis.h"
#include "engine/test/Ear.h"
#include "engine/test/TestGame.h"
#include "workshop/sounds/Mixing.h"
#include "workshop/sounds/test/Listening.h"

namespace workshop::sounds {

namespace {

using engine::SoundBank;
using engine::Waveform;

void ExpectNoSeam(const Waveform& loop) {
  constexpr size_t Near = 256;
  size_t last = loop.Frames() - 1;
  // The step at the last frame may be at most five times as rough as the 512 frames around it.
  // That stretch reaches beyond the end, where a loop goes on at its beginning.
  EXPECT_LT(RoughnessOf(loop, last, 1).Steps, 5 * RoughnessOf(loop, last - Near, 2 * Near).Steps) << "it clicks";
  size_t beat = Waveform::FramesIn(0.25);
  // The last and the first quarter of a second may each be at most 20 decibels below the common
  // loudness, or the loop would have a gap whenever it comes round.
  for (size_t first : {last - beat, size_t(0)}) {
    EXPECT_GT(RoughnessOf(loop, first, beat).Level, engine::GainOf(CommonLoudness - 20)) << "it falls silent";
  }
}

struct BankJobsTest : testing::Test {
  SoundBank Made(std::string_view events) {
    // The catalog and the key decide where the bank is found below: "main" and "a/b" give
    // catalogs/main/a/b.bank.
    engine::WriteFile(Folder / "bank.json",
                      fmt::format(R"({{"Catalog": "main", "Key": "a/b", "Prefix": "event:/", "Events": {}}})", events));
    MakeBank(Folder, Folder / "made");
    return SoundBank::Parse(engine::ReadFile(Folder / "made/catalogs/main/a/b.bank"));
  }

  engine::TestGame Game;
  std::filesystem::path Folder = engine::The<engine::PersistentData>().PathOf("sounds");
};

}  // namespace

TEST_F(BankJobsTest, TonesAndNotesComeOutAtTheirPitchAndLoopsAtTheirLength) {
  // One bar of four beats at 240 beats a minute lasts 1 second, the length expected of the loop,
  // and a5 is 880 hertz.
  engine::WriteFile(Folder / "Tune.json", R"({"Tempo": 240, "Players": {"Solo": {"Instrument": "Ocarina", "Hold": 1}},
      "Chords": {"A": "Am"}, "Lines": {"A": "a5"}, "Form": [{"Chords": "A", "Solo": "A"}]})");

  auto bank = Made(R"({"Beep": {"Decibels": -3, "Layers": [{"Tone": [500], "Length": 0.5, "Swell": 0.5}]},
                       "Tune": {"Score": "Tune", "Loop": true}})");

  EXPECT_EQ(bank.Events.at(0)->Path, "event:/Beep");
  // The volume is kept beside the clip as part of its style.
  EXPECT_EQ(bank.Events.at(0)->Style.Decibels, -3);
  EXPECT_NEAR(engine::HertzOf(Unpacked(*bank.Events.at(0)->Clip)), 500, 10);
  EXPECT_NEAR(engine::HertzOf(Unpacked(*bank.Events.at(1)->Clip)), 880, 20);
  EXPECT_EQ(bank.Events.at(1)->Clip->Seconds(), 1);
}

TEST_F(BankJobsTest, AMistakeIsToldWithItsFileAndField) {
  // Names chords that the score doesn't have, for the last of the cases.
  engine::WriteFile(Folder / "Tune.json", R"({"Form": [{"Chords": "Verse"}]})");
  const std::pair<const char*, const char*> cases[] = {
      {R"({"Layers": [{"Tone": [500]}, {}]})", "bank.json: Events.Pop: Layers[1]: a layer has one of Tone, Noise"},
      {R"({"Layers": [{"Notes": "c4 h4"}]})", "bank.json: Events.Pop: Layers[0]: 'h4' is no note"},
      {R"({"Layers": [{"Tone": [500], "Lenght": 1}]})", "there is no field 'Lenght'"},
      {R"({"Layers": [{"Notes": "c4", "Instrument": "Kazoo"}]})", "Layers[0].Instrument"},
      {R"({"Layers": [{"Tone": [500]}], "Loop": true})", "Events.Pop: a loop has a Score or a Length"},
      {R"({})", "Events.Pop: there is nothing to hear"},
      {R"({"Score": "Tune"})", "Tune.json: Form[0]: there is no 'Verse' among the Chords"},
  };
  for (auto [recipe, message] : cases) {
    engine::LogFailures([&] { Made(fmt::format(R"({{"Pop": {}}})", recipe)); });
    // Exactly one error is expected from each recipe. Taking it leaves none behind for the next
    // case.
    EXPECT_THAT(Game.TakeErrors(), testing::ElementsAre(testing::HasSubstr(message)));
  }
}

TEST(GameSounds, AreEquallyLoudAndNeitherShrillNorCutOff) {
  auto banks = FilesBelow(engine::MadeFolder());
  std::erase_if(banks, [](auto& file) { return file.extension() != ".bank" || *file.begin() == "served"; });
  // Tells of a bank that wasn't made, and of one left over from a folder that is gone; without it,
  // having no banks at all would pass.
  ASSERT_EQ(banks.size(), BankJobs().size());

  for (auto& file : banks) {
    for (auto& event : SoundBank::Parse(engine::ReadFile(engine::MadeFolder() / file)).Events) {
      SCOPED_TRACE(event->Path);
      Waveform sound = Unpacked(*event->Clip);
      // The same choice of measure as when the sound was recorded, since a loop is evened out as a
      // whole and an effect by its loudest moment.
      EXPECT_NEAR(event->Style.IsLoop ? LoudnessOf(sound) : LoudestMomentOf(sound), CommonLoudness, 1);
      ExpectNotShrill(sound);
      constexpr float LengthOfMusic = 60;
      // Whatever lasts longer than a minute is taken for music.
      if (sound.Seconds() > LengthOfMusic) ExpectMusicForAPhone(sound, event->Style.Decibels);
      if (event->Style.IsLoop) {
        ExpectNoSeam(sound);
      } else {
        // A sound that starts or stops far from zero clicks. This adds the first left sample and
        // the last right one.
        EXPECT_LT(std::abs(sound.Samples.front()) + std::abs(sound.Samples.back()), 0.04f);
      }
    }
  }
}

}  // namespace workshop::sounds
