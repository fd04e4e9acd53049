/*
 * Fills the emblem from a MissionFace: the ground, the padlock and the picture each go to a view
 * of their own. Ground and padlock are set at once, whereas the picture may arrive later.
 */
#include "game/town/missions/parts/MissionEmblemView.h"

#include "engine/canvas/Image.h"
#include "engine/scene/Register.h"
#include "engine/text/Text.h"

namespace town::missions {

COMPONENT(FillView)
COMPONENT(PadlockView)
COMPONENT(MissionEmblemView)

void FillView::Fields(engine::Fields& f) {
  f("Fill", _fill);
  f("SpecialFillLook", _specialFillLook);
}

void FillView::SetLook(bool isSpecial, Color ground) {
  _fill->SetColor(ground);
  _specialFillLook->SetActive(isSpecial);
}

void PadlockView::Fields(engine::Fields& f) {
  f("LockRoot", _lockRoot);
  f("RequiredLevelText", _requiredLevelText);
  f("RequiredLevelFrame", _requiredLevelFrame);
}

void PadlockView::SetData(std::optional<int> requiredLevel, Color frame) {
  _lockRoot->SetActive(requiredLevel.has_value());
  // The old text and colour may stay, as they are under the hidden root.
  if (!requiredLevel) return;
  _requiredLevelText->SetText(std::to_string(*requiredLevel));
  _requiredLevelFrame->SetColor(frame);
}

void MissionEmblemView::Fields(engine::Fields& f) {
  f("ImageView", _imageView);
  f("FillView", _fillView);
  f("Padlock", _padlock);
}

void MissionEmblemView::Show(const MissionFace& face, const PictureLoader& load) {
  _fillView->SetLook(face.Mission.IsSpecial(), face.Fill.Ground);
  _padlock->SetData(face.Mission.RequiredLevel(), face.Padlock.Tint);
  // The task is not awaited, so the caller goes on while the picture loads; ImageView itself drops
  // a picture that comes too late.
  _imageView->Show(face.Icon.Picture, face.PictureKey, load);
  _imageView->SetFaded(face.Icon.IsFaded);
}

}  // namespace town::missions
