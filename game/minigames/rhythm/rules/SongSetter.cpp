/*
 * Takes a level to a stored song number, announces that song with a countdown, and starts it at
 * zero. When the audio is over, the wait for its last notes begins; once they are gone, progress
 * is saved, the sound fades and the win is told. Dropping a song sets the countdown to zero, so it
 * can't begin later.
 */
#include "game/minigames/rhythm/rules/SongSetter.h"

#include "engine/frame/Clock.h"
#include "engine/streams/Timers.h"
#include "game/minigames/frame/levels/MiniGameLevelsLoop.h"
#include "game/minigames/rhythm/notes/NoteLisener.h"
#include "game/minigames/rhythm/pause/PauseMediator.h"
#include "game/minigames/rhythm/rules/PreferenceNames.h"
#include "game/minigames/rhythm/song/AudioData.h"
#include "game/minigames/rhythm/song/ClipInfoConteiner.h"

namespace minigames::rhythm {

using namespace PreferenceNames;

SongSetter::SongSetter(Ctx ctx) : _ctx(std::move(ctx)) {
  int last = _ctx.Songs->GetLength() - 1;
  // If the loop's first level lies beyond the list, the last song takes its place.
  The<frame::MiniGameLevelsLoop>().Initialize(std::min(_ctx.LevelsAmount->MinLoopLevel, last), last);
  AddTo(this, _ctx.AudioData->SongComplited().Subscribe([this] { _ctx.NoteLisener->WaitNoteEnd(); }));
  AddTo(this, _ctx.NoteLisener->AllNoteDone().Subscribe([this] { SaveNewNumber(); }));
  AddTo(this, EveryFrame().Subscribe([this] { CountDown(); }));
}

void SongSetter::PlayNextSong() {
  int level = _ctx.Level->Value();
  UnlockedSongNumber.Set(level);
  // With 10 songs, level 9 plays the last one and level 10 is drawn from the loop.
  bool isNew = level < _ctx.Songs->GetLength();
  SongNumber.Set(isNew ? level : The<frame::MiniGameLevelsLoop>().GetNextRandomLevel());
  PlaySelectedSong();
}

void SongSetter::PlaySelectedSong() {
  auto song = _ctx.Songs->GetClipInfoByNumber(SongNumber.Get());
  // It is loaded while the player reads its name.
  _ctx.AudioData->Prepare(song);
  Song->SetAndNotify(song);
  UntilStart->Set(Announcement);
}

void SongSetter::DropSong() {
  UntilStart->Set(0);
  _ctx.AudioData->StopPlaying();
}

void SongSetter::CountDown() {
  if (UntilStart->Value() <= 0 || The<PauseMediator>().InPause()) return;
  UntilStart->Set(std::max(0.0f, UntilStart->Value() - The<Clock>().DeltaTime()));
  if (UntilStart->Value() > 0) return;
  // The counts of the song before go first, so that the new one's share starts from nothing.
  _ctx.NoteLisener->Clear();
  _ctx.AudioData->SetClipInfo(Song->Value());
}

void SongSetter::SaveNewNumber() {
  constexpr float FadeOut = 1;
  UnlockedSongNumber.Add(1);
  SongNumber.Add(1);
  _ctx.AudioData->StopPlaying(FadeOut);
  _won.OnNext();
}

}  // namespace minigames::rhythm
