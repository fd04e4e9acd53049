#pragma once

#include "engine/math/Vector.h"

union SDL_Event;
struct SDL_Window;

namespace engine {

// The game's window. What the player does in it becomes input.
class Window {
 public:
  // As large as fits the display well when no size is given. Throws a `Failure` when there is no display.
  explicit Window(std::optional<IntVec2> size);

  // For those who draw into it.
  SDL_Window& System() const { return *_window; }

  // Takes in what has happened since the last call.
  void HandleEvents();

 private:
  struct Video {
    Video();
    ~Video();
  };
  struct Closing {
    void operator()(SDL_Window* window) const;
  };

  void Handle(const SDL_Event& event);
  void HandleWindow(const SDL_Event& event);
  void HandleMouse(const SDL_Event& event);
  void HandleFinger(const SDL_Event& event);
  void HandleKey(const SDL_Event& event);

  // From parts of the window, counted from its upper left corner.
  Vec2 ToScreen(Vec2 part) const;
  Vec2 MousePosition(int x, int y) const;
  int NumberOf(int64_t finger);

  Video _video;
  std::unique_ptr<SDL_Window, Closing> _window;
  // Which fingers are down, by the numbers that they have for the game.
  std::vector<std::optional<int64_t>> _fingers;
};

}  // namespace engine
