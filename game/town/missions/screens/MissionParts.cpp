/*
 * The parts from which a mission's views are built: a picture that may load late, the emblem
 * around it, and the progress ring. The emblem hands the face's icon and picture key to its
 * picture view, then sets ground, markers and padlock. The ring shows a state at once through
 * Show, or replays its completion through a tween that the caller puts into its own sequence.
 */
#include "game/town/missions/screens/MissionParts.h"

#include "engine/canvas/Image.h"
#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"
#include "game/core/view/RoundedFiller.h"

namespace town::missions {

COMPONENT(MissionPictureView)
COMPONENT(MissionEmblemView)
COMPONENT(MissionsProgressWidgetView)

void MissionPictureView::Fields(engine::Fields& f) {
  f("Image", _image);
  f("FadedAlpha", _fadedAlpha);
}

// Key and loader are taken by value, because they are used in a coroutine that can outlive the
// caller's arguments.
Task<> MissionPictureView::Show(Ref<Sprite> usual, std::string assetKey, PictureLoader load) {
  // Every call takes a number, even one without a key. If call 1 is still loading when call 2
  // comes, 1 no longer equals _showing and its picture is dropped.
  int showing = ++_showing;
  // While a picture loads the image is off, so the previous mission's doesn't stay.
  SetSprite(assetKey.empty() ? usual : nullptr);
  if (assetKey.empty()) co_return;
  auto sprite = co_await load(assetKey);
  if (!IsDestroyed() && showing == _showing) SetSprite(sprite ? sprite : usual);
}

void MissionPictureView::SetFaded(bool isFaded) { _image->SetAlpha(isFaded ? _fadedAlpha : 1); }

void MissionPictureView::SetSprite(Ref<Sprite> sprite) {
  _image->SetEnabled(bool(sprite));
  _image->SetSprite(std::move(sprite));
}

void MissionEmblemView::Fields(engine::Fields& f) {
  f("Picture", _picture);
  f("Fill", _fill);
  f("NewMarker", _newMarker);
  f("SpecialMarker", _specialMarker);
  f("LockRoot", _lockRoot);
  f("RequiredLevelText", _requiredLevelText);
  f("RequiredLevelFrame", _requiredLevelFrame);
}

void MissionEmblemView::Show(const MissionFace& face, const PictureLoader& load) {
  _picture->Show(face.Icon.Picture, face.PictureKey, load);
  _picture->SetFaded(face.IsIconFaded);
  _fill->SetColor(face.Fill.Ground);
  _newMarker->SetActive(face.IsNew && !face.Mission.IsCompleted());
  _specialMarker->SetActive(face.Mission.IsSpecial());

  auto level = face.Mission.RequiredLevel();
  _lockRoot->SetActive(level.has_value());
  _requiredLevelText->SetText(std::to_string(level.value_or(0)));
  _requiredLevelFrame->SetColor(face.Padlock.Tint);
}

void MissionsProgressWidgetView::Fields(engine::Fields& f) {
  f("ProgressRing", _progressRing);
  f("CheckmarkRoot", _checkmarkRoot);
  f("FillDuration", _fillDuration);
  f("CheckmarkDuration", _checkmarkDuration);
}

void MissionsProgressWidgetView::Show(const MissionFace& face) {
  bool isCompleted = face.Mission.IsCompleted();
  _progressRing->SetColor(face.Ring.Tint);
  // A completed mission has a full ring whatever its counter says, which matters for skipped ones.
  _progressRing->SetFillAmount(isCompleted ? 1 : face.Mission.Progress.ToFloat());
  _checkmarkRoot->Owner().SetActive(isCompleted);
  // Restores what a completion tween that was cut short may have left small or turned.
  _checkmarkRoot->SetLocalScale(Vec3(1));
  _checkmarkRoot->SetLocalAngles(Vec3(0));
}

// The ring is emptied on the call, not when the tween starts, so it stays empty during a delay put
// before it. Join lets the checkmark turn upright while it grows.
Ref<Tween> MissionsProgressWidgetView::GetCompleteTween() {
  _progressRing->SetFillAmount(0);
  _checkmarkRoot->SetLocalScale(Vec3(0));
  _checkmarkRoot->SetLocalAngles({0, 0, 60});
  return New<Sequence>()
      ->Append(Tween::To(_progressRing, &RoundedFiller::FillAmount, &RoundedFiller::SetFillAmount, 1, _fillDuration))
      ->Append(ScaleTo(_checkmarkRoot, 1, _checkmarkDuration)->SetEase(Ease::OutBack))
      ->Join(RotateLocalTo(_checkmarkRoot, Vec3(0), _checkmarkDuration)->SetEase(Ease::OutBack));
}

}  // namespace town::missions
