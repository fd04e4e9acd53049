/*
 * Runs Bullet's world for the scene: finds out which solid each collider belongs to, keeps the
 * world in line with the objects, steps it and tells of new touches. Colliders that come are only
 * put on a list, and `Prepare` works it off at the start of a `Step`, while Bullet is at rest. It
 * updates bodies first, then lone colliders, then ties the joints, which need both their bodies in
 * their final shape. After the step the places go back to the transforms, and Bullet's manifolds
 * become sorted reports. Solids of bodies belong to others and outlast the space; those of lone
 * colliders are kept here.
 */
#include "engine/physics/Space.h"

#include <BulletCollision/BroadphaseCollision/btDbvtBroadphase.h>
#include <BulletCollision/CollisionDispatch/btCompoundCompoundCollisionAlgorithm.h>
#include <BulletCollision/CollisionDispatch/btDefaultCollisionConfiguration.h>
#include <BulletDynamics/ConstraintSolver/btSequentialImpulseConstraintSolver.h>
#include <BulletDynamics/ConstraintSolver/btTypedConstraint.h>
#include <BulletDynamics/Dynamics/btDiscreteDynamicsWorld.h>

#include "engine/base/Snapshot.h"
#include "engine/collide/Bullet.h"
#include "engine/physics/Joint.h"
#include "engine/physics/Trigger.h"
#include "engine/scene/ForEachBelow.h"
#include "engine/scene/SceneObject.h"

namespace engine {

namespace {

using Pair = std::pair<int, int>;

// The smaller id comes first, so 7 and 3 give the same pair as 3 and 7, and a set needs only one
// of them.
Pair PairOf(const Collider& a, const Collider& b) { return std::minmax({a.InstanceId(), b.InstanceId()}); }

Solid& SolidOf(const btCollisionObject* object) { return *static_cast<Solid*>(object->getUserPointer()); }

// The pairs that don't notice each other, while a step is on: Bullet asks a plain function about the parts of a body.
const std::set<Pair>* ignoredPairs = nullptr;

// A compound and the empty shape have no collider as their user pointer and may touch. For a
// compound the question is asked again for each pair of parts.
bool MayTouch(const btCollisionShape* a, const btCollisionShape* b) {
  auto* first = static_cast<Collider*>(a->getUserPointer());
  auto* second = static_cast<Collider*>(b->getUserPointer());
  return !first || !second || !ignoredPairs || !ignoredPairs->contains(PairOf(*first, *second));
}

class Dispatcher final : public btCollisionDispatcher {
 public:
  using btCollisionDispatcher::btCollisionDispatcher;

  // Settles pairs of single shapes. Those with a compound pass here and are decided part by part,
  // by the callbacks set in the constructor.
  bool needsCollision(const btCollisionObject* a, const btCollisionObject* b) override {
    return btCollisionDispatcher::needsCollision(a, b) && MayTouch(a->getCollisionShape(), b->getCollisionShape());
  }
};

// Bullet's default multiplies the two, and a ball of 0.8 wouldn't bounce at all from a floor of 0.
btScalar TheBouncier(const btCollisionObject* a, const btCollisionObject* b) {
  return std::max(a->getRestitution(), b->getRestitution());
}

}  // namespace

Space::Space(std::span<Body* const> bodies, const std::vector<Joint*>& joints, const Pairs& ignored)
    : _colliders(The<Colliders>()),
      _joints(joints),
      _configuration(std::make_unique<btDefaultCollisionConfiguration>()),
      _dispatcher(std::make_unique<Dispatcher>(_configuration.get())),
      _solver(std::make_unique<btSequentialImpulseConstraintSolver>()),
      _ignored(ignored) {
  auto broadphase = std::make_unique<btDbvtBroadphase>();
  // Who is apart is so at once. Otherwise it would depend on what else there is.
  broadphase->m_cupdates = 100;
  // The world gets plain pointers only, so this and the other helpers must live as long as it
  // does.
  _broadphase = std::move(broadphase);
  _world = std::make_unique<btDiscreteDynamicsWorld>(_dispatcher.get(), _broadphase.get(), _solver.get(),
                                                     _configuration.get());
  _world->getDispatchInfo().m_deterministicOverlappingPairs = true;
  // Bounds are then refreshed only for what is awake. Whoever moves a body in Bullet must wake it,
  // as `Solid::Jump` and `Solid::MoveTowardsWanted` do.
  _world->setForceUpdateAllAabbs(false);
  // `Solid::Prepare` adds gravity itself, as a body may be without it.
  _world->setGravity({0, 0, 0});
  // So that a dozen boxes on top of each other stand still.
  _world->getSolverInfo().m_numIterations = 20;
  _world->getSolverInfo().m_solverMode |= SOLVER_USE_2_FRICTION_DIRECTIONS;
  // These callbacks are global in Bullet and hold for every world in the process.
  gCalculateCombinedRestitutionCallback = TheBouncier;
  gCompoundChildShapePairCallback = gCompoundCompoundChildShapePairCallback = MayTouch;

  for (auto* body : bodies) Add(*body);
  _colliders.SetWatcher(this);
}

// Undoes the links in the order in which they depend on each other: first no more news of
// colliders, then the joints, then the bodies. The solids of bodies live on, so they must not keep
// colliders that a later space would let them join again.
Space::~Space() {
  _colliders.SetWatcher(nullptr);
  for (auto* joint : _joints) Untie(*joint);
  for (auto& [collider, owner] : _owners) {
    if (owner) owner->Leave(const_cast<Collider&>(*collider));
  }
  for (auto& [collider, solid] : _alone) Take(*solid);
  for (auto* body : _bodies) Take(body->GetSolid());
}

void Space::Add(Body& body) {
  _bodies.push_back(&body);
  _bodyAt[&body.GetTransform()] = &body;
  // Colliders below it may have belonged to a body further up, or to none, until now.
  Reconsider(body.Owner());
}

void Space::Remove(Body& body) {
  // Before the rigid body goes, as constraints point to it.
  UntieFrom(body.GetSolid());
  std::erase(_bodies, &body);
  _bodyAt.erase(&body.GetTransform());
  // A copy, because `Give` takes each collider out of the list that is being walked. The next
  // `Prepare` looks for their new owners.
  for (auto* collider : Snapshot(body.GetSolid().Colliders())) {
    Give(*collider, nullptr);
    _unsorted.push_back(collider);
  }
  Take(body.GetSolid());
}

void Space::Reconsider(const SceneObject& top) {
  ForEachBelow(top.GetTransform(), [this](SceneObject& object) {
    for (auto& component : object.Components()) {
      auto* collider = dynamic_cast<Collider*>(component.Get());
      // Colliders that haven't been announced by `OnCame` are left out.
      if (collider && _owners.contains(collider)) _unsorted.push_back(collider);
    }
  });
}

void Space::ForgetContacts(const Collider& collider) {
  if (auto owner = _owners.find(&collider); owner != _owners.end() && owner->second) ForgetContacts(*owner->second);
}

// The owner is looked for only in `Prepare`, so a body or trigger that is added before the next
// step still counts.
void Space::OnCame(Collider& collider) {
  _owners[&collider] = nullptr;
  _unsorted.push_back(&collider);
}

void Space::OnLeft(Collider& collider) {
  // Before the entry is erased, since `Give` would create it again. After this no list here holds
  // the collider.
  Give(collider, nullptr);
  _owners.erase(&collider);
  std::erase(_unsorted, &collider);
  std::erase(_moved, &collider);
}

// The nearest body wins, from the collider's own object upwards. Without one the collider gets a
// solid of its own, made at the first call and kept until `Give` takes the collider from it.
Solid* Space::OwnerOf(Collider& collider) {
  for (auto* at = &collider.GetTransform(); at; at = at->Parent()) {
    if (auto body = _bodyAt.find(at); body != _bodyAt.end()) return &body->second->GetSolid();
  }
  auto& alone = _alone[&collider];
  if (!alone) alone = std::make_unique<Solid>(collider);
  return alone.get();
}

void Space::Give(Collider& collider, Solid* owner) {
  Solid* before = std::exchange(_owners[&collider], owner);
  if (before == owner) return;
  // A lone solid has had its collider since it was made, and would otherwise have it twice.
  if (owner && owner->GetBody()) owner->Join(collider);
  if (!before) return;
  if (before->GetBody()) return before->Leave(collider);
  // The solid is destroyed by the last of these lines, so Bullet and the list of those on the way
  // must have let go of it before.
  Take(*before);
  std::erase(_onTheWay, before);
  _alone.erase(&collider);
}

void Space::Prepare(int steps) {
  _colliders.BringUpToDate();
  for (auto* collider : _unsorted) {
    auto trigger = collider->Owner().GetComponent<Trigger>();
    // Nobody owns the collider of a running trigger, so Bullet doesn't know it and nothing bumps
    // into it.
    Give(*collider, trigger && trigger->IsRunning() ? nullptr : OwnerOf(*collider));
    _moved.push_back(collider);
  }
  _unsorted.clear();

  // Bodies are looked at before each step, lone colliders only when they have come or moved, so a
  // large level that stands still costs little here.
  for (auto* body : _bodies) Update(body->GetSolid());
  for (auto* collider : _moved) {
    if (!_owners[collider]) continue;
    // It may have been put below another body, or taken away from one.
    Solid* owner = OwnerOf(*collider);
    Give(*collider, owner);
    if (!owner->GetBody()) Update(*owner);
  }
  _moved.clear();

  // On the last step they go all the way, and the list can be emptied.
  for (auto* solid : _onTheWay) solid->MoveTowardsWanted(steps);
  if (steps == 1) _onTheWay.clear();
  for (auto* joint : _joints) Tie(*joint);
}

void Space::Update(Solid& solid) {
  if (!solid.IsInSpace || solid.HasChanged()) {
    // The places of a joint are counted from the middle, which `Renew` may shift. `Prepare` ties
    // it again at its end.
    UntieFrom(solid);
    Take(solid);
    solid.Renew();
    Put(solid);
  }
  // After a `Renew` this is false, as the place has just been noted there.
  if (!solid.WasTakenElsewhere()) return;
  // A free body is put there at once and keeps its speed. Others travel, so that they push what is
  // in their way.
  if (solid.IsFree()) return solid.Jump();
  // The first move of a lone collider makes it kinematic, for which it has to be added to Bullet
  // anew.
  if (solid.IsStill()) {
    Take(solid);
    solid.StartMoving();
    Put(solid);
  }
  solid.NotePlace();
  if (std::ranges::find(_onTheWay, &solid) == _onTheWay.end()) _onTheWay.push_back(&solid);
}

void Space::Put(Solid& solid) {
  solid.IsInSpace = true;
  _world->addRigidBody(&solid.Rigid());
}

// May be called for a solid that isn't in the world; the flag makes that do nothing.
void Space::Take(Solid& solid) {
  if (!std::exchange(solid.IsInSpace, false)) return;
  // Who rests on it must notice that it is gone.
  for (int i = 0; i < _dispatcher->getNumManifolds(); ++i) {
    auto* contact = _dispatcher->getManifoldByIndexInternal(i);
    if (contact->getBody0() != &solid.Rigid() && contact->getBody1() != &solid.Rigid()) continue;
    contact->getBody0()->activate();
    contact->getBody1()->activate();
  }
  // Only now, because the manifolds that tell who leans on it go with it.
  _world->removeRigidBody(&solid.Rigid());
}

// Bullet keeps what it has found out about a pair, parts included. Thrown away, it is made anew in
// the next step, and then `MayTouch` is asked again. Asleep, the body wouldn't get that far.
void Space::ForgetContacts(Solid& solid) {
  if (!solid.IsInSpace) return;
  solid.Rigid().activate();
  _world->getPairCache()->cleanProxyFromPairs(solid.Rigid().getBroadphaseHandle(), _dispatcher.get());
}

void Space::Tie(Joint& joint) {
  // A joint that still lacks a running body is simply tried again before the next step.
  if (joint._constraint || !joint._own || !joint._own->IsRunning() || !joint._other || !joint._other->IsRunning())
    return;
  Solid &own = joint._own->GetSolid(), &other = joint._other->GetSolid();
  // Measured only once. When a change of shape has the joint tied again, it keeps the old places,
  // and small errors of the solver don't add up to a drift.
  if (!joint._places) {
    joint._places = {joint.SeenFrom(joint._own->GetTransform()), joint.SeenFrom(joint._other->GetTransform())};
  }
  auto inBullet = [](const Solid& solid, const Joint::Place& place) {
    // From the object's view to that of the middle: with the middle at x = 1, a place at x = 3
    // becomes x = 2.
    return solid.Middle().inverse() * btTransform(ToBullet(place.Rotation), ToBullet(place.Position));
  };
  joint._constraint = joint.Make(own.Rigid(), other.Rigid(), inBullet(own, joint._places->first),
                                 inBullet(other, joint._places->second));
  ForgetContacts(own);
  ForgetContacts(other);
  // True means that the two no longer collide with each other, which is why their old contacts
  // were dropped just before.
  _world->addConstraint(joint._constraint.get(), true);
}

// Both are woken, or one that hung asleep would stay in the air. Without a constraint the joint
// may be tied again by the next `Prepare`.
void Space::Untie(Joint& joint) {
  if (!joint._constraint) return;
  joint._constraint->getRigidBodyA().activate();
  joint._constraint->getRigidBodyB().activate();
  _world->removeConstraint(joint._constraint.get());
  joint._constraint.reset();
}

void Space::UntieFrom(const Solid& solid) {
  for (auto* joint : _joints) {
    auto* constraint = joint->_constraint.get();
    if (!constraint) continue;
    if (&constraint->getRigidBodyA() == &solid.Rigid() || &constraint->getRigidBodyB() == &solid.Rigid()) Untie(*joint);
  }
}

std::vector<Report> Space::Step(float seconds, int steps, Vec3 gravity) {
  Prepare(steps);
  // Bullet knows nothing of this gravity, so sleeping bodies have to be woken when it changes.
  bool wakesAll = std::exchange(_gravity, gravity) != gravity;
  for (auto* body : _bodies) {
    Solid& solid = body->GetSolid();
    if (wakesAll) solid.Rigid().activate();
    // Sleeping bodies get no gravity and stay asleep.
    if (solid.IsFree() && solid.Rigid().isActive()) solid.Prepare(seconds, gravity);
  }
  ignoredPairs = &_ignored;
  // With 0 substeps Bullet does one step of just this length and keeps no remainder of its own.
  _world->stepSimulation(seconds, 0);
  ignoredPairs = nullptr;
  for (auto* body : _bodies) {
    if (body->GetSolid().IsFree() && body->GetSolid().Rigid().isActive())
      body->GetSolid().Show(body->GetSolid().Reached());
  }
  return FindTouches();
}

// Compares the pairs of this step with those of the last. A pair that was there before is never
// news, and a new one is reported once to each side that listens.
std::vector<Report> Space::FindTouches() {
  std::vector<Pair> begun;
  std::vector<Report> reports;
  _before.swap(_touching);
  _touching.clear();
  auto report = [&](const Solid& solid, Collider& own, const Contact& news) {
    // A body hears of contacts for all its parts, wherever below it they are; a lone collider's
    // own object hears for it.
    auto& object = solid.GetBody() ? solid.GetBody()->Owner() : own.Owner();
    if (auto listener = object.GetComponent<Contacts>()) reports.push_back({listener, news});
  };
  for (int i = 0; i < _dispatcher->getNumManifolds(); ++i) {
    auto& contact = *_dispatcher->getManifoldByIndexInternal(i);
    Solid &a = SolidOf(contact.getBody0()), &b = SolidOf(contact.getBody1());
    for (int j = 0; j < contact.getNumContacts(); ++j) {
      auto& point = contact.getContactPoint(j);
      Collider *first = a.ColliderAt(point.m_index0), *second = b.ColliderAt(point.m_index1);
      if (!first || !second) continue;
      Pair pair = PairOf(*first, *second);
      // Bullet also tells of what is only about to touch. What already does may lift a little without parting.
      bool isNew = !std::ranges::binary_search(_before, pair);
      if (isNew && point.getDistance() > 0 && point.getAppliedImpulse() <= 0) continue;
      // A box on a floor may have four points and then gets in four times. That does no harm to
      // the search, and `begun` keeps it to one report.
      _touching.push_back(pair);
      if (!isNew || std::ranges::find(begun, pair) != begun.end()) continue;
      begun.push_back(pair);
      Vec3 place = FromBullet(point.getPositionWorldOnA());
      // The solver has already stopped them, so the speeds from before the step count: a ball that
      // falls at 9.9 onto a floor is told with 9.9.
      float speed = glm::distance(a.VelocityBefore(), b.VelocityBefore());
      report(a, *first, {second, place, speed});
      report(b, *second, {first, place, speed});
    }
  }
  // The next step searches this by halves, which needs it in order.
  std::ranges::sort(_touching);
  // Bullet's order of manifolds depends on what happened earlier. By ids the listeners hear in the
  // same order each time.
  std::ranges::sort(reports, {}, [](auto& report) {
    return std::pair(report.Listener->InstanceId(), report.News.Other->InstanceId());
  });
  return reports;
}

void Space::ShowBetween(float share, float step) {
  for (auto* body : _bodies) {
    if (body->Smoothing != Smoothing::None && body->GetSolid().IsFree()) body->GetSolid().ShowBetween(share, step);
  }
}

// Takes back what `ShowBetween` has shown, so that the transform says again where Bullet has the
// body. Where somebody else has moved it, that is kept for `Update` to find.
void Space::ShowReached() {
  for (auto* body : _bodies) {
    Solid& solid = body->GetSolid();
    bool isSmooth = body->Smoothing != Smoothing::None && solid.IsFree() && solid.IsInSpace;
    if (isSmooth && !solid.WasTakenElsewhere()) solid.Show(solid.Reached());
  }
}

}  // namespace engine
