#pragma once

#include "engine/base/Runtime.h"

namespace engine {

// What can stand in a `Line`. It leaves the line by itself when it is destroyed.
using InLine = boost::intrusive::list_base_hook<boost::intrusive::link_mode<boost::intrusive::auto_unlink>>;

// A list that refers to its members without owning them, and allocates nothing.
template <class T>
using Line = boost::intrusive::list<T, boost::intrusive::constant_time_size<false>>;

// A coroutine that waits for its turn. It is a part of that coroutine and goes with it.
struct Waiter : InLine {
  std::coroutine_handle<> Coroutine;
};

// The coroutines of the running game. Those that still wait when it ends are destroyed, with everything they hold.
class Coroutines final : public Module {
 public:
  class Member : public InLine {
   public:
    Member() { The<Coroutines>()._members.push_back(*this); }
    virtual void Destroy() = 0;

   protected:
    ~Member() = default;
  };

  ~Coroutines() override { DestroyAll(); }
  void OnGameEnds() override { DestroyAll(); }

  // Lets a coroutine go on, unless the game is ending.
  static void Resume(std::coroutine_handle<> coroutine);
  // The same for all in a line, in their order. One that is destroyed meanwhile is left out.
  template <class T>
  static void ResumeAll(Line<T> line) {
    while (!line.empty()) {
      Waiter& next = line.front();
      line.pop_front();
      Resume(next.Coroutine);
    }
  }

 private:
  void DestroyAll();

  Line<Member> _members;
};

}  // namespace engine
