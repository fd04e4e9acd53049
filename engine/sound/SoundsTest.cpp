/*
 * Tests sounds by what is heard: an `Ear` gives back the game's sound as a waveform, of which
 * peak, frequency and steepest leap are measured. Many tests use one tone of 440 hertz and half a
 * second, packed into a bank and played by an emitter. Tests without an `Ear` check that time
 * passes for sounds all the same.
 */
#include "engine/sound/Sounds.h"

#include "engine/assets/TextAsset.h"
#include "engine/frame/Clock.h"
#include "engine/scene/SceneObject.h"
#include "engine/sound/SoundClip.h"
#include "engine/sound/SoundEmitter.h"
#include "engine/sound/SoundError.h"
#include "engine/sound/SoundSource.h"
#include "engine/sound/Vorbis.h"
#include "engine/test/Ear.h"
#include "engine/test/TestGame.h"

namespace engine {

namespace {

// `Full` is the peak of the tone when nothing turns it down, and `Roughly` is how far a measured
// peak may be off.
constexpr float Full = 0.5f, Roughly = 0.03f;

// A click is a leap from one sample to the next. The tone itself rises by 0.031.
constexpr float NoClick = 0.06f;

float SteepestOf(const Waveform& heard) {
  float steepest = 0;
  for (size_t i = 2; i < heard.Samples.size(); ++i) {
    // Samples of the two speakers alternate, so the one before on the same side is two places
    // back.
    steepest = std::max(steepest, std::abs(heard.Samples[i] - heard.Samples[i - 2]));
  }
  return steepest;
}

std::string BankOfATone(SoundStyle style = {}) {
  return SoundBank{{New<SoundEvent>("event:/Tone", ToneClip(440, 0.5f), style)}}.ToBytes();
}

class SoundsTest : public testing::Test {
 protected:
  // The bank's name is the same each time. A second call while it is loaded only raises its count,
  // and the new style has no effect.
  Ref<SoundEmitter> EmitterOfATone(SoundStyle style = {}) {
    The<Sounds>().LoadBank(*New<TextAsset>("tones", BankOfATone(style)));
    auto emitter = Game.Blank<SoundEmitter>();
    emitter->Event = "event:/Tone";
    return emitter;
  }

  // What is heard once all that was said has taken effect.
  Waveform Settled(Ear& ear, float seconds = 0.1f) {
    // This outlasts the usual fade out of 0.05 seconds, so what was stopped is silent in the part
    // that is measured.
    ear.Listen(0.1f);
    return ear.Listen(seconds);
  }

  TestGame Game;
};

}  // namespace

TEST_F(SoundsTest, AnEventIsHeardOnceAtItsVolumeAlsoWhileTheGameIsPaused) {
  Ear ear(Game);
  auto emitter = EmitterOfATone({.Decibels = -6});
  // Sounds go by real time, so a time scale of 0 must not hold them up.
  The<Clock>().SetTimeScale(0);

  emitter->Play();

  auto heard = ear.Listen(0.5f);
  // -6 decibels is a factor of 10^(-6/20), about 0.5.
  EXPECT_NEAR(heard.Peak(), Full / 2, Roughly);
  EXPECT_NEAR(HertzOf(heard), 440, 4);
  EXPECT_EQ(Settled(ear).Peak(), 0);
  EXPECT_FALSE(emitter->IsPlaying());
}

TEST_F(SoundsTest, ALoopHasNoSeamAndComesBackAfterALongHitch) {
  Ear ear(Game);
  EmitterOfATone({.IsLoop = true})->Play();

  // Two seconds take the loop around about four times. The clip holds 440 * 0.5 = 220 whole waves,
  // so its end fits its beginning, and a leap could only come from the playing.
  auto heard = Settled(ear, 2);
  EXPECT_LT(SteepestOf(heard), NoClick);
  EXPECT_NEAR(HertzOf(heard), 440, 1);

  // A single frame far longer than the clip: the loop must be heard again afterwards.
  Game.Frame(5);
  EXPECT_NEAR(Settled(ear).Peak(), Full, Roughly);
}

TEST_F(SoundsTest, ParametersShapeVolumeAndPitchBeforeAndWhileItPlays) {
  Ear ear(Game);
  auto emitter = EmitterOfATone(
      {.IsLoop = true,
       .Parameters = {{"Near", {.Default = 1, .Volume = Curve()}}, {"Stage", {.Pitch = Curve({{0, 0}, {4, 12}})}}}});

  emitter->SetParameter("Stage", 4);
  emitter->Play();
  // At 4 the curve gives 12 semitones, an octave, which doubles 440 hertz. The value was set
  // before `Play`, so it must reach the new voice.
  EXPECT_NEAR(HertzOf(ear.Listen(0.5f)), 880, 4);
  EXPECT_NEAR(ear.Listen(0.1f).Peak(), Full, Roughly);

  emitter->SetParameter("Near", 0.2f);
  EXPECT_NEAR(Settled(ear).Peak(), Full * 0.2f, Roughly);
}

TEST_F(SoundsTest, WhatIsMutedGoesOnAndWhatIsPausedWaits) {
  Ear ear(Game);
  auto emitter = EmitterOfATone();

  The<Sounds>().SetMuted(true);
  emitter->Play();
  // 0.6 seconds is more than the tone lasts, so it must have ended while it was muted.
  EXPECT_EQ(ear.Listen(0.6f).Peak(), 0);
  EXPECT_FALSE(emitter->IsPlaying());
  The<Sounds>().SetMuted(false);

  // Everything can be paused, or just the one voice. Both must behave alike.
  const std::function<void(bool)> pauses[] = {[](bool isPaused) { The<Sounds>().SetPaused(isPaused); },
                                              [&](bool isPaused) { emitter->SetPaused(isPaused); }};
  for (auto& pause : pauses) {
    emitter->Play();
    // In the midst of a wave.
    ear.Listen(0.27f);
    pause(true);
    // The wave must be turned down before it stands still; a cut in its midst would show as a
    // leap.
    EXPECT_LT(SteepestOf(ear.Listen(0.1f)), NoClick);
    // About 0.23 seconds of the tone are left. Had it gone on during this second, nothing would be
    // heard after the pause.
    EXPECT_EQ(ear.Listen(1).Peak(), 0);
    pause(false);
    auto heard = ear.Listen(0.25f);
    EXPECT_NEAR(heard.Peak(), Full, Roughly);
    EXPECT_LT(SteepestOf(heard), NoClick);
    EXPECT_EQ(Settled(ear).Peak(), 0);
  }
}

TEST_F(SoundsTest, ALoopNeverPlaysTwiceAndFadesOutWithItsObject) {
  Ear ear(Game);
  auto emitter = EmitterOfATone({.IsLoop = true, .FadeOut = 0.5f});
  emitter->Play();
  ear.Listen(0.1f);
  emitter->Play();
  ear.Listen(0.5f);
  // The first loop has had its half second to fade. If it still played, the two together would
  // miss the peak of one.
  EXPECT_NEAR(Settled(ear).Peak(), Full, Roughly);

  emitter->Owner().Destroy();

  ear.Listen(0.25f);
  // Half of the fade is over, and this stretch is loudest at its start: 1 - 0.25 / 0.5 = 0.5.
  EXPECT_NEAR(ear.Listen(0.25f).Peak(), Full / 2, Roughly);
  EXPECT_EQ(Settled(ear).Peak(), 0);
}

TEST_F(SoundsTest, ABurstIsThinnedOutAndNeverRepeatsItsPitch) {
  Ear ear(Game);
  EmitterOfATone({.Pitches = {0, 12}, .FadeOut = 0, .MostAtOnce = 1, .Gap = 0.05f});

  // With two pitches, each sound must take the other one. The memory starts at place 0, so the
  // second pitch, an octave up, comes first.
  for (float hertz : {880.0f, 440.0f, 880.0f}) {
    EXPECT_TRUE(The<Sounds>().Play("event:/Tone"));
    // No time has passed since the last one, which is less than the gap. `Settled` then listens
    // for 0.2 seconds, so the next round may play again.
    EXPECT_FALSE(The<Sounds>().Play("event:/Tone"));
    auto heard = Settled(ear);
    EXPECT_NEAR(HertzOf(heard), hertz, 11);
    // Since only one may sound and `FadeOut` is 0, the tone before must not add to the peak.
    EXPECT_NEAR(heard.Peak(), Full, Roughly);
  }
}

TEST_F(SoundsTest, WithoutSpeakersSoundsTakeTheirTimeAllTheSame) {
  auto emitter = EmitterOfATone();

  emitter->Play();
  Game.Run(0.4f);
  EXPECT_TRUE(The<Sounds>().IsPlaying("event:/Tone"));
  Game.Run(0.2f);

  EXPECT_FALSE(emitter->IsPlaying());
  // Without speakers the clock just adds up the frames: 0.4 + 0.2.
  EXPECT_NEAR(The<Sounds>().SampleClock(), 0.6, 1e-3);
}

TEST_F(SoundsTest, ABankStaysUntilItsLastUserUnloadsIt) {
  auto emitter = EmitterOfATone({.IsLoop = true});
  // Loads the bank a second time, so it takes two calls to unload it.
  EmitterOfATone();
  emitter->Play();

  The<Sounds>().UnloadBank("tones");
  EXPECT_TRUE(emitter->IsPlaying());
  The<Sounds>().UnloadBank("tones");
  // One call more than there were loads finds no bank and must do no harm.
  The<Sounds>().UnloadBank("tones");

  EXPECT_FALSE(emitter->IsPlaying());
  EXPECT_FALSE(The<Sounds>().Play("event:/Tone"));
}

TEST_F(SoundsTest, MusicBeginsWithItsBankHoweverLateThatComes) {
  Ear ear(Game);
  auto emitter = Game.Blank<SoundEmitter>();
  emitter->Event = "event:/Tone";
  auto load = [](bool isLoop) { The<Sounds>().LoadBank(*New<TextAsset>("tones", BankOfATone({.IsLoop = isLoop}))); };

  emitter->Play();
  EXPECT_TRUE(emitter->IsPlaying());
  emitter->SetPaused(true);
  load(true);
  // The bank starts the loop that waited for it, but the pause set meanwhile must hold for it too.
  EXPECT_EQ(Settled(ear).Peak(), 0);
  emitter->SetPaused(false);
  EXPECT_NEAR(Settled(ear).Peak(), Full, Roughly);

  // Neither what was stopped meanwhile nor an effect, whose moment has passed.
  for (bool isLoop : {true, false}) {
    The<Sounds>().UnloadBank("tones");
    // Lets the sound of the part before fade out, so that it isn't taken for a new one.
    Settled(ear);
    emitter->Play();
    if (isLoop) emitter->Stop();
    load(isLoop);
    EXPECT_EQ(Settled(ear).Peak(), 0) << isLoop;
    EXPECT_FALSE(emitter->IsPlaying()) << isLoop;
  }
}

TEST_F(SoundsTest, ABrokenBankIsRefusedByItsName) {
  std::string whole = BankOfATone(), flipped = whole;
  // Turns over a single bit near the end; the length stays right, so only a look at the content
  // can tell.
  flipped[flipped.size() - 100] ^= 1;

  // Nothing at all, something else, a bank cut off early, one cut off later, and one with the
  // wrong bit.
  for (std::string bytes : {std::string(), std::string("<html>"), whole.substr(0, 15), whole.substr(0, 999), flipped}) {
    EXPECT_THAT([&] { The<Sounds>().LoadBank(*New<TextAsset>("tones", bytes)); },
                testing::ThrowsMessage<SoundError>(testing::HasSubstr("'tones'")));
    EXPECT_FALSE(The<Sounds>().HasBankLoaded("tones"));
  }
  // It begins as an Ogg page does, so the first four bytes alone must not decide.
  EXPECT_THROW(New<SoundClip>("song", "OggS and then nothing"), SoundError);
}

TEST_F(SoundsTest, ASongStartsAtOnceAndKeepsInStepWithTheSampleClock) {
  Ear ear(Game);
  auto source = Game.Blank<SoundSource>();
  source->Clip = ToneClip(440, 2);
  source->SetVolume(0.5f);
  // Lets the clock run on before the song, so that the song doesn't start along with it.
  Game.Run(2);

  double start = The<Sounds>().SampleClock();
  source->Play();
  EXPECT_NEAR(ear.Listen(0.02f).Peak(), Full / 2, Roughly);
  // The limit on frames makes a song that doesn't end fail the test instead of hanging it.
  for (int i = 0; i < 200 && source->IsPlaying(); ++i) Game.Frame();

  EXPECT_NEAR(The<Sounds>().SampleClock() - start, 2, 0.04);
}

TEST_F(SoundsTest, ASourceTellsWhereInTheSongTheEarIsAndCanJump) {
  Waveform song = Waveform(Waveform::FramesIn(3));
  for (size_t i = 0; i < song.Frames(); ++i) {
    double second = double(i) / Waveform::Rate, hertz = second < 2 ? 440 : 880;
    // The last of the three seconds is an octave higher, so the pitch tells where in the song the
    // ear is.
    song.Samples[2 * i] = song.Samples[2 * i + 1] = 0.5f * float(std::sin(2 * std::numbers::pi * hertz * second));
  }
  auto clip = New<SoundClip>("song", EncodeVorbis(song));

  // The second round has no speakers, and the position must come out the same by time alone.
  for (bool isHeard : {true, false}) {
    std::optional<Ear> ear;
    if (isHeard) ear.emplace(Game);
    auto listen = [&](float seconds) {
      if (isHeard) return HertzOf(ear->Listen(seconds));
      Game.Run(seconds);
      return 0.0f;
    };
    auto source = Game.Blank<SoundSource>();
    source->Clip = clip;
    source->IsLoop = true;
    source->Play();
    listen(0.5f);
    EXPECT_NEAR(source->Position(), 0.5, 0.02) << isHeard;

    source->SetPaused(true);
    listen(1);
    EXPECT_NEAR(source->Position(), 0.5, 0.02) << isHeard;
    source->SetPosition(2.1);
    source->SetPaused(false);
    float hertz = listen(0.4f);
    // The jump was made in the pause, and 0.4 seconds were played since: 2.1 + 0.4 = 2.5, where
    // the song has 880 hertz.
    EXPECT_NEAR(source->Position(), 2.5, 0.02) << isHeard;
    if (isHeard) EXPECT_NEAR(hertz, 880, 50);

    listen(1);
    // The loop came around: 2.5 + 1 - 3 = 0.5.
    EXPECT_NEAR(source->Position(), 0.5, 0.02) << isHeard;
    source->Stop();
    listen(0.1f);
    // Takes the speakers away from `Sounds`, so that the next round runs without them.
    if (isHeard) The<Sounds>().Connect({});
  }
}

}  // namespace engine
