/*
 * Drives a Particles simulation while it plays, asks for a new canvas mesh after each move and
 * tells when the last particle has gone.
 */
#include "engine/particles/CanvasParticles.h"

#include "engine/frame/Clock.h"
#include "engine/scene/Register.h"

namespace engine {

COMPONENT(CanvasParticles)

void CanvasParticles::Fields(engine::Fields& f) {
  Graphic::Fields(f);
  f("Sprite", Sprite);
  f("Style", Style);
  f("PlaysAtOnce", PlaysAtOnce);
}

void CanvasParticles::OnEnable() {
  Graphic::OnEnable();
  if (PlaysAtOnce) Play();
}

void CanvasParticles::OnDisable() {
  Graphic::OnDisable();
  _particles.Clear();
  MarkVerticesDirty();
}

void CanvasParticles::OnUpdate() {
  if (!IsPlaying()) return;
  _particles.Move(Style, The<Clock>().DeltaTime());
  MarkVerticesDirty();
  // The check at the top has passed, so this very move ended it. Clearing in OnDisable doesn't
  // come through here and stays silent.
  if (!IsPlaying()) _stopped.OnNext();
}

void CanvasParticles::OnPopulateMesh(Geometry& mesh) {
  _particles.Show(Style, Sprite ? Sprite->OuterUv() : Rect{{0, 0}, {1, 1}}, GetColor(), mesh);
}

}  // namespace engine
