/*
 * Turns a song into sound and a stream of notes. SetClipInfo stops what plays, has Prepare begin
 * or reuse a load, and StartWhenLoaded waits for it and calls Start; from then on each update
 * hands out the notes that are due. Every full stop raises _turn, by which work that was begun
 * earlier can tell that it is outdated. A pause stops the clock at once, but lets the music fade.
 */
#include "game/minigames/rhythm/song/AudioData.h"

#include "engine/assets/Assets.h"
#include "engine/assets/Catalogs.h"
#include "engine/base/Log.h"
#include "engine/files/File.h"
#include "engine/scene/Register.h"
#include "engine/sound/SoundClip.h"
#include "engine/sound/SoundSource.h"
#include "engine/tasks/ThreadPool.h"
#include "engine/tasks/Waits.h"
#include "engine/tweens/Tweens.h"
#include "game/minigames/rhythm/pause/PauseMediator.h"
#include "game/minigames/rhythm/song/ClipInfo.h"
#include "game/minigames/rhythm/song/INoteSpawner.h"
#include "game/minigames/rhythm/song/SongClock.h"

namespace minigames::rhythm {

COMPONENT(INoteSpawner)
COMPONENT(AudioData)

namespace {

// Past the assets that are kept for all: unpacked, a song takes ten megabytes, and goes with the next one.
Task<Ref<SoundClip>> LoadRecording(std::string key) {
  if (auto download = The<Catalogs>().Fetch(key)) co_await download->End;
  auto file = The<Assets>().FindFile(key + ".ogg");
  if (!file) throw MissingAsset("there is no such recording");
  // Read on the pool, so that the game doesn't stand still meanwhile.
  auto bytes = co_await RunOnPool([path = *file] { return ReadFile(path); });
  co_return New<SoundClip>(key, std::move(bytes));
}

}  // namespace

void AudioData::Fields(engine::Fields& f) {
  f("NoteSpawner", NoteSpawner);
  f("AudioSource", AudioSource);
}

void AudioData::OnAwake() {
  auto& hub = The<PauseMediator>();
  _isPause = hub.InPause();
  AddTo(this, hub.Paused().Subscribe([this] { Pause(); }));
  AddTo(this, hub.Resumed().Subscribe([this] { Resume(); }));
}

void AudioData::Prepare(const Ref<ClipInfo>& song) {
  // A load that ended without a recording is tried again, even for the same song.
  bool hasFailed = _audioClip && _audioClip.IsDone() && !_audioClip.Result();
  if (_prepared == song && !hasFailed) return;
  _prepared = song;
  _audioClip = Load(song);
}

void AudioData::SetClipInfo(const Ref<ClipInfo>& song) {
  // Comes first, as it raises _turn, which StartWhenLoaded then remembers as its own.
  StopPlaying();
  Prepare(song);
  StartWhenLoaded();
}

// The catalog of the songs may come after the game, which is nothing without them.
Task<Ref<SoundClip>> AudioData::Load(Ref<ClipInfo> song) {
  if (song->AudioClip || song->Key.empty()) co_return song->AudioClip;
  constexpr double Patience = 30;
  auto now = [] { return The<engine::Clock>().Now(TimeKind::Awake); };
  double end = now() + Patience;
  // A load that nobody wants any more ends here instead of trying on for its 30 seconds.
  while (!IsDestroyed() && _prepared == song) {
    try {
      co_return co_await LoadRecording(song->Key);
    } catch (const Failure& failure) {
      // After the time is up the result is null, and the song starts in silence.
      if (now() >= end) {
        Log::Error("Fail to load {}: {}", song->Key, failure.what());
        break;
      }
    }
    // Stands outside the handler, because C++ allows no co_await in a catch block.
    co_await Delay(1, TimeKind::Awake);
  }
  co_return nullptr;
}

// Copies the song and the turn before it waits, since both members may change until the recording
// is there.
Task<> AudioData::StartWhenLoaded() {
  int turn = _turn;
  auto song = _prepared;
  auto recording = co_await _audioClip;
  if (turn == _turn) Start(song, recording);
}

void AudioData::Start(const Ref<ClipInfo>& song, const Ref<SoundClip>& recording) {
  // A fade left over from the song before would pull the new one's volume down to 0.
  Cancel(_fading);
  _clipInfo = song;
  _volume = _clipInfo->Volume;
  AudioSource->Clip = recording;
  AudioSource->SetVolume(_volume);
  AudioSource->Play();
  AudioSource->SetPaused(_isPause);
  _clock = New<SongClock>(_clipInfo->BPM, AudioSource);
  _clock->SetPaused(_isPause);

  _indexInSong = 0;
  _isHandingOut = true;
  // Comes before SongStarted, so a song without notes reports its completion first and its start
  // afterwards.
  if (!_isPause) HandOutDueNotes();
  _songStarted.OnNext();
  _songLengthChanged.OnNext(int(_clipInfo->GetNotes().size()));
}

void AudioData::HandOutDueNotes() {
  if (!_isHandingOut) return;
  // Listeners may stop the song or start another one.
  int turn = _turn;
  auto song = _clipInfo;
  // With 4 beats before a note and the clock at 1.8, notes below beat 5.8 are due: one at 4 goes
  // out, one at 6 waits. The loop ends at the first that isn't due, so it needs notes sorted by
  // beat.
  float reached = _clock->Beats() + song->BeatBeforeNote;
  while (_indexInSong < song->GetNotes().size() && song->GetNotes()[_indexInSong].BeatTime < reached) {
    NoteInfo note = song->GetNotes()[_indexInSong++];
    NoteSpawner->Spawn(note, {.TargetBeat = note.BeatTime, .BeatsBeforeNote = song->BeatBeforeNote, .Clock = _clock});
    _noteCreated.OnNext();
    if (turn != _turn) return;
  }
  if (_indexInSong < song->GetNotes().size()) return;
  // Cleared before the event, so that completion is told once, and a listener that starts the next
  // song doesn't have its handing out switched off again.
  _isHandingOut = false;
  _songComplited.OnNext();
}

void AudioData::StopPlaying() {
  ++_turn;
  _isHandingOut = false;
  if (!AudioSource) return;
  AudioSource->Stop();
  AudioSource->Clip = nullptr;
}

void AudioData::StopPlaying(float seconds) {
  // A resume during the fade sets the volume to this, and so doesn't bring the song back. The
  // clock and the notes go on.
  _volume = 0;
  FadeOut(seconds);
}

void AudioData::Pause() {
  constexpr float Seconds = 0.5f;
  // The flag is set even without a clock, so that a song that starts during the pause is held at
  // its beginning.
  if (std::exchange(_isPause, true) || !_clock) return;
  _clock->SetPaused(true);
  // The source itself pauses only once the fade is through.
  FadeOut(Seconds, [this] { AudioSource->SetPaused(true); });
}

void AudioData::Resume() {
  if (!std::exchange(_isPause, false) || !_clock) return;
  // A fade that is still running would otherwise pause the source after the resume.
  Cancel(_fading);
  // One that was dropped meanwhile must not be heard again.
  if (AudioSource->IsPlaying()) {
    // While it faded out, the music went on.
    AudioSource->SetPosition(_clock->Seconds());
    AudioSource->SetVolume(_volume);
    AudioSource->SetPaused(false);
  }
  _clock->SetPaused(false);
}

void AudioData::FadeOut(float seconds, std::function<void()> completed) {
  // Only one fade at a time may move the volume.
  Cancel(_fading);
  _fading = Tween::To(AudioSource, &SoundSource::Volume, &SoundSource::SetVolume, 0, seconds)
                ->SetEase(Ease::Linear)
                ->OnComplete(this, std::move(completed));
}

Ref<const SongClock> AudioData::Clock() const { return _clock; }

}  // namespace minigames::rhythm
