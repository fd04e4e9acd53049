#include "game/minigames/rhythm/notes/FailWall.h"

#include "engine/physics/Trigger.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/tweens/TransformTweens.h"
#include "game/minigames/rhythm/notes/Note.h"

namespace minigames::rhythm {

COMPONENT(FailWall)
COMPONENT(Floor)

void FailWall::OnStart() {
  AddTo(this, Owner().GetComponent<Trigger>()->Entered().Subscribe([this](const Ref<Collider>& collider) {
    if (auto note = Note::Of(collider)) _noteFailed.OnNext(note);
  }));
}

void Floor::OnStart() {
  AddTo(this, Owner().GetComponent<Trigger>()->Entered().Subscribe([](const Ref<Collider>& collider) {
    constexpr float Seconds = 0.15f;
    auto note = Note::Of(collider);
    if (note) ScaleTo(note, 0, Seconds)->OnComplete(note, [note = &note->Owner()] { note->Destroy(); });
  }));
}

}  // namespace minigames::rhythm
