#pragma once

#include "engine/math/Path.h"
#include "engine/scene/Transform.h"
#include "engine/tweens/Tween.h"

// What moves, turns and scales the object of a component. The target of these tweens is its transform.
namespace engine {

Ref<Tween> MoveTo(const Ref<Component>& part, Vec3 position, float duration);
Ref<Tween> MoveLocalTo(const Ref<Component>& part, Vec3 position, float duration);

Ref<Tween> ScaleTo(const Ref<Component>& part, Vec3 scale, float duration);
Ref<Tween> ScaleTo(const Ref<Component>& part, float scale, float duration);

// Turn the short way round.
Ref<Tween> RotateTo(const Ref<Component>& part, Vec3 angles, float duration);
Ref<Tween> RotateLocalTo(const Ref<Component>& part, Vec3 angles, float duration);
// Runs through all degrees between the present angles and these, be it several full turns.
Ref<Tween> SpinLocalTo(const Ref<Component>& part, Vec3 angles, float duration);

// Travels a path in the world, first from where it is to the path's start, and faces where it will be after a further
// share of the path, unless that is 0. `forward` is where the model looks by itself.
Ref<Tween> MoveAlong(const Ref<Component>& part, const Ref<Path>& path, float duration, float lookAhead, Vec3 forward);

// A trembling that ends where it began.
struct Shake {
  // How far it swings along each axis, or how many degrees it turns about it.
  Vec3 Strength{1, 1, 1};
  // Swings in a second.
  int Vibrato = 10;
  // From 0, always forth and back alike, to 90 degrees, where each swing goes its own way.
  float Randomness = 90;
  bool FadesOut = true;
};

Ref<Tween> ShakePosition(const Ref<Component>& part, float duration, const Shake& shake);
Ref<Tween> ShakeRotation(const Ref<Component>& part, float duration, const Shake& shake);
Ref<Tween> ShakeScale(const Ref<Component>& part, float duration, const Shake& shake);

// Jerks by so much and swings out.
Ref<Tween> PunchPosition(const Ref<Component>& part, Vec3 by, float duration, int vibrato = 10);
Ref<Tween> PunchScale(const Ref<Component>& part, Vec3 by, float duration, int vibrato = 10);

}  // namespace engine
