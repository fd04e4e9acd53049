#pragma once

#include "engine/camera/CameraShot.h"
#include "engine/canvas/CanvasLine.h"
#include "engine/particles/ParticleRenderer.h"
#include "engine/physics/Body.h"

namespace tools::widgets {

// Lets a finger flick the toys below its object: it draws the way, and the toy flies along it. A hard bump strikes
// sparks.
class ToyHeap final : public Component {
 public:
  Ref<CanvasLine> Way;
  Ref<ParticleRenderer> Sparks;
  // Follows the toy that was thrown last.
  Ref<CameraShot> Shot;

  void Fields(engine::Fields& f) override;
  void OnStart() override;
  void OnUpdate() override;

 private:
  void Grab(Vec2 finger);
  void Throw(Vec2 way);

  Ref<Body> _held;
};

}  // namespace tools::widgets
