/*
 * Runs AudioData in a test game, with a spawner that only records what it is given. The fixture
 * writes the events into one string, so that the tests can check their order as well as their
 * number. Other tests listen to the mixed sound and compare it with the clock, or hold back the
 * loading to drop a song in the middle of it.
 */
#include "game/minigames/rhythm/song/AudioData.h"

#include "engine/assets/Assets.h"
#include "engine/files/File.h"
#include "engine/files/PersistentData.h"
#include "engine/scene/Instantiate.h"
#include "engine/sound/SoundClip.h"
#include "engine/sound/SoundSource.h"
#include "engine/sound/Vorbis.h"
#include "engine/test/Ear.h"
#include "engine/test/TestGame.h"
#include "game/minigames/rhythm/pause/PauseMediator.h"
#include "game/minigames/rhythm/song/ClipInfo.h"
#include "game/minigames/rhythm/song/INoteSpawner.h"
#include "game/minigames/rhythm/song/SongClock.h"

namespace minigames::rhythm {

namespace {

struct NoteList final : Object, INoteSpawner {
  void Spawn(const NoteInfo& note, const AudioInfoForNewNote& info) override {
    Beats.push_back(note.BeatTime);
    LastInfo = info;
  }

  std::vector<float> Beats;
  AudioInfoForNewNote LastInfo;
};

constexpr float SecondsBetweenClicks = 0.5f;

// Makes a short click every half second, the first at 0, which is one for each beat at 120 beats a
// minute.
Ref<SoundClip> ClickTrack(double seconds) {
  Waveform clicks(Waveform::FramesIn(seconds));
  for (size_t frame = 0; frame < clicks.Frames(); ++frame) {
    double second = double(frame) / Waveform::Rate, age = std::fmod(second, SecondsBetweenClicks);
    // Fades within its 30 milliseconds to about a hundredth, so that cutting it off there makes no
    // second click.
    float sample = age < 0.03 ? float(0.7 * std::sin(6000 * age) * std::exp(-age * 150)) : 0;
    clicks.Samples[2 * frame] = clicks.Samples[2 * frame + 1] = sample;
  }
  return New<SoundClip>("clicks", EncodeVorbis(clicks));
}

struct AudioDataTest : testing::Test {
  AudioDataTest() {
    auto player = New<SceneObject>("Song");
    Audio = player->AddComponent<AudioData>();
    Audio->AudioSource = player->AddComponent<SoundSource>();
    Audio->NoteSpawner = Notes;
    PutIntoScene(player);
    AddTo(Game, Audio->SongStarted().Subscribe([this] { Log += "started "; }));
    AddTo(Game, Audio->SongLengthChanged().Subscribe([this](int notes) { Log += fmt::format("{} notes ", notes); }));
    AddTo(Game, Audio->SongComplited().Subscribe([this] { Log += "completed "; }));
  }

  // At 120 beats a minute, so a beat takes half a second.
  static Ref<ClipInfo> Song(std::vector<float> beats, Ref<SoundClip> recording = {}) {
    auto song = New<ClipInfo>();
    song->AudioClip = std::move(recording);
    std::vector<NoteInfo> notes;
    for (float beat : beats) notes.push_back({.BeatTime = beat});
    song->SetNoteInfo(notes);
    return song;
  }

  TestGame Game;
  Ref<AudioData> Audio;
  Ref<NoteList> Notes = New<NoteList>();
  std::string Log;
};

}  // namespace

// Adds each sample's offset to the clock's time at the start of the frame, and so gets the song
// time at which a click is heard. That has to be close to a multiple of half a second.
TEST_F(AudioDataTest, ItsClockIsWithin20MillisecondsOfWhatIsHeardAlsoAfterPauses) {
  Ear ear(Game);
  Audio->SetClipInfo(Song({4, 6}, ClickTrack(12)));

  size_t clicks = 0;
  double lastClick = -1;
  for (int frame = 0; frame < 14 * 60; ++frame) {
    // A long one, and one that ends before the music has faded out.
    if (frame == 200 || frame == 500) The<PauseMediator>().NotifyPause();
    if (frame == 400 || frame == 515) The<PauseMediator>().NotifyResume();
    double songTime = Audio->Clock()->Seconds();
    auto heard = ear.Listen(1.0f / 60);
    for (size_t i = 0; i < heard.Frames() && !Audio->Clock()->IsPaused(); ++i) {
      double now = songTime + double(i) / Waveform::Rate;
      // A click swings past the threshold many times; the tenth of a second after its first loud
      // sample makes it count once.
      if (std::abs(heard.Samples[2 * i]) < 0.1f || now < lastClick + 0.1) continue;
      lastClick = now;
      // The remainder is signed, so 2.49 gives -0.01 and 2.51 gives 0.01: early and late clicks
      // are measured alike.
      EXPECT_NEAR(std::remainder(now, SecondsBetweenClicks), 0, 0.02) << "at " << now;
      ++clicks;
    }
  }
  // Of 840 frames 200 and 15 are paused. The other 625 take 10.4 seconds, with clicks from 0 to
  // 10: 21 of them.
  EXPECT_GE(clicks, 21);
}

TEST_F(AudioDataTest, ANoteIsHandedOutSoManyBeatsBeforeItsOwn) {
  Audio->SetClipInfo(Song({4, 6, 6, 7}));
  // The note at beat 4 isn't out yet: at beat 0 it is exactly 4 beats away, and the limit is
  // exclusive.
  EXPECT_EQ(Log, "started 4 notes ");

  // Its notes would be due at once, so they would show up below if preparing a song disturbed the
  // one that plays.
  Audio->Prepare(Song({0, 0, 0}));
  // 0.9 seconds are 1.8 beats, which reaches up to 5.8. After 1.1 seconds it is 6.2, and both
  // notes at 6 come together.
  Game.Run(0.9f);
  EXPECT_THAT(Notes->Beats, testing::ElementsAre(4));
  Game.Run(0.2f);
  EXPECT_THAT(Notes->Beats, testing::ElementsAre(4, 6, 6));
  EXPECT_NEAR(Notes->LastInfo.TargetBeat - Notes->LastInfo.Clock->Beats(), 4, 0.3);

  The<PauseMediator>().NotifyPause();
  // A second notice in the same pause must change nothing.
  The<PauseMediator>().NotifyPause();
  Game.Run(3);
  EXPECT_EQ(Notes->Beats.size(), 3);
  The<PauseMediator>().NotifyResume();
  // 1.4 seconds of song are 2.8 beats, which reaches up to 6.8; with 0.2 more it is 7.2, and the
  // note at 7 comes. The 3 seconds of the pause don't count.
  Game.Run(0.3f);
  EXPECT_EQ(Notes->Beats.size(), 3);
  Game.Run(0.2f);
  EXPECT_EQ(Notes->Beats.size(), 4);
  EXPECT_EQ(Log, "started 4 notes completed ");

  Audio->SetClipInfo(Song({}));
  EXPECT_TRUE(Log.ends_with("completed completed started 0 notes ")) << Log;
}

TEST_F(AudioDataTest, AfterAPauseASongIsAsLoudAsBefore) {
  auto song = Song({4}, ClickTrack(9));
  song->Volume = 0.6f;
  Audio->SetClipInfo(song);
  Game.Run(1);

  The<PauseMediator>().NotifyPause();
  Game.Run(0.25f);
  // Halfway through the linear fade of half a second, 0.6 has become 0.3.
  EXPECT_NEAR(Audio->AudioSource->Volume(), 0.3, 0.03);
  Game.Run(1);
  EXPECT_EQ(Audio->AudioSource->Volume(), 0);
  The<PauseMediator>().NotifyResume();
  EXPECT_FLOAT_EQ(Audio->AudioSource->Volume(), 0.6f);

  Audio->StopPlaying(1);
  Game.Run(0.5f);
  Audio->SetClipInfo(song);
  // Longer than the rest of the old fade, which would have brought the volume to 0 by now if it
  // still ran.
  Game.Run(1);
  EXPECT_FLOAT_EQ(Audio->AudioSource->Volume(), 0.6f) << "the end of one song fades the next one out";
}

TEST_F(AudioDataTest, WhatWasDroppedInAPauseIsNotHeardAfterIt) {
  Ear ear(Game);
  Audio->SetClipInfo(Song({4}, ToneClip(440, 9)));
  ear.Listen(1);
  The<PauseMediator>().NotifyPause();
  ear.Listen(1);
  // Drops the song after its fade has paused the source, so the resume finds nothing that plays
  // and leaves the source alone.
  Audio->StopPlaying();
  The<PauseMediator>().NotifyResume();
  EXPECT_EQ(ear.Listen(1).Peak(), 0);
}

TEST_F(AudioDataTest, ASongIsLoadedByItsKeyAndNeverStartsOnceItWasDropped) {
  auto folder = The<PersistentData>().PathOf("assets");
  WriteFile(folder / "songs/clicks.ogg", ClickTrack(5)->Bytes());
  The<Assets>().AddFolder(folder);
  auto song = Song({4});
  song->Key = "songs/clicks";

  // Keeps the recording from arriving, so that the song is dropped while it is still being loaded.
  Game.HoldOutsideWork();
  Audio->SetClipInfo(song);
  Game.Run(0.1f);
  Audio->StopPlaying();
  Game.ReleaseOutsideWork();
  Game.Run(0.1f);
  EXPECT_EQ(Log, "");
  EXPECT_FALSE(Audio->AudioSource->IsPlaying());

  // One that was loaded meanwhile starts at once, but not in a pause.
  The<PauseMediator>().NotifyPause();
  Audio->SetClipInfo(song);
  // The dropped song's load was kept, so the start happens within the call, before any frame has
  // run.
  EXPECT_EQ(Log, "started 1 notes ");
  Game.Run(2);
  EXPECT_EQ(Audio->Clock()->Seconds(), 0);
  The<PauseMediator>().NotifyResume();
  Game.Run(1);
  EXPECT_NEAR(Audio->AudioSource->Position(), 1, 0.05);

  song = Song({4});
  song->Key = "songs/nothing";
  Audio->SetClipInfo(song);
  Game.ExpectError("Fail to load songs/nothing");
  // Loading is tried for 30 seconds, then the song starts without a recording. The second that is
  // left makes 2 beats.
  Game.Run(31);
  EXPECT_NEAR(Audio->Clock()->Beats(), 2, 0.2) << "it runs in silence";
}

}  // namespace minigames::rhythm
