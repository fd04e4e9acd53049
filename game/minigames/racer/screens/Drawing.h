#pragma once

#include "engine/canvas/CanvasLine.h"
#include "engine/canvas/PointerEvent.h"
#include "engine/streams/Subject.h"
#include "game/core/view/UiComponent.h"

namespace minigames::racer {

// The sheet on which a finger draws a line. Lifting it anywhere completes the line; off the sheet it draws nothing.
// Others may rest on the sheet meanwhile: the first to move has the pencil.
class Drawing final : public UiComponent,
                      public IPointerDownHandler,
                      public IPointerUpHandler,
                      public IBeginDragHandler,
                      public IDragHandler {
 public:
  using Stroke = std::vector<Vec2>;

  void Fields(engine::Fields& f) override;
  void OnUpdate() override;
  void OnDisable() override { ResetPoints(); }

  void OnPointerDown(PointerEvent& event) override;
  void OnPointerUp(PointerEvent& event) override;
  void OnBeginDrag(PointerEvent& event) override;
  // `OnUpdate` follows it more closely.
  void OnDrag(PointerEvent&) override {}

  bool AllowDrawing() const { return _allowDrawing; }
  // A line that is being drawn when it is forbidden is forgotten.
  void SetAllowDrawing(bool allows);
  void ResetPoints();

  // In points of the screen. A tap is a single one.
  Observable<Stroke> DrawComplete() const { return _drawComplete; }

  Ref<CanvasLine> Line;
  // Follows the finger.
  Ref<Transform> Pencil;
  // The line ends after so many points, which are so far apart.
  int MaxPoints = 75;
  float NewPointDistance = 8.33f;

 private:
  void TakePencil(int finger, Vec2 place);
  void FollowFinger();
  void AddPoint(Vec2 finger);

  bool _allowDrawing = false;
  std::optional<int> _finger;
  Stroke _stroke;
  Subject<Stroke> _drawComplete{this};
};

}  // namespace minigames::racer
