#pragma once

#include "engine/physics/Body.h"

class btRigidBody;
class btTransform;
class btTypedConstraint;

namespace engine {

// Holds the body of its object together with another one, which it doesn't bump into meanwhile.
class Joint : public Component {
 public:
  Joint();
  ~Joint() override;

  // Where it holds, seen from its object.
  Vec3 Anchor{0, 0, 0};

  void Fields(engine::Fields& f) override;
  void OnFieldsSet() override { Connect(_other); }
  void OnEnable() override;
  void OnDisable() override;

  // Both stay as they are to each other at the next step. With nobody it lets go.
  void Connect(Ref<Body> other);

 protected:
  using Constraint = std::unique_ptr<btTypedConstraint>;

  // How it is turned, seen from its object.
  virtual Quat Turned() const { return {1, 0, 0, 0}; }
  virtual Constraint Make(btRigidBody& own, btRigidBody& other, const btTransform& inOwn,
                          const btTransform& inOther) const = 0;

 private:
  friend class Space;

  // Its place, seen from one of the two objects as if that had no scale.
  struct Place {
    Vec3 Position;
    Quat Rotation;
  };
  Place SeenFrom(const Transform& object) const;

  Ref<Body> _own, _other;
  std::optional<std::pair<Place, Place>> _places;
  Constraint _constraint;
};

// They stay as they are to each other.
class FixedJoint final : public Joint {
 private:
  Constraint Make(btRigidBody& own, btRigidBody& other, const btTransform& inOwn,
                  const btTransform& inOther) const override;
};

// They can only turn about a common axis, like a wheel on a car.
class HingeJoint final : public Joint {
 public:
  // Seen from its object.
  Vec3 Axis{0, 0, 1};

  void Fields(engine::Fields& f) override;

 private:
  Quat Turned() const override { return LookRotation(Axis, std::abs(Axis.y) > 0.9f ? Vec3(0, 0, 1) : Vec3(0, 1, 0)); }
  Constraint Make(btRigidBody& own, btRigidBody& other, const btTransform& inOwn,
                  const btTransform& inOther) const override;
};

// Each is pulled back to where it was held, and may turn as it likes.
class SpringJoint final : public Joint {
 public:
  // The force for each unit that they are apart, and how much of the swinging it takes away: a force for each unit per
  // second.
  float Strength = 10;
  float Damping = 0.2f;

  void Fields(engine::Fields& f) override;

 private:
  Constraint Make(btRigidBody& own, btRigidBody& other, const btTransform& inOwn,
                  const btTransform& inOther) const override;
};

}  // namespace engine
