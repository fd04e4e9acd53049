#pragma once

#include "engine/base/Runtime.h"

namespace engine {

// The way back from other threads: scene objects, entities and streams belong to the main one.
class MainThread final : public Module {
 public:
  MainThread();
  ~MainThread() override;

  // Has the frame loop call a function before the next waits end. Usable from any thread; without a running game the
  // function is dropped.
  static void Post(std::function<void()> work);

 private:
  friend class FrameLoop;

  void RunPosted();
};

}  // namespace engine
