#include "game/minigames/rhythm/notes/NoteLisener.h"

#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "engine/scene/World.h"
#include "game/minigames/frame/effects/ParticlePool.h"
#include "game/minigames/rhythm/notes/FailWall.h"
#include "game/minigames/rhythm/notes/NoteSpawner.h"

namespace minigames::rhythm {

COMPONENT(NoteLisener)

void NoteLisener::Fields(engine::Fields& f) {
  f("FailWall", FailWall);
  f("NoteSpawner", NoteSpawner);
  f("FailSprite", FailSprite);
  f("ParticlePool", ParticlePool);
}

void NoteLisener::OnEnable() {
  AddUntilDisabled(NoteSpawner->Spawned().Subscribe([this](const Ref<Note>& note) { AddNewNote(note); }));
  AddUntilDisabled(FailWall->NoteFailed().Subscribe([this](const Ref<Note>& note) { OnNoteFailed(note); }));
}

// What is drawn for the first time takes a while, which must not be in the midst of a song. So both are shown once
// inside the stage.
void NoteLisener::OnStart() {
  constexpr Vec3 Unseen{0, -1, -2};
  ParticlePool->Play(Unseen);
  ShowFail(Unseen);
}

void NoteLisener::OnUpdate() {
  if (!_notes.empty() || !std::exchange(_isWaitingForEnd, false)) return;
  _allNoteDone.OnNext();
}

void NoteLisener::Clear() { _complitedNote = _failNote = 0; }

void NoteLisener::DestroyAllNote() {
  StopWaiting();
  _notes.clear();
  // Also those that were caught or missed and aren't gone yet.
  for (auto& note : The<World>().FindAll<Note>()) note->Owner().Destroy();
}

void NoteLisener::AddNewNote(const Ref<Note>& note) {
  _notes.push_back(note);
  AddTo(note, note->Collected().Subscribe([this](const Ref<Note>& note) { OnNoteComplite(note); }));
}

void NoteLisener::OnNoteComplite(const Ref<Note>& note) {
  ++_complitedNote;
  ParticlePool->Play(note->GetTransform().Position());
  std::erase(_notes, note);
  _collected.OnNext();
}

void NoteLisener::OnNoteFailed(const Ref<Note>& note) {
  ++_failNote;
  // One that was caught a moment ago costs no life.
  if (std::erase(_notes, note) == 0) return;
  note->TurnPale();
  ShowFail(note->DownConnectingPoint->Position());
  _failed.OnNext();
}

void NoteLisener::ShowFail(Vec3 place) { Instantiate(FailSprite, place, Quat(1, 0, 0, 0), &GetTransform()); }

}  // namespace minigames::rhythm
