#pragma once

#include <BulletCollision/CollisionShapes/btCompoundShape.h>
#include <BulletDynamics/Dynamics/btRigidBody.h>

#include "engine/collide/Collider.h"
#include "engine/physics/Body.h"

namespace engine {

// What moves as one, as Bullet knows it: a body with the colliders that belong to it, or a collider that belongs to
// none. Only for the sources of this room.
class Solid {
 public:
  explicit Solid(Body& body);
  explicit Solid(Collider& still);

  Body* GetBody() const { return _body; }
  btRigidBody& Rigid() const { return *_rigid; }
  // Which of the colliders is met where Bullet tells this number of a child.
  Collider* ColliderAt(int child) const;

  void Join(Collider& collider) { _colliders.push_back(&collider); }
  void Leave(Collider& collider) { std::erase(_colliders, &collider); }
  const std::vector<Collider*>& Colliders() const { return _colliders; }

  // Whether the body has other traits, or a collider has come, left, moved within it or got another shape.
  bool HasChanged() const;
  // Takes that over. Only while Bullet doesn't look at it.
  void Renew();
  bool IsFree() const { return _isFree; }
  // Where the middle of its mass is, and how that is turned, seen from the object without its scale.
  const btTransform& Middle() const { return _middle; }

  // Where its middle is: as the object's transform says, and as Bullet does.
  btTransform Wanted() const;
  const btTransform& Reached() const { return _rigid->getWorldTransform(); }
  // Whether somebody else has moved the object since its place was last shown or noted.
  bool WasTakenElsewhere() const;
  void NotePlace();
  void Show(const btTransform& place);
  // Between the last two places, or how far it will have got since.
  void ShowBetween(float share, float step);

  // Brings it to where its transform is: at once, or evenly in so many steps.
  void Jump();
  void MoveTowardsWanted(int steps);
  // A collider without a body counts as one that will never move, until it does.
  bool IsStill() const { return _isStill; }
  void StartMoving();

  // Before each step, for what moves by itself.
  void Prepare(float seconds, Vec3 gravity);
  Vec3 VelocityBefore() const;

  // For the next step. Bullet would drop them if it still held the body still.
  Vec3 Force{0, 0, 0}, Torque{0, 0, 0};
  bool IsInSpace = false;

 private:
  struct Piece {
    Collider* Part;
    uint32_t Version;
    Mat4 Place;

    bool operator==(const Piece&) const = default;
  };

  Piece PieceOf(Collider* collider) const;
  void TakeTraits();
  void TakeShape();
  void TakeMass();

  Transform& _top;
  Body* _body = nullptr;
  BodyTraits _traits;
  bool _isFree = false;
  bool _isStill = false;
  Vec3 _velocityBefore{0, 0, 0};
  btTransform _placeBefore = btTransform::getIdentity();
  Vec3 _shownPosition{0, 0, 0};
  Quat _shownRotation{1, 0, 0, 0};

  std::vector<Collider*> _colliders;
  std::vector<Piece> _pieces;
  Vec3 _scale{1, 1, 1};
  std::vector<std::unique_ptr<btCollisionShape>> _shapes;
  std::vector<Collider*> _shapeOwners;
  std::unique_ptr<btCompoundShape> _compound;
  btTransform _middle = btTransform::getIdentity();
  std::unique_ptr<btRigidBody> _rigid;
};

}  // namespace engine
