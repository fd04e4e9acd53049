#pragma once

#include "engine/scene/Instantiate.h"
#include "engine/streams/Command.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/host/requests/Payloads.h"
#include "game/town/sounds/SoundType.h"
#include "game/town/ui/routing/IWidgetDisplay.h"

namespace engine {
class RectTransform;
}
namespace ui::quor {
class PopupEntity;
}

namespace town {

class IUiCommon;

// The base of every screen that is a sheet. It makes the sheet, lets the router slide it in and out with the usual
// sounds, and tells when the player has closed it. A screen adds its own by overriding, and calls the base:
//
//     PromocodesUiEntity::PromocodesUiEntity(Ctx ctx)
//         : RoutedSheet(Sheet::In(ctx.UiCommon, ctx.PopupScrollTemplate, ctx.PlaySound, ctx.PlayHaptic)),
//           _view(AddContent(ctx.ViewTemplate)) {}
//
//     void PromocodesUiEntity::Enable() {
//       RoutedSheet::Enable();
//       Refresh();
//     }
//
// A sheet that a tap beside it must not close has no `BackgroundButton` in its template.
class RoutedSheet : public BaseDisposable, public IWidgetDisplay {
 public:
  struct Sheet {
    // The usual one: among the widgets of this interface, and a step back in it when the player closes it.
    static Sheet In(const Ref<IUiCommon>& ui, Ref<Component> viewTemplate, Ref<Command<SoundType>> playSound = nullptr,
                    std::function<void(host::NativeHapticType)> playHaptic = {});

    // Any component at the root of a template that has a `UiPopupView`: that one itself, or the screen's own view.
    Ref<Component> Template;
    Ref<Transform> MountPoint;
    // Takes the router a step back. It is called when the player closes the sheet, not when the router does.
    std::function<void()> Leave;
    // These may be missing.
    Ref<Command<SoundType>> PlaySound;
    std::function<void(host::NativeHapticType)> PlayHaptic;
  };

  // From `Enable` to `Disable`.
  bool IsEnabled() const { return _isEnabled; }
  // From the beginning of its way in to that of its way out.
  bool IsShown() const { return _isShown; }

  void Enable() override;
  void Disable() override;
  void PlayShow(Callback onComplete) override;
  void PlayHide(Callback onComplete) override;
  void CompleteCurrentState() override;
  Ref<SceneObject> ViewObject() const override { return _root; }

 protected:
  // It starts disabled.
  explicit RoutedSheet(Sheet sheet);

  ui::quor::PopupEntity& Popup() const;
  // A component at the root of the sheet, where the template is the screen's own.
  template <class T>
  Ref<T> RootView() const {
    return _root->GetComponent<T>();
  }
  // Puts a copy of the screen's view into a plain sheet, which takes its name.
  template <class T>
  Ref<T> AddContent(const Ref<T>& viewTemplate) {
    _root->SetName(viewTemplate->Owner().Name());
    return Instantiate(viewTemplate, &ContentRect());
  }

  // Makes the sheet as high as this needs it to be, which is no higher than its template has it.
  void FitTo(const RectTransform& content) const;

 private:
  void Leave();
  Transform& ContentRect() const;
  void Play(SoundType sound) const;

  Sheet _sheet;
  Ref<SceneObject> _root;
  Ref<ui::quor::PopupEntity> _popup;
  bool _isEnabled = false, _isShown = false;
};

}  // namespace town
