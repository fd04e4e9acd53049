/*
 * Turns a note's data into one falling object, or into a column of them when it has a duration.
 * Both ways end in one function that instantiates a template, sets it up and then announces it, so
 * a listener hears of a note only once it is ready. The lane gives the place and the paint.
 */
#include "game/minigames/rhythm/notes/NoteSpawner.h"

#include "engine/base/Log.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "game/minigames/rhythm/notes/SpawnPoint.h"

namespace minigames::rhythm {

COMPONENT(NoteSpawner)

void NoteSpawner::Fields(engine::Fields& f) {
  f("Note", Note);
  f("DownNote", DownNote);
  f("UpNote", UpNote);
  f("NoteForCenter", NoteForCenter);
  f("SpawnPoints", SpawnPoints);
  f("EndPosition", EndPosition);
  f("Rotation", Rotation);
}

void NoteSpawner::Spawn(const NoteInfo& note, const AudioInfoForNewNote& info) {
  auto lane = std::ranges::find(SpawnPoints, note.Line, [](auto& point) { return point->Type; });
  if (lane == SpawnPoints.end()) return Log::Warning("There is no lane for the note at beat {}", note.BeatTime);
  if (note.Duration != 0) return SpawnLong(note, info, **lane);
  CreateNewNote(Note, (*lane)->GetTransform().Position(), info, **lane);
}

void NoteSpawner::SpawnLong(const NoteInfo& note, const AudioInfoForNewNote& info, const SpawnPoint& lane) {
  float height = std::abs(EndPosition->Position().y - SpawnPoints.front()->GetTransform().Position().y);
  float perBeat = height / info.BeatsBeforeNote, partHeight = Note->UpConnectingPoint->LocalPosition().y;
  if (partHeight <= 0) return;
  // Rounding up this way makes parts overlap a little rather than leave gaps. With a height of 10,
  // 4 beats ahead, a duration of 2 and parts 1 high, the column is 5 long and gets 6 parts, about
  // 0.83 apart.
  int count = int(std::abs(perBeat * note.Duration) / partHeight) + 1;
  for (int i = 0; i < count; ++i) {
    float beats = note.Duration / float(count) * float(i);
    auto part = info;
    // Start height and lead time grow together, so the part falls as fast as the lowest one.
    part.TargetBeat += beats;
    part.BeatsBeforeNote += beats;
    auto& original = i == 0 ? DownNote : i == count - 1 ? UpNote : NoteForCenter;
    CreateNewNote(original, lane.GetTransform().Position() + Vec3(0, perBeat * beats, 0), part, lane);
  }
}

void NoteSpawner::CreateNewNote(const Ref<rhythm::Note>& original, Vec3 place, const AudioInfoForNewNote& info,
                                const SpawnPoint& lane) {
  auto note = Instantiate(original, place, FromEuler(Rotation), &GetTransform());
  note->Init(EndPosition->Position(), info, lane.Paint);
  _spawned.OnNext(note);
}

}  // namespace minigames::rhythm
