#pragma once

namespace engine {

// A part of the running game of which there is one: the clock, the frame loop, the input. Reached with `The<Clock>()`.
class Module {
 public:
  Module() = default;
  Module(const Module&) = delete;
  Module& operator=(const Module&) = delete;
  virtual ~Module() = default;

  // The game ends: all modules are told, the last made first, before any of them goes. Threads end here.
  virtual void OnGameEnds() {}
};

// One running game. It makes each module when it is first asked for, and ends them in reverse order. A test makes a
// fresh one for itself, so nothing leaks from one test into the next.
class Runtime {
 public:
  Runtime();
  ~Runtime();

  static Runtime& Current();
  // On this thread.
  static bool IsRunning();

  bool IsEnding() const { return _isEnding; }

  template <class T>
  T& Get() {
    static const size_t slot = NextSlot();
    if (slot < _bySlot.size() && _bySlot[slot]) [[likely]]
      return static_cast<T&>(*_bySlot[slot]);
    return static_cast<T&>(Keep(slot, std::make_unique<T>()));
  }

 private:
  static size_t NextSlot();

  Module& Keep(size_t slot, std::unique_ptr<Module> module);

  std::vector<Module*> _bySlot;
  std::vector<std::pair<size_t, std::unique_ptr<Module>>> _modules;
  bool _isEnding = false;
};

// The module of this type in the running game. Only the thread that runs the game may ask.
template <class T>
T& The() {
  return Runtime::Current().Get<T>();
}

}  // namespace engine
