#pragma once

#include "engine/base/Ref.h"
#include "engine/base/WaitingLine.h"

namespace engine {

// Something that must learn at once what becomes of an object.
class Dependant : public InLineOf<Dependant> {
 public:
  virtual void OnOwnerEnded() = 0;
  // Its members are gone already.
  virtual void OnOwnerGone() {}

 protected:
  ~Dependant() = default;

  // If the owner has ended already, it is told within the call.
  void DependOn(const Object& owner);
  void StopDepending() { unlink(); }
};

// What outlasts an object for those who follow it without holding it: weak references, lifelines and dependants.
class Trace final : public Object {
 public:
  // Hears of every object that ends on this thread, so that tests can look for leaks.
  static thread_local std::function<void(const Object&)> Witness;

  static Trace& Of(const Object& object);

  // Nothing once it is gone.
  const Object* Target() const { return _target; }
  bool IsOver() const { return _isOver; }

  void End();

 private:
  friend class Dependant;
  friend class Object;

  void Lose();

  const Object* _target = nullptr;
  bool _isOver = false;
  WaitingLine<Dependant, Dependant> _dependants;
};

}  // namespace engine
