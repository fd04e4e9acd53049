#pragma once

namespace engine {

// The way back from other threads: scene objects, entities and streams belong to the main one.
class MainThread {
 public:
  // Has the frame loop call a function in the next frame, before waits end. Usable from any thread; without a running
  // game the function is dropped.
  static void Post(std::function<void()> work);

 private:
  friend class FrameLoop;
  friend class Runtime;
  friend class TestGame;

  static void Open();
  static void Close();
  // Meanwhile, what is posted piles up.
  static void SetHeld(bool isHeld);
  static bool IsHeld();
  static std::vector<std::function<void()>> TakePosted();
};

}  // namespace engine
