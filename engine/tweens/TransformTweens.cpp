/*
 * Makes tweens that drive the transform of a component's object. The plain ones hand a getter, a
 * setter and an end value to Tween::To. Travelling a path and shaking instead run a share from 0
 * to 1 through a function that keeps its own state and settles its starting point on the first
 * call. Shakes follow a list of offsets planned in advance, and punches are shakes without
 * randomness.
 */
#include "engine/tweens/TransformTweens.h"

#include "engine/random/Random.h"

namespace engine {

namespace {

Ref<Transform> PlaceOf(const Ref<Component>& part) { return &part->GetTransform(); }

}  // namespace

Ref<Tween> MoveTo(const Ref<Component>& part, Vec3 position, float duration) {
  return Tween::To(PlaceOf(part), &Transform::Position, &Transform::SetPosition, position, duration);
}

Ref<Tween> MoveLocalTo(const Ref<Component>& part, Vec3 position, float duration) {
  return Tween::To(PlaceOf(part), &Transform::LocalPosition, &Transform::SetLocalPosition, position, duration);
}

Ref<Tween> ScaleTo(const Ref<Component>& part, Vec3 scale, float duration) {
  return Tween::To(PlaceOf(part), &Transform::LocalScale, &Transform::SetLocalScale, scale, duration);
}

Ref<Tween> ScaleTo(const Ref<Component>& part, float scale, float duration) {
  return ScaleTo(part, Vec3(scale), duration);
}

Ref<Tween> RotateTo(const Ref<Component>& part, Vec3 angles, float duration) {
  // Mixes two rotations, so whole turns in the angles are lost: 360 degrees about an axis ends as
  // no turn at all.
  return Tween::To(PlaceOf(part), &Transform::Rotation, &Transform::SetRotation, FromEuler(angles), duration);
}

Ref<Tween> RotateLocalTo(const Ref<Component>& part, Vec3 angles, float duration) {
  return Tween::To(PlaceOf(part), &Transform::LocalRotation, &Transform::SetLocalRotation, FromEuler(angles), duration);
}

Ref<Tween> SpinLocalTo(const Ref<Component>& part, Vec3 angles, float duration) {
  // Mixes the angles as plain numbers instead, so going from 0 to 720 passes 360 halfway through
  // the eased progress.
  return Tween::To(PlaceOf(part), &Transform::LocalAngles, &Transform::SetLocalAngles, angles, duration);
}

namespace {

// Turns to where it will be, the short way from how it is turned now.
void Face(Transform& place, Vec3 point, Vec3 forward) {
  Vec3 way = point - place.Position();
  float distance = glm::length(way);
  // So close to the point there is no usable direction, and dividing by the distance could fail.
  // The rotation stays as it was.
  if (distance < 1e-4f) return;
  Quat rotation = place.Rotation();
  // The added turn leads from where the model looks now to where it should look. It is multiplied
  // from the left, because both directions are in world space.
  place.SetRotation(Quat(rotation * forward, way / distance) * rotation);
}

}  // namespace

Ref<Tween> MoveAlong(const Ref<Component>& part, const Ref<Path>& path, float duration, float lookAhead, Vec3 forward) {
  auto travel = [=, place = PlaceOf(part), hasStarted = false](float share) mutable {
    // Happens on the first step, not on creation, so that a delay or an earlier tween may still
    // move the object.
    if (!std::exchange(hasStarted, true)) path->StartAt(place->Position());
    // The position comes first, since Face measures its direction from there.
    place->SetPosition(path->At(share));
    if (lookAhead > 0) Face(*place, path->At(share + lookAhead), forward);
  };
  return Tween::FromTo(PlaceOf(part), 0, 1, duration, travel)->SetTarget(PlaceOf(part));
}

namespace {

// Where a shake goes: a place for each swing, and nothing before the first and after the last.
std::vector<Vec3> PlanSwings(const Shake& shake, float duration) {
  // The minimum leaves at least one swing. With a Vibrato of 10 over 0.5 seconds there are 4
  // swings and 6 places, and fading sizes are 1, 0.75, 0.5 and 0.25.
  int count = int(std::max(2.0f, float(shake.Vibrato) * duration)) - 1;
  std::vector<Vec3> places(count + 2, Vec3(0));
  Random random;
  for (int i = 0; i < count; ++i) {
    float size = shake.FadesOut ? 1 - float(i) / float(count) : 1;
    for (int axis = 0; axis < 3; ++axis) {
      // Half a turn per swing flips the sign of the cosine. Each axis draws its own deviation,
      // which varies the direction from swing to swing.
      float direction = float(i) * 180 + random.Float(-shake.Randomness, shake.Randomness);
      places[i + 1][axis] = shake.Strength[axis] * size * std::cos(glm::radians(direction));
    }
  }
  return places;
}

Vec3 SwingAt(const std::vector<Vec3>& places, float share) {
  float at = std::clamp(share, 0.0f, 1.0f) * float(places.size() - 1);
  // At a share of 1 this stays on the last pair, with a fraction of 1. For 6 places that is pair 4
  // and 5, which ends on the zero offset.
  size_t last = std::min(size_t(at), places.size() - 2);
  return Mix(places[last], places[last + 1], Evaluate(Ease::InOutSine, at - float(last)));
}

template <class Getter, class Setter, class Adder>
Ref<Tween> ShakeIt(const Ref<Component>& part, Getter get, Setter set, Adder add, float duration, const Shake& shake) {
  using Value = std::invoke_result_t<Getter, Transform&>;
  auto place = PlaceOf(part);
  // The places are drawn once, on creation, so further loops repeat the same shake. Offsets are
  // added to the remembered start and not to the present value, so nothing drifts.
  auto swing = [=, places = PlanSwings(shake, duration), start = std::optional<Value>()](float share) mutable {
    if (!start) start = std::invoke(get, *place);
    std::invoke(set, *place, add(*start, SwingAt(places, share)));
  };
  return Tween::FromTo(place, 0, 1, duration, std::move(swing))->SetEase(Ease::Linear)->SetTarget(place);
}

}  // namespace

Ref<Tween> ShakePosition(const Ref<Component>& part, float duration, const Shake& shake) {
  return ShakeIt(part, &Transform::LocalPosition, &Transform::SetLocalPosition, std::plus<Vec3>(), duration, shake);
}

Ref<Tween> ShakeRotation(const Ref<Component>& part, float duration, const Shake& shake) {
  // Rotations combine by multiplying. With the offset on the right, it turns about the axes of the
  // part as it stood at the start.
  auto turn = [](Quat start, Vec3 angles) { return start * FromEuler(angles); };
  return ShakeIt(part, &Transform::LocalRotation, &Transform::SetLocalRotation, turn, duration, shake);
}

Ref<Tween> ShakeScale(const Ref<Component>& part, float duration, const Shake& shake) {
  return ShakeIt(part, &Transform::LocalScale, &Transform::SetLocalScale, std::plus<Vec3>(), duration, shake);
}

Ref<Tween> PunchPosition(const Ref<Component>& part, Vec3 by, float duration, int vibrato) {
  // Without randomness the first swing is exactly `by`, the next goes the opposite way, and they
  // fade by default.
  return ShakePosition(part, duration, {.Strength = by, .Vibrato = vibrato, .Randomness = 0});
}

Ref<Tween> PunchScale(const Ref<Component>& part, Vec3 by, float duration, int vibrato) {
  return ShakeScale(part, duration, {.Strength = by, .Vibrato = vibrato, .Randomness = 0});
}

}  // namespace engine
