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

namespace workshop::sounds {

namespace {

using engine::SoundBank;
using engine::Waveform;

Waveform Unpacked(const engine::SoundClip& clip) {
  engine::VorbisReader reader(clip.Bytes());
  auto samples = reader.Read(reader.Frames());
  Waveform sound(reader.Frames());
  std::transform(samples.data(), samples.data() + samples.size(), sound.Samples.data(),
                 [](int16_t sample) { return float(sample) / 32768; });
  return sound;
}

// How large the left samples are and how much they change, on average over so many frames and round the end.
struct Roughness {
  double Level = 0;
  double Steps = 0;
};
Roughness RoughnessOf(const Waveform& sound, size_t first, size_t frames) {
  const float* samples = sound.Samples.data();
  Roughness sum;
  for (size_t i = first, all = sound.Frames(); i < first + frames; ++i) {
    double sample = samples[2 * (i % all)], step = samples[2 * ((i + 1) % all)] - sample;
    sum = {sum.Level + sample * sample, sum.Steps + step * step};
  }
  return {std::sqrt(sum.Level / frames), std::sqrt(sum.Steps / frames)};
}

void ExpectNoSeam(const Waveform& loop) {
  constexpr size_t Near = 256;
  size_t last = loop.Frames() - 1;
  EXPECT_LT(RoughnessOf(loop, last, 1).Steps, 5 * RoughnessOf(loop, last - Near, 2 * Near).Steps) << "it clicks";
  size_t beat = Waveform::FramesIn(0.25);
  for (size_t first : {last - beat, size_t(0)}) {
    EXPECT_GT(RoughnessOf(loop, first, beat).Level, engine::GainOf(CommonLoudness - 20)) << "it falls silent";
  }
}

// What is left of it on a phone, whose speaker has no bass.
Waveform OnAPhone(Waveform sound) {
  constexpr float Hertz = 300, Step = 2 * std::numbers::pi_v<float> * Hertz / Waveform::Rate, Keep = 1 / (1 + Step);
  for (int slopes = 0; slopes < 3; ++slopes) {
    for (size_t side : {0, 1}) {
      float before = 0, passed = 0;
      for (size_t i = side; i < sound.Samples.size(); i += 2) {
        passed = Keep * (passed + sound.Samples[i] - std::exchange(before, sound.Samples[i]));
        sound.Samples[i] = passed;
      }
    }
  }
  return sound;
}

struct BankJobsTest : testing::Test {
  SoundBank Made(std::string_view events) {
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
  engine::WriteFile(Folder / "Tune.json", R"({"Tempo": 240, "Players": {"Solo": {"Instrument": "Ocarina", "Hold": 1}},
      "Chords": {"A": "Am"}, "Lines": {"A": "a5"}, "Form": [{"Chords": "A", "Solo": "A"}]})");

  auto bank = Made(R"({"Beep": {"Decibels": -3, "Layers": [{"Tone": [500], "Length": 0.5, "Swell": 0.5}]},
                       "Tune": {"Score": "Tune", "Loop": true}})");

  EXPECT_EQ(bank.Events.at(0)->Path, "event:/Beep");
  EXPECT_EQ(bank.Events.at(0)->Style.Decibels, -3);
  EXPECT_NEAR(engine::HertzOf(Unpacked(*bank.Events.at(0)->Clip)), 500, 10);
  EXPECT_NEAR(engine::HertzOf(Unpacked(*bank.Events.at(1)->Clip)), 880, 20);
  EXPECT_EQ(bank.Events.at(1)->Clip->Seconds(), 1);
}

TEST_F(BankJobsTest, AMistakeIsToldWithItsFileAndField) {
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
    EXPECT_THAT(Game.TakeErrors(), testing::ElementsAre(testing::HasSubstr(message)));
  }
}

TEST(GameSounds, AreEquallyLoudAndNeitherShrillNorCutOff) {
  auto banks = FilesBelow(engine::MadeFolder());
  std::erase_if(banks, [](auto& file) { return file.extension() != ".bank" || *file.begin() == "served"; });
  ASSERT_EQ(banks.size(), BankJobs().size());

  for (auto& file : banks) {
    for (auto& event : SoundBank::Parse(engine::ReadFile(engine::MadeFolder() / file)).Events) {
      SCOPED_TRACE(event->Path);
      Waveform sound = Unpacked(*event->Clip);
      EXPECT_NEAR(event->Style.IsLoop ? LoudnessOf(sound) : LoudestMomentOf(sound), CommonLoudness, 1);
      // A plain tone of this many hertz would be as rough.
      auto [level, steps] = RoughnessOf(sound, 0, sound.Frames() - 1);
      EXPECT_LT(steps / level * Waveform::Rate / (2 * std::numbers::pi), 2800);
      constexpr float LengthOfMusic = 60, MostBass = 4;
      if (sound.Seconds() > LengthOfMusic) {
        EXPECT_NEAR(LoudnessOf(sound) + event->Style.Decibels, -19, 1.5) << "as loud as other games play theirs";
        EXPECT_GT(LoudnessOf(OnAPhone(sound)), LoudnessOf(sound) - MostBass) << "its middle voices are too soft";
      }
      if (event->Style.IsLoop) {
        ExpectNoSeam(sound);
      } else {
        EXPECT_LT(std::abs(sound.Samples.front()) + std::abs(sound.Samples.back()), 0.03f);
      }
    }
  }
}

}  // namespace workshop::sounds
