/*
 * Sorts out notes that were not caught, by two triggers: the wall only reports a note and lets it
 * fall on, and the floor replaces it with pieces. Colliders without a Note are ignored by both.
 */
#include "game/minigames/rhythm/notes/FailWall.h"

#include "engine/physics/Trigger.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "game/minigames/rhythm/effects/VoronoiNote.h"
#include "game/minigames/rhythm/notes/Note.h"

namespace minigames::rhythm {

COMPONENT(FailWall)
COMPONENT(Floor)

void FailWall::OnStart() {
  AddTo(this, Owner().GetComponent<Trigger>()->Entered().Subscribe([this](const Ref<Collider>& collider) {
    if (auto note = Note::Of(collider)) _noteFailed.OnNext(note);
  }));
}

void Floor::Fields(engine::Fields& f) { f("Pieces", Pieces); }

void Floor::OnStart() {
  AddTo(this, Owner().GetComponent<Trigger>()->Entered().Subscribe([this](const Ref<Collider>& collider) {
    auto note = Note::Of(collider);
    if (!note) return;
    auto pieces = Instantiate(Pieces, note->GetTransform().Position(), Quat(1, 0, 0, 0));
    // Taken from the note before it is destroyed, so that the pieces match it.
    pieces->SetMaterial(note->Look->SharedMaterial());
    note->Owner().Destroy();
  }));
}

}  // namespace minigames::rhythm
