/*
 * Makes a Bullet body out of an object's colliders and traits, and carries its place back and
 * forth between the transform and Bullet. `Renew` takes the traits first, then the shape, the mass
 * and the place, as each relies on what came before: the mass needs to know who is free and what
 * the shape is, the place needs the middle. Bullet counts from the middle of the mass and the
 * scene from the object's origin, so places going in are multiplied by `_middle` and those coming
 * out by its inverse. What was last taken over or shown is kept, and changes are found by
 * comparing with it.
 */
#include "engine/physics/Solid.h"

#include <BulletCollision/CollisionShapes/btEmptyShape.h>
#include <LinearMath/btTransformUtil.h>

#include "engine/collide/Bullet.h"

namespace engine {

namespace {

// Below these speeds, in units and radians per second, a body may come to rest.
constexpr float RestingSpeed = 0.05f, RestingSpin = 0.1f;

// Where a part is and how large, seen from something above it as if that were not scaled, moved or turned.
Mat4 PlaceBelow(const Transform& part, const Transform& top) {
  Mat4 place(1);
  // The top's own place and scale are left out; `TakeShape` adds the scale itself.
  for (auto* at = &part; at && at != &top; at = at->Parent()) {
    Mat4 local = glm::translate(Mat4(1), at->LocalPosition()) * glm::mat4_cast(at->LocalRotation());
    // From the part upwards, each parent is put in front: a part at 2, below a parent at 1 with a
    // scale of 3, is at 1 + 3 * 2 = 7.
    place = glm::scale(local, at->LocalScale()) * place;
  }
  return place;
}

// Bullet wants a shape even for a body without colliders. All of them share this one, which lives
// until the program ends.
btCollisionShape& NoShape() {
  static btEmptyShape shape;
  return shape;
}

// Around all of a shape, in whose middle the origin needn't be.
Bounds BoundsOf(const btCollisionShape& shape) {
  btVector3 min, max;
  shape.getAabb(btTransform::getIdentity(), min, max);
  return {.Min = FromBullet(min), .Max = FromBullet(max)};
}

}  // namespace

// Mass and shape are only placeholders until the first `Renew`. There is no motion state, as
// `Jump` and `Show` carry the places. Bullet keeps a pointer to this solid, so it must stay where
// it is in memory.
Solid::Solid(Body& body) : _top(body.GetTransform()), _body(&body) {
  _rigid = std::make_unique<btRigidBody>(btRigidBody::btRigidBodyConstructionInfo(1, nullptr, &NoShape(), {1, 1, 1}));
  _rigid->setUserPointer(this);
  _rigid->setSleepingThresholds(RestingSpeed, RestingSpin);
}

// It has exactly this one collider from the start, so nobody needs to join it later.
Solid::Solid(Collider& alone) : _top(alone.GetTransform()), _isStill(true) {
  _rigid = std::make_unique<btRigidBody>(btRigidBody::btRigidBodyConstructionInfo(0, nullptr, &NoShape()));
  _rigid->setUserPointer(this);
  Join(alone);
}

// A single shape is used without a compound, and then Bullet's number doesn't count children and
// is disregarded. With several, a number out of range yields null, which callers have to expect.
Collider* Solid::ColliderAt(int child) const {
  if (_shapeOwners.size() == 1) return _shapeOwners[0];
  return child >= 0 && size_t(child) < _shapeOwners.size() ? _shapeOwners[size_t(child)] : nullptr;
}

Solid::Piece Solid::PieceOf(Collider* collider) const {
  return {collider, collider->ShapeVersion(), PlaceBelow(collider->GetTransform(), _top)};
}

// The pieces are seen from the top, so moving the whole object is no change here;
// `WasTakenElsewhere` tells of that.
bool Solid::HasChanged() const {
  if (_body && _traits != *_body) return true;
  return _scale != _top.WorldScale() ||
         !std::ranges::equal(_pieces, _colliders, [this](auto& piece, auto* part) { return piece == PieceOf(part); });
}

void Solid::Renew() {
  if (_body) TakeTraits();
  TakeShape();
  TakeMass();
  Jump();
}

void Solid::TakeShape() {
  _pieces.clear();
  for (auto* collider : _colliders) _pieces.push_back(PieceOf(collider));
  _scale = _top.WorldScale();
  std::vector<btTransform> places;
  std::vector<std::unique_ptr<btCollisionShape>> shapes;
  _shapeOwners.clear();
  for (auto& piece : _pieces) {
    Mat4 place = glm::scale(Mat4(1), _scale) * piece.Place;
    // The lengths of the columns are the scale, and what remains of them is the rotation: a column
    // (0, 2, 0) gives a scale of 2 and the axis (0, 1, 0). An axis scaled to 0 keeps its default,
    // as there is nothing to divide by.
    Vec3 scale(glm::length(Vec3(place[0])), glm::length(Vec3(place[1])), glm::length(Vec3(place[2])));
    glm::mat3 axes(1);
    for (int axis = 0; axis < 3; ++axis) {
      if (scale[axis] > 0) axes[axis] = Vec3(place[axis]) / scale[axis];
    }
    btTransform inObject(ToBullet(glm::normalize(glm::quat_cast(axes))), ToBullet(Vec3(place[3])));
    for (auto& [shape, center, rotation] : piece.Part->MakeShapes(scale)) {
      // A surface has no inside, so nothing that falls can be made of it.
      if (_body && _body->IsFree() && shape->isConcave()) continue;
      shape->setUserPointer(piece.Part);
      places.push_back(inObject * btTransform(ToBullet(rotation), ToBullet(center)));
      shapes.push_back(std::move(shape));
      _shapeOwners.push_back(piece.Part);
    }
  }

  auto compound = shapes.size() > 1 ? std::make_unique<btCompoundShape>(true, int(shapes.size())) : nullptr;
  // A single shape lends its own place to the middle, rotation included. Several get a middle that
  // isn't turned.
  _middle = shapes.size() == 1 ? places[0] : btTransform::getIdentity();
  if (compound) {
    btVector3 sum(0, 0, 0);
    float volume = 0;
    for (size_t i = 0; i < shapes.size(); ++i) {
      Vec3 size = BoundsOf(*shapes[i]).Size();
      // The volume of the box around a part stands for its mass: parts of 3 at x = 0 and of 1 at x
      // = 4 have their middle at x = 1.
      float weight = size.x * size.y * size.z;
      sum += places[i].getOrigin() * weight;
      volume += weight;
    }
    _middle.setOrigin(sum / volume);
    for (size_t i = 0; i < shapes.size(); ++i) compound->addChildShape(_middle.inverse() * places[i], shapes[i].get());
  }
  // Bullet gets the new shape before the old ones are destroyed by the moves below, so it never
  // points to one that is gone.
  _rigid->setCollisionShape(compound ? compound.get() : shapes.empty() ? &NoShape() : shapes[0].get());
  _compound = std::move(compound);
  _shapes = std::move(shapes);
}

void Solid::TakeMass() {
  auto& shape = *_rigid->getCollisionShape();
  btVector3 inertia(0, 0, 0);
  // Bullet takes a mass of 0 for something immovable, so a free body has at least a tiny one.
  float mass = _isFree ? std::max(_traits.Mass, 1e-4f) : 0;
  if (mass > 0 && !_shapes.empty()) {
    shape.calculateLocalInertia(mass, inertia);
  } else if (mass > 0) {
    inertia.setValue(mass, mass, mass);
  }
  _rigid->setMassProps(mass, inertia);
  _rigid->updateInertiaTensor();
  _rigid->setCollisionFlags(_isFree    ? btCollisionObject::CF_DYNAMIC_OBJECT
                            : _isStill ? btCollisionObject::CF_STATIC_OBJECT
                                       : btCollisionObject::CF_KINEMATIC_OBJECT);

  // What gets farther than this in a step is watched on its way, so that it doesn't get through a thin wall.
  Vec3 size = _shapes.empty() ? Vec3(0) : BoundsOf(shape).Size();
  // Half of the thinnest side: a plate of 4 by 0.2 by 2 is watched from about 0.1 per step on,
  // with a sphere of about 0.06. A threshold of 0 switches this off.
  float radius = std::min({size.x, size.y, size.z}) / 2;
  _rigid->setCcdMotionThreshold(_isFree ? radius : 0);
  _rigid->setCcdSweptSphereRadius(radius * 0.6f);
}

void Solid::TakeTraits() {
  _traits = *_body;
  _isFree = _body->IsFree();
  if (!_isFree) {
    _rigid->setLinearVelocity({0, 0, 0});
    _rigid->setAngularVelocity({0, 0, 0});
  }
  _rigid->setLinearFactor(ToBullet(_traits.MovesAlong));
  _rigid->setAngularFactor(ToBullet(_traits.TurnsAbout));
  // Bullet lets what spins also wobble about the axes that are held. A wheel would slowly lean over, and at last be
  // thrown out of the world.
  constexpr int Wobbles = BT_ENABLE_GYROSCOPIC_FORCE_IMPLICIT_BODY;
  bool isHeld = _traits.TurnsAbout != Vec3(1);
  _rigid->setFlags(isHeld ? _rigid->getFlags() & ~Wobbles : _rigid->getFlags() | Wobbles);
  // Bullet keeps (1 - damping) to the power of the seconds, which makes this exp(-Drag * seconds):
  // a drag of 1 leaves about 0.37 after one second.
  _rigid->setDamping(1 - std::exp(-_traits.Drag), 1 - std::exp(-_traits.SpinDrag));
  // Bullet multiplies those of the two that meet.
  _rigid->setFriction(std::sqrt(std::max(_traits.Friction, 0.0f)));
  _rigid->setRestitution(_traits.Bounciness);
}

// Turns a static body into a kinematic one. Bullet sorts bodies by this when they are added, so it
// has to be out of the world meanwhile, as `Space::Update` sees to.
void Solid::StartMoving() {
  _isStill = false;
  TakeMass();
}

btTransform Solid::Wanted() const {
  return btTransform(ToBullet(glm::normalize(_top.Rotation())), ToBullet(_top.Position())) * _middle;
}

void Solid::Show(const btTransform& place) {
  btTransform object = place * _middle.inverse();
  _top.SetPosition(FromBullet(object.getOrigin()));
  _top.SetRotation(FromBullet(object.getRotation()));
  // Last, so that its own move isn't taken for somebody else's.
  NotePlace();
}

void Solid::NotePlace() {
  // Asking for the place is also what has `OnMoved` called the next time.
  _shownPosition = _top.Position();
  _shownRotation = _top.Rotation();
  if (_body) _body->_wasMoved = false;
}

// For a body the flag spares the comparison most of the time. A lone collider has no flag and is
// compared each time.
bool Solid::WasTakenElsewhere() const {
  if (_body && !_body->_wasMoved) return false;
  return _top.Position() != _shownPosition || _top.Rotation() != _shownRotation;
}

// All places Bullet and the smoothing remember become the same, so nothing seems to have
// travelled: a kinematic body gets no speed from it, and no place in between is shown. The speed
// of a free body stays.
void Solid::Jump() {
  NotePlace();
  btTransform place = Wanted();
  _rigid->setWorldTransform(place);
  _rigid->setInterpolationWorldTransform(place);
  _rigid->activate(true);
  _placeBefore = place;
}

void Solid::MoveTowardsWanted(int steps) {
  btTransform from = Reached(), to = Wanted();
  btVector3 way = to.getOrigin() - from.getOrigin();
  Vec3 size = BoundsOf(*_rigid->getCollisionShape()).Size();
  // What gets farther than its own size at once was put there, and pushes nobody on its way.
  if (!_shapes.empty() && way.length() > glm::length(size)) return Jump();
  _rigid->activate(true);
  if (steps <= 1) return _rigid->setWorldTransform(to);
  // The share is of what is left. With a way of 6 and calls for 3, 2 and 1 steps it goes 1/3 of 6,
  // 1/2 of 4 and the last 2, so 2 each time.
  float share = 1 / float(steps);
  _rigid->setWorldTransform(
      btTransform(from.getRotation().slerp(to.getRotation(), share), from.getOrigin() + way * share));
}

void Solid::Prepare(float seconds, Vec3 gravity) {
  _placeBefore = Reached();
  // Kept for the contacts, as the step itself changes the speed of what it stops.
  _velocityBefore = FromBullet(_rigid->getLinearVelocity());
  // Times the mass, by which Bullet divides again, so that heavy and light fall alike.
  if (_traits.HasGravity) Force += gravity * _traits.Mass;
  _rigid->applyCentralForce(ToBullet(std::exchange(Force, Vec3(0))));

  // The torque is turned into spin here and not by Bullet, so that the cap includes it. A spin of
  // 10 with a cap of 7 is scaled by 0.7 and keeps its axis.
  btVector3 spin = _rigid->getAngularVelocity() +
                   _rigid->getInvInertiaTensorWorld() * ToBullet(std::exchange(Torque, Vec3(0))) * seconds;
  if (spin.length() > _traits.MaxSpin) spin *= _traits.MaxSpin / spin.length();
  _rigid->setAngularVelocity(spin * _rigid->getAngularFactor());
}

// The speed of what isn't free comes from how Bullet saw it move in this step, so the present one
// is right for it.
Vec3 Solid::VelocityBefore() const { return _isFree ? _velocityBefore : FromBullet(_rigid->getLinearVelocity()); }

// Only for a solid with a body. A place set by somebody else is left alone, or it would be
// overwritten before the next step could take it over.
void Solid::ShowBetween(float share, float step) {
  if (WasTakenElsewhere()) return;
  btTransform place;
  if (_body->Smoothing == Smoothing::Extrapolate) {
    btTransformUtil::integrateTransform(Reached(), _rigid->getLinearVelocity(), _rigid->getAngularVelocity(),
                                        share * step, place);
  } else {
    place.setOrigin(_placeBefore.getOrigin().lerp(Reached().getOrigin(), share));
    place.setRotation(_placeBefore.getRotation().slerp(Reached().getRotation(), share));
  }
  Show(place);
}

}  // namespace engine
