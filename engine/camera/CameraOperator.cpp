#include "engine/camera/CameraOperator.h"

#include "engine/data/Fields.h"
#include "engine/frame/Clock.h"
#include "engine/scene/ForEachBelow.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"

namespace engine {

COMPONENT(CameraShot)
COMPONENT(CameraOperator)

namespace {

// Those that are running, in the order in which they came.
class CameraShots final : public Module {
 public:
  std::vector<CameraShot*> All;

  Ref<CameraShot> Foremost() const {
    CameraShot* foremost = nullptr;
    for (auto* shot : All) {
      if (!foremost || shot->Priority >= foremost->Priority) foremost = shot;
    }
    return foremost;
  }
};

// Which part of a gap is closed in this time when nearly all of it takes so many seconds.
float PartClosed(float damping, float seconds) { return damping > 0 ? 1 - std::exp(-4.6f * seconds / damping) : 1; }

Quat HeadingOf(const Transform& object) {
  Vec3 forward = object.Forward();
  forward.y = 0;
  return glm::length(forward) > 1e-4f ? LookRotation(forward) : Quat(1, 0, 0, 0);
}

Ref<Camera> CameraBelow(const SceneObject& top) {
  Ref<Camera> camera;
  ForEachBelow(top.GetTransform(), [&](SceneObject& object) {
    if (!camera) camera = object.GetComponent<Camera>();
    return !camera;
  });
  return camera;
}

// The upright rotation that shows a point in this direction there in the picture. `seen` is where that is, seen from a
// camera that looks along z.
Quat RotationThatShows(Vec3 direction, Vec3 seen) {
  direction = glm::normalize(direction);
  seen = glm::normalize(seen);
  float reach = std::hypot(seen.y, seen.z);
  float pitch = std::atan2(seen.y, seen.z) - std::asin(std::clamp(direction.y / reach, -1.0f, 1.0f));
  float depth = seen.y * std::sin(pitch) + seen.z * std::cos(pitch);
  float yaw = std::atan2(direction.x, direction.z) - std::atan2(seen.x, depth);
  return glm::angleAxis(yaw, Vec3(0, 1, 0)) * glm::angleAxis(pitch, Vec3(1, 0, 0));
}

}  // namespace

void CameraShot::Fields(engine::Fields& f) {
  f("Priority", Priority);
  f("Follow", Follow);
  f("LookAt", LookAt);
  f("FollowOffset", FollowOffset);
  f("FollowDamping", FollowDamping);
  f("TrackedOffset", TrackedOffset);
  f("ScreenPlace", ScreenPlace);
  f("DeadZone", DeadZone);
  f("SoftZone", SoftZone);
  f("AimDamping", AimDamping);
}

void CameraShot::OnEnable() { The<CameraShots>().All.push_back(this); }

void CameraShot::OnDisable() { std::erase(The<CameraShots>().All, this); }

void CameraOperator::Fields(engine::Fields& f) { f("BlendTime", BlendTime); }

void CameraOperator::OnLateUpdate() {
  if (!_camera) _camera = CameraBelow(Owner());
  auto shot = The<CameraShots>().Foremost();
  if (!shot || !_camera) return;
  auto& object = GetTransform();
  float seconds = The<Clock>().DeltaTime();
  if (shot != _live) {
    _blendStart = {object.Position(), object.Rotation()};
    _blendLeft = _live && !_isCutting ? BlendTime : 0;
    _live = shot;
    _isCutting = true;
  }
  // A new shot begins where it would have got by itself, without having to catch up.
  if (std::exchange(_isCutting, false)) {
    _place = {shot->GetTransform().Position(), shot->GetTransform().Rotation()};
    seconds = std::numeric_limits<float>::infinity();
  }
  _place = Carry(*shot, _place, seconds);

  _blendLeft = std::max(_blendLeft - The<Clock>().DeltaTime(), 0.0f);
  float share = BlendTime > 0 ? glm::smoothstep(0.0f, 1.0f, 1 - _blendLeft / BlendTime) : 1;
  object.SetPosition(glm::mix(_blendStart.Position, _place.Position, share));
  object.SetRotation(glm::slerp(_blendStart.Rotation, _place.Rotation, share));
}

CameraOperator::Place CameraOperator::Carry(const CameraShot& shot, Place from, float seconds) const {
  if (shot.Follow) {
    Quat heading = HeadingOf(*shot.Follow);
    Vec3 way = glm::inverse(heading) * (shot.Follow->Position() - from.Position) + shot.FollowOffset;
    for (int axis = 0; axis < 3; ++axis) way[axis] *= PartClosed(shot.FollowDamping[axis], seconds);
    from.Position += heading * way;
  }
  if (shot.LookAt) from.Rotation = Aim(shot, from, seconds);
  return from;
}

Quat CameraOperator::Aim(const CameraShot& shot, Place from, float seconds) const {
  Vec3 direction = shot.LookAt->ToWorld(shot.TrackedOffset) - from.Position;
  if (glm::length(direction) < 1e-4f) return from.Rotation;
  Vec3 seen = glm::inverse(from.Rotation) * direction;
  float half = std::tan(glm::radians(_camera->FieldOfView) / 2);
  Vec2 reach(half * _camera->Aspect(), half);

  // Where it is now, counted from where it is to be, in parts of the picture.
  Vec2 beside = Vec2(seen) / reach / std::max(seen.z, 1e-3f) / 2.0f + 0.5f - shot.ScreenPlace;
  if (std::isinf(seconds)) beside = {0, 0};
  for (int axis = 0; axis < 2; ++axis) {
    float far = std::abs(beside[axis]), dead = shot.DeadZone[axis] / 2, soft = std::max(shot.SoftZone[axis] / 2, dead);
    if (far > dead) far = std::min(dead + (far - dead) * (1 - PartClosed(shot.AimDamping[axis], seconds)), soft);
    beside[axis] = std::copysign(far, beside[axis]);
  }
  return RotationThatShows(direction, Vec3((shot.ScreenPlace + beside - 0.5f) * 2.0f * reach, 1));
}

}  // namespace engine
