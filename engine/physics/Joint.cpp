/*
 * Joints hold two bodies together by a constraint of Bullet. The base class keeps the partners and
 * the places where they are held, and each kind adds its settings and makes its own constraint
 * from two frames, one seen from each body. Connecting anew or disabling forgets the places.
 */
#include "engine/physics/Joint.h"

#include <BulletDynamics/ConstraintSolver/btFixedConstraint.h>
#include <BulletDynamics/ConstraintSolver/btGeneric6DofSpring2Constraint.h>
#include <BulletDynamics/ConstraintSolver/btHingeConstraint.h>

#include "engine/physics/Physics.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"

namespace engine {

COMPONENT(Joint)
COMPONENT(FixedJoint)
COMPONENT(HingeJoint)
COMPONENT(SpringJoint)

Joint::Joint() = default;

Joint::~Joint() = default;

void Joint::Fields(engine::Fields& f) {
  f("Anchor", Anchor);
  f("Connected", _other);
}

void Joint::OnEnable() {
  // There must be a body to hold, so an object without one gets it here.
  _own = Owner().GetOrAddComponent<Body>();
  The<Physics>().Add(*this);
}

void Joint::OnDisable() {
  The<Physics>().Remove(*this);
  _places.reset();
}

void Joint::Connect(Ref<Body> other) {
  // Untied while _other still names the old partner, before that is replaced.
  if (IsRunning()) The<Physics>().LetGo(*this);
  _other = std::move(other);
  _places.reset();
}

Joint::Place Joint::SeenFrom(const Transform& object) const {
  auto& own = GetTransform();
  Quat back = glm::inverse(object.Rotation());
  // Only position and rotation are undone, so lengths stay in units of the world. For an object at
  // (1, 0, 0) that is turned by 90 degrees about z, an anchor at (1, 2, 0) in the world is seen at
  // (2, 0, 0).
  return {back * (own.ToWorld(Anchor) - object.Position()), back * own.Rotation() * Turned()};
}

Joint::Constraint FixedJoint::Make(btRigidBody& own, btRigidBody& other, const btTransform& inOwn,
                                   const btTransform& inOther) const {
  return std::make_unique<btFixedConstraint>(own, other, inOwn, inOther);
}

void HingeJoint::Fields(engine::Fields& f) {
  Joint::Fields(f);
  f("Axis", Axis);
}

Joint::Constraint HingeJoint::Make(btRigidBody& own, btRigidBody& other, const btTransform& inOwn,
                                   const btTransform& inOther) const {
  // Bullet turns a hinge about the z axis of these frames, which is why Turned points that along
  // Axis.
  return std::make_unique<btHingeConstraint>(own, other, inOwn, inOther);
}

void SpringJoint::Fields(engine::Fields& f) {
  Joint::Fields(f);
  f("Strength", Strength);
  f("Damping", Damping);
}

Joint::Constraint SpringJoint::Make(btRigidBody& own, btRigidBody& other, const btTransform& inOwn,
                                    const btTransform& inOther) const {
  auto spring = std::make_unique<btGeneric6DofSpring2Constraint>(own, other, inOwn, inOther);
  // To Bullet, a lower limit above the upper one means that an axis is free. The first three axes
  // are for moving, the last three for turning.
  for (int axis = 0; axis < 6; ++axis) spring->setLimit(axis, 1, -1);
  for (int axis = 0; axis < 3; ++axis) {
    // Only the moving axes get springs, so nothing pulls a turn back.
    spring->enableSpring(axis, true);
    spring->setStiffness(axis, Strength);
    spring->setDamping(axis, Damping);
  }
  return spring;
}

}  // namespace engine
