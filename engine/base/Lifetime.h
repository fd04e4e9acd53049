#pragma once

#include "engine/base/Belongings.h"
#include "engine/base/Trace.h"

namespace engine {

class Module;

// Stands in as the owner of subscriptions and tween callbacks where `this` is neither an entity nor a component. As the
// last member of a class, or as a local, it ends them before anything that they use is gone.
class Lifetime {
 public:
  Lifetime() = default;
  ~Lifetime() { End(); }

 protected:
  void End();

 private:
  friend class Lifeline;
  template <class T>
  friend Ref<T> AddTo(Lifetime& owner, Ref<T> item);

  Ref<Trace> _trace = New<Trace>();
  Belongings _belongings;
};

template <class T>
Ref<T> AddTo(Lifetime& owner, Ref<T> item) {
  owner._belongings.Add(item, typeid(Lifetime));
  return item;
}

// Names on whose behalf something is done later, mostly `this`. It is cut when that owner ends or goes, and doesn't
// keep it in memory.
class Lifeline {
 public:
  // With a missing owner it is cut from the start.
  Lifeline(const Object* owner);
  template <class T>
  Lifeline(const Ref<T>& owner) : Lifeline(owner.Identity()) {}
  Lifeline(const Lifetime& owner) : _trace(owner._trace) {}
  // A module lasts as long as the game.
  Lifeline(const Module*) {}

  bool IsCut() const { return _trace && _trace->IsOver(); }
  // Nothing if the owner is no object, or gone.
  const Object* Owner() const { return _trace ? _trace->Target() : nullptr; }

  // Calls a function unless it is cut, and keeps the owner in memory meanwhile.
  template <class Function, class... Args>
  void Call(Function&& function, Args&&... args) const {
    // Nobody refers to an object whose destructor is running.
    if (IsCut() || (Owner() && Owner()->ReferenceCount() == 0)) return;
    Ref<const Object> held = Owner();
    function(std::forward<Args>(args)...);
  }

 private:
  Ref<const Trace> _trace;
};

// A callback for someone who may outlast its owner. Once that has ended, it does nothing:
// `_ctx.View->Hide(OnBehalfOf(this, [this] { TryInvoke(_ctx.Closed); }))`.
template <class Callback>
auto OnBehalfOf(Lifeline owner, Callback callback) {
  return [owner = std::move(owner), callback = std::move(callback)](auto&&... args) {
    owner.Call(callback, std::forward<decltype(args)>(args)...);
  };
}

}  // namespace engine
