#pragma once

#include "engine/base/Ref.h"

namespace town::population {

// One thing that a character can be doing. It is made once, and started again whenever its turn comes. It may hand its
// work to a chain of children, which run one after the other.
class BaseBehavior : public Object {
 public:
  // `completed` is called if it finishes by itself, which may be before this returns.
  void Start(std::function<void()> completed);
  void Update() { OnUpdate(); }
  // Whether it has finished or is cut short.
  void End();

  // Puts another at the end of the chain that this one begins.
  void Append(Ref<BaseBehavior> next);

 protected:
  virtual void OnStart() {}
  // Unless it is overridden, this runs the children, and completes in the frame after the last.
  virtual void OnUpdate();
  virtual void OnEnd() {}

  // By the time this returns, it may have been ended and started again.
  void Complete();
  void StartChildBehavior(Ref<BaseBehavior> child);

 private:
  void EndChildren();

  std::function<void()> _completed;
  Ref<BaseBehavior> _child;
  Ref<BaseBehavior> _next;
};

}  // namespace town::population
