/*
 * Squashes, stretches and lifts a card with tweens. Press, Release and Hop all go through Play,
 * which cancels the running tween first, so two of them never fight over the same values. The
 * owner needs a CardRenderer, which OnAwake looks up along with the scale at rest.
 */
#include "game/town/scenery/Rubber.h"

#include "engine/draw/CardRenderer.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/Tweens.h"

namespace town::scenery {

COMPONENT(Rubber)

void Rubber::Fields(engine::Fields& f) { f("HopHeight", HopHeight); }

void Rubber::OnAwake() {
  _card = Owner().GetComponent<CardRenderer>();
  _scale = GetTransform().LocalScale();
}

// The tween is cancelled first, or it could overwrite the rest pose set here.
void Rubber::OnDisable() {
  Cancel(_tween);
  SetStretch(0);
  _card->Lift = 0;
}

void Rubber::Press() { Play(StretchTo(-0.14f, 0.08f)->SetEase(Ease::OutQuad)); }

void Rubber::Release() { Play(StretchTo(0, 0.35f)->SetEase(Ease::OutBack, 3)); }

void Rubber::Hop() {
  auto lift = [this](float height, Ease ease) {
    return Tween::To(_card, &CardRenderer::Lift, height, 0.17f)->SetEase(ease);
  };
  // The stretch joins the rise and runs alongside it; the fall, the squash on landing and the
  // wobble back to rest follow in turn.
  Play(New<Sequence>()
           ->Append(lift(HopHeight, Ease::OutQuad))
           ->Join(StretchTo(0.12f, 0.1f))
           ->Append(lift(0, Ease::InQuad))
           ->Append(StretchTo(-0.12f, 0.07f)->SetEase(Ease::OutQuad))
           ->Append(StretchTo(0, 0.5f)->SetEase(Ease::OutElastic)));
}

void Rubber::SetStretch(float stretch) {
  _stretch = stretch;
  GetTransform().SetLocalScale(_scale * Vec3(1 - stretch * 0.7f, 1 + stretch, 1));
}

Ref<Tween> Rubber::StretchTo(float stretch, float duration) {
  return Tween::To(Ref(this), &Rubber::Stretch, &Rubber::SetStretch, stretch, duration);
}

void Rubber::Play(Ref<Tween> tween) {
  Cancel(_tween);
  _tween = std::move(tween);
}

}  // namespace town::scenery
