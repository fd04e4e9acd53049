#pragma once

#include "engine/base/Runtime.h"
#include "engine/math/Vector.h"

namespace engine {

class Canvas;
class Graphic;

// All canvases that are running. Lets them fill the screen and lays them out before each picture.
class Canvases final : public Module {
 public:
  Canvases();

  void Add(Canvas& canvas);
  void Remove(Canvas& canvas);
  bool Has(const Canvas& canvas) const { return std::ranges::find(_canvases, &canvas) != _canvases.end(); }

  // At once, for who needs final places in the midst of a frame. Does nothing while it is at work already.
  void Update();

  // The uppermost graphic at a point of the screen; nothing when what lies behind the canvases can be touched there.
  Graphic* FindTouched(Vec2 screenPoint);

 private:
  std::vector<Canvas*> _canvases;
  bool _isUpdating = false;
};

}  // namespace engine
