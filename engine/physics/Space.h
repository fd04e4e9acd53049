#pragma once

#include "engine/collide/Colliders.h"
#include "engine/physics/Contacts.h"
#include "engine/physics/Solid.h"

class btBroadphaseInterface;
class btCollisionConfiguration;
class btCollisionDispatcher;
class btConstraintSolver;
class btDiscreteDynamicsWorld;

namespace engine {

class Joint;

// What someone is to hear. Only for the sources of this room.
struct Report {
  Ref<Contacts> Listener;
  Contact News;
};

// All that is solid, as Bullet sees it: the bodies with their colliders, and the colliders that belong to none.
class Space final : private IColliderWatcher {
 public:
  Space(std::span<Body* const> bodies, const std::vector<Joint*>& joints);
  ~Space() override;

  void Add(Body& body);
  void Remove(Body& body);
  // To whom the colliders here and below belong, or whether they are solid at all, may have changed.
  void Reconsider(const SceneObject& object);
  void Untie(Joint& joint);
  void Ignore(const Collider& a, const Collider& b);

  // With this one, there are so many steps until the next frame. Answers what has begun to touch.
  std::vector<Report> Step(float seconds, int steps, Vec3 gravity);

  // Shows where smooth bodies are between two steps, and takes them back for the next one.
  void ShowBetween(float share, float step);
  void ShowReached();

 private:
  void OnCame(Collider& collider) override;
  void OnChanged(Collider& collider) override { _moved.push_back(&collider); }
  void OnLeft(Collider& collider) override;

  Solid* OwnerOf(Collider& collider);
  void Give(Collider& collider, Solid* owner);

  void Prepare(int steps);
  void Update(Solid& solid);
  void Put(Solid& solid);
  void Take(Solid& solid);
  void ForgetContacts(Solid& solid);
  void Tie(Joint& joint);
  void UntieFrom(const Solid& solid);
  std::vector<Report> FindTouches();

  Colliders& _colliders;
  const std::vector<Joint*>& _joints;
  std::unique_ptr<btCollisionConfiguration> _configuration;
  std::unique_ptr<btCollisionDispatcher> _dispatcher;
  std::unique_ptr<btBroadphaseInterface> _broadphase;
  std::unique_ptr<btConstraintSolver> _solver;
  std::unique_ptr<btDiscreteDynamicsWorld> _world;

  std::vector<Body*> _bodies;
  std::unordered_map<const Transform*, Body*> _bodyAt;
  std::unordered_map<const Collider*, Solid*> _owners;
  std::unordered_map<const Collider*, std::unique_ptr<Solid>> _alone;
  std::vector<Collider*> _unsorted, _moved;
  // What its transform moves and has not got there yet.
  std::vector<Solid*> _onTheWay;

  // By their instance ids. Those who touch, now and a step ago, are in order.
  std::set<std::pair<int, int>> _ignored;
  std::vector<std::pair<int, int>> _touching, _before;
  Vec3 _gravity{0, 0, 0};
};

}  // namespace engine
