/*
 * Answers a touching note with light and a shake, then has the note collect itself. Each catch
 * moves the beam to the note's x, tints it and restarts glow and beam at full size. Colliders that
 * aren't notes are passed over.
 */
#include "game/minigames/rhythm/player/NoteCatcher.h"

#include "engine/draw/Renderer.h"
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
  f("Beam", Beam);
  f("Light", Light);
}

void NoteCatcher::OnStart() {
  Shine();
  AddTo(this, Owner().GetComponent<Trigger>()->Entered().Subscribe([this](const Ref<Collider>& collider) {
    auto note = Note::Of(collider);
    if (!note) return;
    Catch(*note);
    note->Collect();
  }));
}

void NoteCatcher::Catch(const Note& note) {
  constexpr float Tremble = 0.2f, Strength = 0.3f;
  Vec3 lane = Beam->Position();
  lane.x = note.GetTransform().Position().x;
  Beam->SetPosition(lane);
  Light->Overrides().SetColor("_Color", note.Look->SharedMaterial()->GetColor("_Color"));
  Shine();
  // A shake still playing runs on, so quick catches don't pile shakes onto one scale.
  if (_tween && _tween->IsPlaying()) return;
  _tween = ShakeScale(Dancer, Tremble, {.Strength = Vec3(Strength), .Vibrato = 10, .Randomness = 90});
}

void NoteCatcher::Shine() {
  constexpr float Seconds = 0.28f;
  // The glow gets smaller, the beam thinner.
  for (auto& [light, end] : {std::pair(Glow, Vec3(0)), std::pair(Beam, Vec3(0, 1, 1))}) {
    // The old shrinking has to end first, or it would go on writing to the scale that is set here.
    KillTweens(light);
    light->SetLocalScale(Vec3(1));
    ScaleTo(light, end, Seconds)->SetEase(Ease::InQuad);
  }
}

}  // namespace minigames::rhythm
