/*
 * Ties an object to a rigid body of Bullet, which a Solid holds. While enabled, it is known to its
 * transform, which tells it of moves, and to Physics. Speeds go straight to Bullet, whereas forces
 * and torques are summed up in the Solid.
 */
#include "engine/physics/Body.h"

#include "engine/collide/Bullet.h"
#include "engine/data/Fields.h"
#include "engine/physics/Physics.h"
#include "engine/physics/Solid.h"
#include "engine/scene/Register.h"

namespace engine {

COMPONENT(Body)

Body::Body() = default;

// Defined here because the header only declares Solid, and unique_ptr needs the whole type to
// delete it.
Body::~Body() = default;

void Body::Fields(engine::Fields& f) {
  f("Mass", Mass);
  f("Drag", Drag);
  f("SpinDrag", SpinDrag);
  f("MaxSpin", MaxSpin);
  f("HasGravity", HasGravity);
  f("IsKinematic", IsKinematic);
  f("MovesAlong", MovesAlong);
  f("TurnsAbout", TurnsAbout);
  f("Friction", Friction);
  f("Bounciness", Bounciness);
  f("Smoothing", Smoothing);
}

void Body::OnEnable() {
  GetTransform().Add(*this);
  The<Physics>().Add(*this);
}

void Body::OnDisable() {
  GetTransform().Remove(*this);
  The<Physics>().Remove(*this);
}

Solid& Body::GetSolid() const {
  // Made at first need, which may be a mere reading of the speed; hence the mutable member and the
  // cast.
  if (!_solid) _solid = std::make_unique<Solid>(const_cast<Body&>(*this));
  return *_solid;
}

btRigidBody& Body::Moving() const {
  auto& rigid = GetSolid().Rigid();
  // Bullet doesn't move a body that sleeps, so a new speed or force would have no effect on it.
  rigid.activate();
  return rigid;
}

Vec3 Body::Velocity() const { return FromBullet(GetSolid().Rigid().getLinearVelocity()); }

// Bullet would go on with what leads where the body can't be pushed, and nothing would ever brake that.
void Body::SetVelocity(Vec3 velocity) { Moving().setLinearVelocity(ToBullet(velocity * MovesAlong)); }

Vec3 Body::Spin() const { return FromBullet(GetSolid().Rigid().getAngularVelocity()); }

void Body::SetSpin(Vec3 spin) { Moving().setAngularVelocity(ToBullet(spin * TurnsAbout)); }

void Body::AddForce(Vec3 force) { AddForceAt(force, FromBullet(GetSolid().Reached().getOrigin())); }

void Body::AddForceAt(Vec3 force, Vec3 worldPoint) {
  if (!IsFree()) return;
  Moving();
  GetSolid().Force += force;
  // A push beside the centre also turns: a force of (0, 0, 2) applied 1 unit along x gives a
  // torque of (0, -2, 0).
  AddTorque(glm::cross(worldPoint - FromBullet(GetSolid().Reached().getOrigin()), force));
}

void Body::AddTorque(Vec3 torque) {
  if (!IsFree()) return;
  Moving();
  GetSolid().Torque += torque;
}

void Body::AddImpulse(Vec3 impulse) {
  // An impulse of 6 on a mass of 2 adds a speed of 3, except along barred axes, which SetVelocity
  // takes out.
  if (IsFree()) SetVelocity(Velocity() + impulse / Mass);
}

}  // namespace engine
