#pragma once

#include "engine/canvas/PointerEvent.h"
#include "engine/streams/Subject.h"
#include "game/ui/zorvik/common/UIElement.h"

namespace ui::town {
class UiSwitcher;
}

namespace ui::zorvik {

// A switch that a tap turns on and off. While it is on its way, it takes no other tap.
class UISwitcher final : public zorvik::UIElement, public IPointerClickHandler {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override { Init(_value); }
  void OnPointerClick(PointerEvent&) override { Switch(); }
  bool TakesClicks() const override { return CanSwitch(); }

  // At once, and without telling.
  using UIElement::Init;
  void Init(bool value);
  void SetValue(bool value);
  void Switch() { SetValue(!_value); }

  bool Value() const { return _value; }
  bool CanSwitch() const;

  Observable<bool> ValueChanged() const { return _valueChanged; }

 private:
  // How it looks.
  Ref<town::UiSwitcher> _switcher;
  bool _value = false;
  Subject<bool> _valueChanged{this};
};

}  // namespace ui::zorvik
