/*
 * Animates the preview of a decor item: its picture, the icon of its type and the card behind
 * them. A change first shrinks the old content, then loads the new one, and the new one grows only
 * when the loader announces its picture. The card turns in a sequence of its own, so it doesn't
 * wait for the loading. Every new change cancels what still runs, so the last one asked for wins.
 */
#include "game/legacy/decor/DecorPreviewUiView.h"

#include "engine/canvas/Image.h"
#include "engine/scene/Register.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"
#include "game/content/AssetKeyInfo.h"
#include "game/legacy/content/AssetPreviewLoader.h"
#include "game/ui/town-common/SimpleShowHideAnimation.h"

namespace legacy {

COMPONENT(DecorPreviewUiView)

namespace {

// In degrees. The card is a square, so that it looks alike after each turn.
constexpr float CardAngle = 7, CardTurnedAngle = -97, CardHalfwayAngle = -45;
constexpr float CardMinScale = 0.5f;

}  // namespace

void DecorPreviewUiView::Fields(engine::Fields& f) {
  f("AssetView", _assetView);
  f("PreviewContainer", _previewContainer);
  f("PreviewCard", _previewCard);
  f("PreviewView", _previewView);
  f("HidePreviewTime", _hidePreviewTime);
  f("ShowPreviewTime", _showPreviewTime);
  f("DecorTypeIcon", _decorTypeIcon);
  f("DecorTypeRoot", _decorTypeRoot);
}

void DecorPreviewUiView::OnAwake() {
  // The only way to Reveal. An empty or invalid key announces nothing, so the content then stays
  // at scale 0.
  AddTo(this, _assetView->SpriteLoaded().Subscribe([this] { Reveal(); }));
}

void DecorPreviewUiView::ResetToShown() {
  Owner().SetActive(true);
  // Puts the show animation at its end without playing it.
  _previewView->ApplyTime(1);
}

void DecorPreviewUiView::PlayShowTween() {
  Owner().SetActive(true);
  _previewView->PlayShow();
}

void DecorPreviewUiView::PlayHideTween() {
  // The object is turned off only once the animation is over, or nothing of it would be seen.
  _previewView->PlayHide([this] { Owner().SetActive(false); });
}

void DecorPreviewUiView::HidePreview() {
  for (auto& part : {_previewContainer, _decorTypeRoot}) part->SetLocalScale({0, 0, 1});
}

// Shows the first item without a farewell to an earlier one: all is put in its starting position
// at once and the loading begins immediately.
void DecorPreviewUiView::PlayShowPreview(const std::string& assetKey, const DecorConfig& decor) {
  Cancel(_change);
  Cancel(_turn);
  HidePreview();
  // Matches the card's angle set below, so that the next change turns it away from there.
  _animationFlip = false;
  _previewCard->SetLocalAngles({0, 0, CardAngle});
  _previewCard->SetLocalScale({1, 1, 1});
  Load(assetKey, decor);
}

void DecorPreviewUiView::PlayChangePreview(const std::string& assetKey, const DecorConfig& decor) {
  // Also drops the completion of an earlier change: if B is asked for while A's shrinking still
  // runs, A is never loaded.
  Cancel(_change);
  // From here until Load, a picture that arrives belongs to the old item, and Reveal ignores it.
  _isLeaving = true;
  _change = New<Sequence>()
                ->Append(ScaleTo(_previewContainer, {0, 0, 1}, _hidePreviewTime)->SetEase(Ease::InQuad))
                ->Join(ScaleTo(_decorTypeRoot, {0, 0, 1}, _hidePreviewTime)->SetEase(Ease::InQuad))
                ->Join(RotateLocalTo(_decorTypeRoot, {0, 0, 45}, _hidePreviewTime)->SetEase(Ease::InQuad))
                ->OnComplete(this, [=, this] { Load(assetKey, decor); });
  PlayChangeCard();
}

void DecorPreviewUiView::Load(const std::string& assetKey, const DecorConfig& decor) {
  // Must come before the request below: a picture that is already there is announced within
  // RequestSprite, and Reveal would ignore it while this is set.
  _isLeaving = false;
  _decorTypeIcon->SetSprite(decor.SimpleIcon);
  _decorTypeIcon->SetColor(decor.Color);
  // A type that the pack doesn't know comes with no icon and an alpha of 0, so its root is turned
  // off.
  _decorTypeRoot->Owner().SetActive(decor.SimpleIcon && decor.Color.A > 0);
  _assetView->RequestSprite(assetKey);
}

void DecorPreviewUiView::Reveal() {
  // The picture of the one before has come too late.
  if (_isLeaving) return;
  constexpr float LargeScale = 0.85f;
  // An exact size of 4 is shown at full scale, one of 5 or more at 0.85.
  float scale = content::AssetKeyInfo(_assetView->AssetKey()).GetBuildingExactSize() < 5 ? 1 : LargeScale;
  // Kept in _change, so that the next change can stop the growing before it starts to shrink.
  _change = New<Sequence>()
                ->Append(ScaleTo(_previewContainer, {scale, scale, 1}, _showPreviewTime)->SetEase(Ease::OutQuad))
                ->Join(ScaleTo(_decorTypeRoot, 1, _showPreviewTime)->SetEase(Ease::OutQuad))
                ->Join(RotateLocalTo(_decorTypeRoot, {0, 0, 0}, _showPreviewTime)->SetEase(Ease::OutQuad));
}

// Turns the card to its other resting angle, shrinking it on the way. From 7 it goes through -45
// to -97, and the next time back through -45 to 7; -45 is the exact middle of both.
void DecorPreviewUiView::PlayChangeCard() {
  _animationFlip = !_animationFlip;
  float angle = _animationFlip ? CardTurnedAngle : CardAngle;
  // A turn cut short goes on from where the card is, since the new tweens name only their targets.
  Cancel(_turn);
  _turn = New<Sequence>()
              ->Append(RotateLocalTo(_previewCard, {0, 0, CardHalfwayAngle}, _hidePreviewTime)->SetEase(Ease::InQuad))
              ->Join(ScaleTo(_previewCard, {CardMinScale, CardMinScale, 1}, _hidePreviewTime)->SetEase(Ease::InQuad))
              ->Append(RotateLocalTo(_previewCard, {0, 0, angle}, _showPreviewTime)->SetEase(Ease::OutQuad))
              ->Join(ScaleTo(_previewCard, 1, _showPreviewTime)->SetEase(Ease::OutQuad));
}

}  // namespace legacy
