#pragma once

#include "engine/math/Vector.h"

struct SDL_Window;

namespace engine {

class Device;
class Failure;
struct Picture;

// The connection to the graphics card, or to the software that stands in for it. Made by the program before the first
// frame; without one, the game runs as usual and draws nothing.
//
// The window must have been made with SDL_WINDOW_OPENGL after `PrepareWindow` was called.
class GraphicsContext {
 public:
  static void PrepareWindow();
  // What to throw when SDL can't make such a window, or can't draw into it.
  static Failure Refusal();
  static std::unique_ptr<GraphicsContext> ForWindow(SDL_Window& window);
  // Draws into memory, without a display and by the processor.
  static std::unique_ptr<GraphicsContext> Headless(IntVec2 size);
  // Has what `Headless` needs of the system loaded for good, for processes that are forked afterwards.
  static void LoadForHeadless();

  virtual ~GraphicsContext();

  // Shows the finished frame.
  virtual void Present() = 0;

  // The last finished frame.
  Picture ReadPicture() const;

 protected:
  // To be called when the context is current, and while it still is.
  void Open();
  void Close();

 private:
  std::unique_ptr<Device> _device;
};

}  // namespace engine
