/*
 * Animates the marker as one sequence: it grows, fills while it rises, then swells and fades.
 * PlayShow starts from the pose that Reset sets, and PlayCancel breaks off into a short fade. Both
 * keep their tween in _tween, so that one replaces the other.
 */
#include "game/town/map/decors/feedback/DecorMoveUiView.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/CanvasTweens.h"
#include "engine/canvas/Graphic.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"

namespace town::map {

COMPONENT(DecorMoveUiView)

void DecorMoveUiView::Fields(engine::Fields& f) {
  f("RootRect", _rootRect);
  f("ArrowRect", _arrowRect);
  f("FilledButtonGraphic", _filledButtonGraphic);
  f("AlphaGroup", _alphaGroup);
  f("SceneConstraint", _sceneConstraint);
  f("SequenceTimeScale", _sequenceTimeScale);
  f("DelayDuration", _delayDuration);
  f("ShowDuration", _showDuration);
  f("RiseDuration", _riseDuration);
  f("HideDuration", _hideDuration);
}

void DecorMoveUiView::PlayShow(std::function<void()> onComplete) {
  Reset();
  float rise = _sequenceTimeScale * _riseDuration, pop = _sequenceTimeScale * _hideDuration;
  // Append follows what came before, Join runs beside it. The default fields give 0.2 + 0.15 +
  // 0.65 + 0.1 = 1.1 seconds, and a time scale of 2 makes that 2.2.
  _tween = New<Sequence>()
               ->AppendInterval(_sequenceTimeScale * _delayDuration)
               ->Append(ScaleTo(_rootRect, 1, _sequenceTimeScale * _showDuration))
               ->Append(FadeTo(_filledButtonGraphic, 1, rise))
               ->Join(MoveAnchoredTo(_arrowRect, AxisY, 0, rise))
               ->Join(MoveAnchoredTo(_rootRect, AxisY, 16, rise))
               ->Append(ScaleTo(_rootRect, {1.5f, 1.5f, 1}, pop))
               ->Join(FadeTo(_alphaGroup, 0, pop))
               ->OnComplete(this, std::move(onComplete));
}

void DecorMoveUiView::PlayCancel(std::function<void()> onComplete) {
  Cancel(_tween);
  // Sets out from the alpha that the show had reached, and isn't stretched by the time scale.
  _tween = FadeTo(_alphaGroup, 0, _hideDuration)->OnComplete(this, std::move(onComplete));
}

// Undoes what a finished show leaves behind, such as an alpha of 0, a scale of 1.5 and a rise of
// 16.
void DecorMoveUiView::Reset() {
  Cancel(_tween);
  _rootRect->SetAnchoredPosition({0, 0});
  _rootRect->SetLocalScale({0, 0, 1});
  _arrowRect->SetAnchoredPosition({0, -40});
  _alphaGroup->Alpha = 1;
  _filledButtonGraphic->SetColor({1, 1, 1, 0});
}

}  // namespace town::map
