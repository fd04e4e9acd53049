#pragma once

#include "engine/base/CallbackList.h"
#include "engine/base/Runtime.h"

namespace engine {

class RenderQueue;

// Something that can be seen: it adds what it consists of to the queue whenever a picture is drawn.
class IVisible {
 public:
  virtual ~IVisible() = default;
  virtual void Draw(RenderQueue& queue) = 0;
};

// All that can be seen at the moment.
class Stage final : public Module {
 public:
  enum class Place {
    World,    // seen by every camera
    Overlay,  // drawn once, over the pictures of all cameras; its world is the screen in pixels
  };

  // It stays until it is hidden. Showing it again moves it.
  void Show(IVisible& thing, Place place = Place::World);
  void Hide(IVisible& thing);

  // Called before each picture that is drawn, at whatever moment: the time to bring up to date what was put off.
  CallbackList<>& Preparing() { return _preparing; }

 private:
  CallbackList<> _preparing;
};

}  // namespace engine
