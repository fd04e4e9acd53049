#pragma once

#include "engine/canvas/PointerEvent.h"
#include "engine/canvas/RectTransform.h"
#include "engine/streams/Subject.h"

namespace engine {

// Shows which part of something long is in view, and moves it when its handle is dragged.
class Scrollbar final : public Component, public IInitializePotentialDragHandler, public IDragHandler {
 public:
  Axis Direction = AxisY;
  // Slides along the rectangle in which it lies, which is the way that it can go.
  Ref<RectTransform> Handle;

  void Fields(engine::Fields& f) override;
  void OnEnable() override { PlaceHandle(); }

  // From 0 at the left or bottom to 1.
  float Value() const { return _value; }
  void SetValue(float value);
  // The part of the whole that is in view.
  float Size() const { return _size; }
  void SetSize(float size);

  Observable<float> ValueChanged() const { return _valueChanged; }

  void OnInitializePotentialDrag(PointerEvent& event) override;
  void OnDrag(PointerEvent& event) override;

 private:
  void PlaceHandle();

  float _value = 0;
  float _size = 1;
  // From the middle of the handle to the finger.
  float _grip = 0;
  Subject<float> _valueChanged{this};
};

}  // namespace engine
