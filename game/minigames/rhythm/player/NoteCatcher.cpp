#include "game/minigames/rhythm/player/NoteCatcher.h"

#include "engine/physics/Trigger.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"
#include "game/minigames/rhythm/notes/Note.h"

namespace minigames::rhythm {

COMPONENT(NoteCatcher)

void NoteCatcher::Fields(engine::Fields& f) {
  f("Dancer", Dancer);
  f("Glow", Glow);
}

void NoteCatcher::OnStart() {
  Flash();
  AddTo(this, Owner().GetComponent<Trigger>()->Entered().Subscribe([this](const Ref<Collider>& collider) {
    auto note = Note::Of(collider);
    if (!note) return;
    Catch();
    note->Collect();
  }));
}

void NoteCatcher::Catch() {
  constexpr float Tremble = 0.2f, Strength = 0.3f;
  Flash();
  if (_tween && _tween->IsPlaying()) return;
  _tween = ShakeScale(Dancer, Tremble, {.Strength = Vec3(Strength), .Vibrato = 10, .Randomness = 90});
}

void NoteCatcher::Flash() {
  constexpr float Seconds = 0.28f;
  KillTweens(Glow);
  Glow->SetLocalScale(Vec3(1));
  ScaleTo(Glow, 0, Seconds)->SetEase(Ease::InQuad);
}

}  // namespace minigames::rhythm
