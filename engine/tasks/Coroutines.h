#pragma once

#include "engine/base/Runtime.h"
#include "engine/base/Trace.h"

namespace engine {

class Waiter;

// A coroutine at the moment in which it begins to wait.
struct Suspension {
  template <class Promise>
  Suspension(std::coroutine_handle<Promise> coroutine) : Coroutine(coroutine), Waiting(coroutine.promise().Waiting()) {}

  std::coroutine_handle<> Coroutine;
  // Where the coroutine notes what it waits for.
  Waiter*& Waiting;
};

// A coroutine that waits for its turn. It is a part of that coroutine and goes with it.
class Waiter : public InLine {
 public:
  void Suspend(Suspension suspension);
  bool IsSuspended() const { return bool(_coroutine); }
  // Lets the coroutine go on, which may be the end of this.
  void GoOn();

  // The coroutine's owner has ended. A wait that may never end by itself is cancelled; tells whether this was one.
  virtual bool Abandon() { return false; }
  // Whether it only stands for other waits.
  virtual bool IsCombination() const { return false; }

 protected:
  ~Waiter() = default;

 private:
  friend class Coroutines;

  std::coroutine_handle<> _coroutine;
  Waiter** _noted = nullptr;
};

// The coroutines of the running game. Those that still wait when it ends are destroyed, with everything they hold.
class Coroutines final : public Module {
 public:
  class Member : public InLine, private Dependant {
   public:
    Member();

    virtual Waiter*& Waiting() = 0;
    virtual void Destroy() = 0;

   protected:
    ~Member();

    // Keeps the object in memory.
    void SetOwner(const Object& owner);

   private:
    friend class Coroutines;

    void OnOwnerEnded() final;
    void OnOwnerGone() final;

    Ref<const Object> _owner;
    bool _hasHadLastLook = false;
  };

  Coroutines();
  ~Coroutines() override { DestroyAll(); }
  void OnGameEnds() override { DestroyAll(); }

  // Lets a coroutine go on, unless the game is ending.
  static void Resume(std::coroutine_handle<> coroutine);
  // The same for all in a line, in their order. One that is destroyed meanwhile is left out.
  template <class T>
  static void ResumeAll(WaitingLine<T> line) {
    while (!line.empty()) {
      Waiter& next = line.front();
      line.pop_front();
      next.GoOn();
    }
  }

 private:
  void AbandonWaitsOfOrphans();
  void DestroyAll();

  WaitingLine<Member> _members;
  // Those whose owner has ended.
  WaitingLine<Member> _orphans;
};

}  // namespace engine
