/*
 * Turns the time since a blast into a ring that grows and weakens. ScreenDistortion learns of the
 * wave when it is enabled and is told to stop when it is disabled.
 */
#include "game/minigames/match3earlier/effects/BombDistortionEffect.h"

#include "engine/data/Fields.h"
#include "engine/draw/Camera.h"
#include "engine/frame/Clock.h"
#include "engine/scene/Register.h"
#include "engine/scene/Transform.h"
#include "game/minigames/match3earlier/effects/ScreenDistortion.h"

namespace minigames::match3earlier {

COMPONENT(BombDistortionEffect)

void BombDistortionEffect::Fields(engine::Fields& f) {
  f("Reach", Reach);
  f("Push", Push);
  f("Duration", Duration);
}

void BombDistortionEffect::OnEnable() {
  _start = The<Clock>().Time();
  The<ScreenDistortion>().StartEffect(*this);
}

void BombDistortionEffect::OnDisable() { The<ScreenDistortion>().StopEffect(*this); }

// Goes on beyond 1 after Duration, which ends IsSpreading; WaveIn has to cap it.
float BombDistortionEffect::Progress() const { return float((The<Clock>().Time() - _start) / Duration); }

Vec4 BombDistortionEffect::WaveIn(const engine::Camera& camera) const {
  // The picture is twice HalfHeight tall: at 5, and with a scale of 1, a reach of 4 units becomes
  // 0.4.
  float progress = std::min(Progress(), 1.0f), scale = GetTransform().WorldScale().x / (2 * camera.HalfHeight);
  // Quick at first, as the blast is.
  float reached = Reach * (1 - (1 - progress) * (1 - progress));
  // Halfway through, the wave has come 0.75 of its reach and pushes half as hard.
  return {Vec2(camera.WorldToViewport(GetTransform().Position())), reached * scale, Push * (1 - progress) * scale};
}

}  // namespace minigames::match3earlier
