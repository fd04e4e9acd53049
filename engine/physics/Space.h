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
  // Pairs are told by the instance ids of their colliders, the lower one first.
  using Pairs = std::set<std::pair<int, int>>;

  Space(std::span<Body* const> bodies, const std::vector<Joint*>& joints, const Pairs& ignored);
  ~Space() override;

  void Add(Body& body);
  void Remove(Body& body);
  // To whom the colliders here and below belong, or whether they are solid at all, may have changed.
  void Reconsider(const SceneObject& top);
  void Untie(Joint& joint);
  void ForgetContacts(const Collider& collider);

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

  const Pairs& _ignored;
  // Those who touch, now and a step ago, in order.
  std::vector<std::pair<int, int>> _touching, _before;
  Vec3 _gravity{0, 0, 0};
};

}  // namespace engine
