#pragma once

#include "engine/scene/Component.h"
#include "engine/streams/Subject.h"
#include "engine/tasks/Task.h"

namespace engine {
class SoundClip;
class SoundSource;
class Tween;
}  // namespace engine

namespace minigames::rhythm {

class ClipInfo;
class INoteSpawner;
class SongClock;

// Plays a song, and hands each of its notes to the spawner just so many beats early that it is at the catch line when
// its beat is heard.
class AudioData final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnUpdate() override { HandOutDueNotes(); }
  void OnDestroy() override { StopPlaying(); }

  Ref<INoteSpawner> NoteSpawner;
  Ref<SoundSource> AudioSource;

  // Has the song's recording loaded, so that it starts at once later.
  void Prepare(const Ref<ClipInfo>& song);
  // Starts the song as soon as it is loaded.
  void SetClipInfo(const Ref<ClipInfo>& song);
  // Ends the song, also one that is still being loaded.
  void StopPlaying();
  // Lets it fade out.
  void StopPlaying(float seconds);

  // What the hub for pauses calls. The music fades out, and later goes on where the notes have stopped.
  void Pause();
  void Resume();

  // That of the latest song; nothing before the first.
  Ref<const SongClock> Clock() const;

  // All notes are on their way.
  Observable<> SongComplited() const { return _songComplited; }
  Observable<> SongStarted() const { return _songStarted; }
  // How many notes the song has that has started.
  Observable<int> SongLengthChanged() const { return _songLengthChanged; }
  Observable<> NoteCreated() const { return _noteCreated; }

 private:
  Task<Ref<SoundClip>> Load(Ref<ClipInfo> song);
  Task<> StartWhenLoaded();
  void Start(const Ref<ClipInfo>& song, const Ref<SoundClip>& recording);
  void HandOutDueNotes();
  void FadeOut(float seconds, std::function<void()> completed = {});

  // The song that plays, and the one that is loaded: the next one may be while this one fades out.
  Ref<ClipInfo> _clipInfo, _prepared;
  Task<Ref<SoundClip>> _audioClip;
  Ref<SongClock> _clock;
  // Counts what was asked for, so that a song that is loaded too late can tell.
  int _turn = 0;
  bool _isHandingOut = false;
  size_t _indexInSong = 0;
  bool _isPause = false;
  // How loud it is whenever it isn't paused.
  float _volume = 1;
  Ref<Tween> _fading;

  Subject<> _songComplited{this}, _songStarted{this}, _noteCreated{this};
  Subject<int> _songLengthChanged{this};
};

}  // namespace minigames::rhythm
