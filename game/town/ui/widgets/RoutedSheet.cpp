/*
 * Joins a popup to the router. The router calls `Enable`, `PlayShow`, `PlayHide` and `Disable`,
 * which pass on to the popup and keep the two state flags. In the other direction, a close by the
 * player comes from the popup's `Closed` and goes to `Leave`, which asks the router for a step
 * back.
 */
#include "game/town/ui/widgets/RoutedSheet.h"

#include "engine/scene/ForEachBelow.h"
#include "game/content/TemplateContent.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/core/view/UiPositionConstraint.h"
#include "game/town/ui/IUiCommon.h"
#include "game/ui/quor/popup/PopupEntity.h"
#include "game/ui/quor/popup/UiPopupView.h"

namespace town {

using ui::quor::PopupEntity;

namespace {

Ref<ui::quor::UiPopupView> FindPopupView(const Transform& top) {
  Ref<ui::quor::UiPopupView> view;
  ForEachBelow(top, [&](SceneObject& object) {
    // The first view found is kept, and the result stays null when there is none.
    if (!view) view = object.GetComponent<ui::quor::UiPopupView>();
    return !view;
  });
  return view;
}

}  // namespace

RoutedSheet::Sheet RoutedSheet::Sheet::In(const Ref<IUiCommon>& ui, Ref<Component> viewTemplate,
                                          Ref<Command<SoundType>> playSound,
                                          std::function<void(host::NativeHapticType)> playHaptic) {
  return {std::move(viewTemplate), ui->WidgetMountPoint(), [ui] { ui->Undo(); }, std::move(playSound),
          std::move(playHaptic)};
}

// Each member is made from the one before it, so their order in the class matters.
RoutedSheet::RoutedSheet(Sheet sheet)
    : _sheet(std::move(sheet)),
      _root(&AddTo(this, content::AsTemplateContent(_sheet.Template, _sheet.MountPoint.Get()))->Get()->Owner()),
      _popup(AddTo(this, New<PopupEntity>(FindPopupView(_root->GetTransform())))) {
  RoutedSheet::Disable();
  AddTo(this, _popup->Closed().Subscribe([this](PopupEntity::CloseReason reason) {
    // A close by method call is the router's own doing, and leaving on it would take one more step
    // back.
    if (reason != PopupEntity::CloseReason::MethodCall) Leave();
  }));
}

void RoutedSheet::Leave() {
  // Read before the call, since `Leave` may bring the router to `PlayHide`, which clears
  // `_isShown`. If it is set both before and after, the player's gesture has slid the sheet out
  // but the router still counts it as shown.
  bool wasShown = _isShown;
  TryInvoke(_sheet.Leave);
  // What it leads back to may have this sheet as well, as when it was opened anew from a popup over it. To the router
  // it has never left then.
  if (wasShown && _isShown && !IsDisposed()) _popup->PlayShow();
}

void RoutedSheet::Enable() {
  _isEnabled = true;
  _root->SetActive(true);
  _popup->SetEnabled(true);
}

void RoutedSheet::Disable() {
  _isEnabled = false;
  // The reverse of `Enable`, so the popup is switched off while its object is still active.
  _popup->SetEnabled(false);
  _root->SetActive(false);
}

void RoutedSheet::PlayShow(Callback onComplete) {
  _isShown = true;
  _popup->PlayShow(std::move(onComplete));
  Play(SoundType::ScreenShow);
  TryInvoke(_sheet.PlayHaptic, host::NativeHapticType::SOFT);
}

void RoutedSheet::PlayHide(Callback onComplete) {
  _isShown = false;
  _popup->PlayHide(std::move(onComplete));
  Play(SoundType::ScreenHide);
}

void RoutedSheet::CompleteCurrentState() { _popup->CompleteAnimation(true); }

PopupEntity& RoutedSheet::Popup() const { return *_popup; }

void RoutedSheet::FitTo(const RectTransform& content) const {
  auto& view = *_popup->View();
  // With a content area 600 high and content of 300, `spare` is 300. A container of 700 then
  // becomes 400, and a first key at y -700 moves to -400. The constraint's lower bound has to move
  // by the same 300, or the sheet could still be pulled as far as the taller one.
  float spare = view.ContentRect->Size().y - content.Size().y;
  view.ContainerRect->SetSize(AxisY, view.ContainerRect->Size().y - spare);
  view.PositionKeys->Set(0, view.PositionKeys->Get(0) + Vec2(0, spare));
  view.PositionConstraint->VerticalMinMax.x += spare;
  view.ContainerRect->SetAnchoredPosition(AxisY, view.PositionKeys->Get(0).y);
}

Transform& RoutedSheet::ContentRect() const { return *_popup->View()->ContentRect; }

void RoutedSheet::Play(SoundType sound) const {
  if (_sheet.PlaySound) _sheet.PlaySound->Execute(sound);
}

}  // namespace town
