/*
 * Scales an element by the size of a source rectangle relative to a reference size. SizeScaler
 * works out the factor each time it is enabled, at once or a frame later, and its subclasses apply
 * it in Scale. A change of the source in between has no effect until the next enabling.
 */
#include "game/unused/ui/SizeScalers.h"

#include "engine/canvas/LayoutElement.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/streams/Timers.h"

namespace ui::zorvik {

COMPONENT(DynamicUIElement)
COMPONENT(LayoutElementScaler)
COMPONENT(RectTransformScaler)

void SizeScaler::Fields(engine::Fields& f) {
  f("SourceTransform", _sourceTransform);
  f("ReferenceValue", _referenceValue);
  f("UseSourceHeight", _useSourceHeight);
  f("LerpValue", _lerpValue);
  f("DelayedRescale", _delayedRescale);
}

void SizeScaler::OnEnable() {
  if (!_delayedRescale) return Rescale();
  // Bound to the enabled state, so nothing is rescaled if it is disabled within that frame.
  AddUntilDisabled(FrameTimer(1).Subscribe([this] { Rescale(); }));
}

void SizeScaler::Rescale() {
  if (_referenceValue <= 0) return;
  float size = _sourceTransform->Size()[_useSourceHeight ? AxisY : AxisX];
  // A source of 1200 with a reference of 1000 and a `_lerpValue` of 0.5 gives (1.2 - 1) * 0.5 + 1
  // = 1.1.
  Scale((size / _referenceValue - 1) * std::clamp(_lerpValue, 0.0f, 1.0f) + 1);
}

void LayoutElementScaler::Fields(engine::Fields& f) {
  SizeScaler::Fields(f);
  f("PreferredSize", _preferredSize);
  f("TargetLayoutElement", _targetLayoutElement);
}

void LayoutElementScaler::Scale(float factor) {
  // Looked up on first use and kept.
  if (!_targetLayoutElement) _targetLayoutElement = Owner().GetComponent<LayoutElement>();
  for (Axis axis : {AxisX, AxisY}) _targetLayoutElement->SetPreferred(axis, factor * _preferredSize[axis]);
}

void RectTransformScaler::Fields(engine::Fields& f) {
  SizeScaler::Fields(f);
  f("ScaleFactor", _scaleFactor);
}

}  // namespace ui::zorvik
