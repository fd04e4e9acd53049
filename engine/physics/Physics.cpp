/*
 * Keeps the lists of bodies, joints and triggers, and a Space that exists only while there is at
 * least one body. At the end of each fixed step, Step moves the space, then lets the triggers
 * look, and tells the listeners last. The frame loop has the space show a state between steps at
 * the start of a frame and the reached one at its end.
 */
#include "engine/physics/Physics.h"

#include "engine/collide/Colliders.h"
#include "engine/frame/FixedSteps.h"
#include "engine/frame/FrameLoop.h"
#include "engine/physics/Space.h"
#include "engine/physics/Trigger.h"

namespace engine {

Physics::Physics() {
  // What is asked for here ends later than this.
  The<Colliders>();
  auto& frames = The<FrameLoop>();
  The<FixedSteps>().Ending().Add([this] {
    if (IsRunning) Step();
  });
  frames.Always(FramePhase::Start, [this] {
    if (_space) _space->ShowBetween(The<FixedSteps>().Share(), The<FixedSteps>().Length());
  });
  frames.Always(FramePhase::EndOfFrame, [this] {
    if (_space) _space->ShowReached();
  });
}

Physics::~Physics() = default;

void Physics::StartAnew() {
  The<FixedSteps>().Restart();
  if (!_space) return;
  // Let go before the new one is made; otherwise both would exist for a moment over the same
  // bodies.
  _space.reset();
  _space = std::make_unique<Space>(_bodies, _joints, _ignored);
}

void Physics::Ignore(const Collider& a, const Collider& b) {
  // Sorted, so that the order of the two doesn't matter: 7 and 3 are kept as (3, 7), just as 3 and
  // 7 are.
  _ignored.insert(std::minmax({a.InstanceId(), b.InstanceId()}));
  if (!_space) return;
  // Makes it count also for two that touch already.
  _space->ForgetContacts(a);
  _space->ForgetContacts(b);
}

void Physics::Add(Body& body) {
  _bodies.push_back(&body);
  if (_space) {
    _space->Add(body);
  } else {
    // The new space gets the whole list, which holds this body already, so it isn't added a second
    // time.
    _space = std::make_unique<Space>(_bodies, _joints, _ignored);
  }
}

void Physics::Remove(Body& body) {
  std::erase(_bodies, &body);
  // Relies on an earlier Add of this body, without which there may be no space.
  _space->Remove(body);
  if (!_bodies.empty()) return;
  _space.reset();
  // The ignored pairs go with the last body and must be given again for later ones.
  _ignored.clear();
}

void Physics::Add(Joint& joint) { _joints.push_back(&joint); }

void Physics::LetGo(Joint& joint) {
  if (_space) _space->Untie(joint);
}

void Physics::Remove(Joint& joint) {
  LetGo(joint);
  std::erase(_joints, &joint);
}

void Physics::Add(Trigger& trigger) {
  _triggers.push_back(&trigger);
  if (_space) _space->Reconsider(trigger.Owner());
}

void Physics::Remove(Trigger& trigger) {
  std::erase(_triggers, &trigger);
  if (_space) _space->Reconsider(trigger.Owner());
}

void Physics::Step() {
  auto& steps = The<FixedSteps>();
  std::vector<Report> reports;
  if (_space) reports = _space->Step(steps.Length(), 1 + steps.ToCome(), Gravity);

  // Gathered before anyone is told, because a listener may add or remove triggers, which would
  // upset the loop over _triggers. The references are checked again before each call, as an
  // earlier listener may have destroyed what they point to.
  std::vector<std::pair<Ref<Trigger>, Trigger::Changes>> noticed;
  for (auto* trigger : _triggers) {
    auto changes = trigger->Look();
    if (!changes.Entered.empty() || !changes.Left.empty()) noticed.emplace_back(trigger, std::move(changes));
  }

  // Whoever hears of something may change everything, also for those who hear later.
  for (auto& [listener, contact] : reports) {
    if (listener && contact.Other) listener->_begun.OnNextEach(contact);
  }
  for (auto& [trigger, changes] : noticed) {
    // Those who left are told before those who entered, for each trigger in turn.
    for (auto& collider : changes.Left) {
      if (trigger && collider) trigger->_left.OnNextEach(collider);
    }
    for (auto& collider : changes.Entered) {
      if (trigger && collider) trigger->_entered.OnNextEach(collider);
    }
  }
}

}  // namespace engine
