#pragma once

#include "engine/math/Vector.h"
#include "engine/scene/Transform.h"

class btRigidBody;

namespace engine {

class Solid;

// How a body answers to what pulls and pushes it. All of it may change at any time and counts from the next step.
struct BodyTraits {
  float Mass = 1;
  // How much of its speed and of its spin it loses: at 1, a third is left after a second.
  float Drag = 0;
  float SpinDrag = 0.05f;
  // The most that it may be made to spin, in radians per second.
  float MaxSpin = 7;
  bool HasGravity = true;
  // Only its transform moves it. It pushes others and nothing pushes it.
  bool IsKinematic = false;
  // 0 for each axis of the world along which it can't move, or about which it can't turn.
  Vec3 MovesAlong{1, 1, 1};
  Vec3 TurnsAbout{1, 1, 1};
  // Where two things meet, the slippier and the bouncier one counts more.
  float Friction = 0.6f;
  float Bounciness = 0;

  bool operator==(const BodyTraits&) const = default;
};

// What is seen of a body between two steps, which are fewer than frames or fall unevenly among them: where it was at
// the last step, a way between the last two, or where it will have got by now.
enum class Smoothing { None, Interpolate, Extrapolate };
BOOST_DESCRIBE_ENUM(Smoothing, None, Interpolate, Extrapolate)

// Lets its object fall, roll and bump into things, in the shape of the colliders on it and below it. Moving the object
// by its transform takes the body there, with the speed that it has.
//
// What is solid and has no body stands still for all others, or pushes them when something moves it.
class Body final : public Component, public BodyTraits, private IFollower {
 public:
  Body();
  ~Body() override;

  engine::Smoothing Smoothing = Smoothing::None;

  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnDisable() override;

  // In units per second, and in radians per second about an axis.
  Vec3 Velocity() const;
  void SetVelocity(Vec3 velocity);
  Vec3 Spin() const;
  void SetSpin(Vec3 spin);

  // These last for one step.
  void AddForce(Vec3 force);
  void AddForceAt(Vec3 force, Vec3 worldPoint);
  void AddTorque(Vec3 torque);
  // A blow, which changes the speed at once; by less the heavier it is.
  void AddImpulse(Vec3 impulse);

  // Whether anything but its transform moves it.
  bool IsFree() const { return !IsKinematic && (MovesAlong != Vec3(0) || TurnsAbout != Vec3(0)); }

 private:
  friend class Solid;
  friend class Space;

  void OnMoved() override { _wasMoved = true; }
  Solid& GetSolid() const;
  // Awake, if it was asleep.
  btRigidBody& Moving() const;

  mutable std::unique_ptr<Solid> _solid;
  bool _wasMoved = true;
};

}  // namespace engine
