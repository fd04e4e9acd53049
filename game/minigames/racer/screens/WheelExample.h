#pragma once

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/CanvasLine.h"
#include "engine/input/Pointer.h"
#include "game/minigames/racer/wheels/Sketches.h"

namespace minigames::racer {

// Draws a wheel, again and again. On the sheet it makes way for whoever draws.
class WheelExample final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnUpdate() override;

  racer::Sketch Sketch = racer::Sketch::Circle;
  Ref<CanvasLine> Line;
  // These belong to a sheet.
  Ref<Transform> Pencil;
  Ref<CanvasGroup> Group;

 private:
  // On the sheet. A thumb that merely rests there doesn't.
  bool Draws(const Pointer& finger) const;

  static constexpr float DrawingTime = 1.4f;

  float _time = 0;
};

}  // namespace minigames::racer
