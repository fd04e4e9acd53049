/*
 * Puts copies of sticker templates on mount points, either swapped in place or on a card that
 * turns over. For the card, SetStickerTemplate only records the order, and StartChangeTemplate
 * compares it with the current template, both on request and at the end of each turn. A turn moves
 * the present sticker to the old side and puts the next one on the new side.
 */
#include "game/legacy/regions/RegionStickers.h"

#include "engine/scene/Instantiate.h"
#include "game/core/ext/TransformExtensions.h"
#include "game/ui/zorvik/animation/Targets.h"

namespace legacy {

COMPONENT(RegionStickerSimpleUiView)
COMPONENT(RegionStickerAnimatedUiView)

namespace {

void MoveTo(const Ref<UiComponent>& counter, const Ref<RectTransform>& mountPoint) {
  if (!counter || !mountPoint) return;
  counter->GetTransform().SetParent(mountPoint.Get(), Transform::Keep::LocalPlace);
  ResetToZero(counter->GetTransform());
}

}  // namespace

void RegionStickerSimpleUiView::Fields(engine::Fields& f) { f("RegionStickerMountPoint", _regionStickerMountPoint); }

void RegionStickerSimpleUiView::SetStickerTemplate(const Ref<SceneObject>& sticker) {
  // Setting the same template again keeps the copy that is already there.
  if (!_regionStickerMountPoint || sticker == _template) return;
  _template = sticker;
  DestroyChildren(*_regionStickerMountPoint);
  if (sticker) Instantiate(sticker, _regionStickerMountPoint.Get());
}

void RegionStickerAnimatedUiView::Fields(engine::Fields& f) {
  f("RootRotation", _rootRotation);
  f("OldStickerMountPoint", _oldStickerMountPoint);
  f("OldCounterMountPoint", _oldCounterMountPoint);
  f("NewStickerMountPoint", _newStickerMountPoint);
  f("NewCounterMountPoint", _newCounterMountPoint);
  f("AnimationTime", _animationTime);
  f("AnimationCurve", _animationCurve);
}

bool RegionStickerAnimatedUiView::SetStickerTemplate(const Ref<SceneObject>& sticker) {
  // Only the latest order counts: if C and then D are ordered during a turn to B, D follows B and
  // C is never shown.
  _orderedTemplate = sticker;
  return !_isOnAnimation && StartChangeTemplate();
}

bool RegionStickerAnimatedUiView::StartChangeTemplate() {
  if (!_rootRotation || !_oldStickerMountPoint || !_newStickerMountPoint) return false;
  // At the end of a turn with nothing new ordered, this also clears the flag, so the next order
  // can start at once.
  _isOnAnimation = _currTemplate != _orderedTemplate;
  if (!_isOnAnimation) return false;

  // The tween below runs from 1 down to 0, so the card is set to 1 before its stickers change
  // sides.
  _rootRotation->ApplyTime(1, true);
  DestroyChildren(*_oldStickerMountPoint);
  if (_oldCounterMountPoint) DestroyChildren(*_oldCounterMountPoint);
  // Each move takes a child away from this mount point, so the loop takes the last one until none
  // is left.
  while (_newStickerMountPoint->ChildCount() > 0) {
    auto& last = _newStickerMountPoint->Child(_newStickerMountPoint->ChildCount() - 1);
    last.SetParent(_oldStickerMountPoint.Get(), Transform::Keep::LocalPlace);
  }
  _currTemplate = _orderedTemplate;
  if (_currTemplate) Instantiate(_currTemplate, _newStickerMountPoint.Get());
  Tween::FromTo(this, 1, 0, _animationTime, [this](float time) { _rootRotation->ApplyTime(time, false); })
      ->SetEase(_animationCurve)
      ->OnComplete(this, [this] { StartChangeTemplate(); });
  return true;
}

void RegionStickerAnimatedUiView::SetCounter(const Ref<UiComponent>& counter) {
  // The old counter moves before the new one takes its place, so setting the same counter again
  // still leaves it on the new side. Null just sends the old one to the back.
  MoveTo(_counter, _oldCounterMountPoint);
  _counter = counter;
  MoveTo(_counter, _newCounterMountPoint);
}

}  // namespace legacy
