/*
 * Grows a cube by a sequence while every frame turns it further by a spin of its own. A super cube
 * runs through to its burst by itself; an ordinary one stays grown and spinning until it is told
 * to go. Both share the same ending.
 */
#include "game/minigames/match3/views/CubeFxView.h"

#include "engine/frame/Clock.h"
#include "engine/math/Ease.h"
#include "engine/math/Vector.h"
#include "engine/scene/Register.h"
#include "engine/tweens/TransformTweens.h"

namespace match3 {

COMPONENT(CubeFxView)

void CubeFxView::Fields(engine::Fields& f) {
  f("Cube", Cube);
  f("Glow", Glow);
  f("ParticleImpulse", ParticleImpulse);
  f("EndParticles", EndParticles);
  f("ScaleCurve", ScaleCurve);
  f("Scale", Scale);
  f("ScaleDuration", ScaleDuration);
  f("Spin", Spin);
  f("SuperScale", SuperScale);
  f("SuperDuration", SuperDuration);
  f("SuperSpin", SuperSpin);
  f("GlowScale", GlowScale);
  f("EndDuration", EndDuration);
}

void CubeFxView::OnUpdate() {
  float seconds = The<Clock>().DeltaTime();
  // With the default values a super cube starts at 300 degrees a second and has reached 300 + 2 *
  // 500 = 1300 when its growth of 2 seconds ends.
  _spin += _spinGrowth * seconds;
  auto& cube = Cube->GetTransform();
  cube.SetLocalRotation(cube.LocalRotation() * FromEuler({0, 0, -_spin * seconds}));
}

void CubeFxView::AnimateCube(bool isSuperCube) {
  Pose(Cube);
  Pose(Glow, Vec3(0));
  _spin = Spin;
  _spinGrowth = isSuperCube ? SuperSpin : 0;
  float scale = isSuperCube ? SuperScale : Scale, duration = isSuperCube ? SuperDuration : ScaleDuration;
  auto sequence = Begin()->Append(ScaleTo(Cube, scale, duration)->SetEase(ScaleCurve));
  if (!isSuperCube) return;
  // The glow starts from nothing and grows along with the cube, by default to 3 * 2 = 6.
  sequence->Join(ScaleTo(Glow, scale * GlowScale, duration));
  ParticleImpulse->Play();
  AppendEnd(*sequence);
}

// A new sequence cancels any growth still under way, so the cube shrinks from whatever size it has
// by then.
void CubeFxView::PlayDestroy() { AppendEnd(*Begin()); }

void CubeFxView::AppendEnd(Sequence& sequence) {
  sequence
      .Append(this,
              [this] {
                ParticleImpulse->Stop();
                Emit(EndParticles);
              })
      ->Append(ScaleTo(Cube, 0.0f, EndDuration)->SetEase(Ease::InBack))
      ->Join(ScaleTo(Glow, 0.0f, EndDuration));
}

}  // namespace match3
