#pragma once

#include "engine/math/Rect.h"
#include "engine/scene/Component.h"

namespace engine {
class Camera;
}

namespace town::camera {

// Lets a finger pull the ground along below the camera that this belongs to. The ground stays under the finger, glides
// on when it is let go, and comes to rest softly where the town ends.
class GroundDrag final : public Component {
 public:
  // Where the camera may rest: from left to right, and from near to far.
  Rect Area;
  // How far beyond that it can be pulled, ever harder.
  float Slack = 5;
  // Seconds after which it has nearly stopped gliding.
  float GlideTime = 1;
  // Fingers higher up in the picture than this pull as if they were here, for the ground there is too far away.
  float Horizon = 0.8f;

  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnUpdate() override;

 private:
  void Follow(Vec2 finger);
  void Glide(float seconds);
  void GlideAlong(int axis, float seconds);
  // Where the finger touches the ground, seen from the camera.
  Vec2 Reach(Vec2 finger) const;
  // The nearest place where it may rest.
  Vec2 Inside(Vec2 place) const { return glm::clamp(place, Area.Min, Area.Max()); }
  // Where it is when a finger has pulled it so far, and the other way round. They differ beyond the area.
  Vec2 Soften(Vec2 pulled) const;
  Vec2 Harden(Vec2 place) const;
  void MoveTo(Vec2 place);

  Ref<Camera> _camera;
  // On the ground: x to the right, y away.
  Vec2 _place{0, 0};
  Vec2 _speed{0, 0};
  // The point of the ground that the finger holds.
  std::optional<Vec2> _held;
};

}  // namespace town::camera
