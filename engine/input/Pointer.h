#pragma once

#include "engine/math/Vector.h"

namespace engine {

enum class PointerButton { Primary, Secondary, Middle };

enum class PointerPhase {
  Pressed,   // came down in this frame
  Held,      // was down before
  Released,  // went up in this frame
  Canceled,  // was taken away in this frame, as when the window loses the focus: nothing was meant by it
};

// What a finger on the screen does in a frame. A mouse's primary button is finger 0 to everyone; its other buttons are
// pointers of their own.
struct Pointer {
  static constexpr int SecondaryButton = -1;
  static constexpr int MiddleButton = -2;

  // Fingers count from 0 and keep their number while they are down.
  int Id = 0;
  PointerPhase Phase = PointerPhase::Pressed;
  // Came down while no other finger was on the screen. Until all have been lifted, nobody takes its place.
  bool IsPrimary = false;
  // In pixels from the lower left corner of the screen.
  Vec2 Position{0, 0};
  Vec2 PressPosition{0, 0};
  // The way it went since the last frame.
  Vec2 Delta{0, 0};

  bool IsDown() const { return Phase == PointerPhase::Pressed || Phase == PointerPhase::Held; }
  bool IsFinger() const { return Id >= 0; }
  PointerButton Button() const {
    if (Id == SecondaryButton) return PointerButton::Secondary;
    if (Id == MiddleButton) return PointerButton::Middle;
    return PointerButton::Primary;
  }
};

}  // namespace engine
