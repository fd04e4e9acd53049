#pragma once

#include "engine/math/Vector.h"
#include "engine/streams/Observable.h"

namespace legacy {

// The fingers on the region map, for whoever moves its camera. Points are in pixels.
class ITouchInput {
 public:
  virtual ~ITouchInput() = default;

  virtual Observable<Vec2> PointerDown() const = 0;
  virtual Observable<Vec2> PointerUp() const = 0;
  // In every frame with a finger on the screen.
  virtual Observable<> Gesture() const = 0;
  virtual Observable<Vec2> Tap() const = 0;
  // The second one of two quick taps.
  virtual Observable<Vec2> DoubleTap() const = 0;
  // A finger has come or gone that is none of the map's: the player means something else.
  virtual Observable<> Release() const = 0;

  // The fingers that came down on the map, in the order in which they did.
  virtual int SceneTouchCount() const = 0;
  virtual Vec2 GetTouch(int index) const = 0;
};

}  // namespace legacy
