#pragma once

#include "engine/streams/Subject.h"
#include "game/ui/zorvik/common/UIElement.h"

namespace ui::zorvik {
class UIButton;
}

namespace ui::zorvik {

// A box to tick.
class CheckboxView final : public zorvik::UIElement {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override { RefreshView(); }
  void OnEnable() override;

  bool State() const { return _state; }
  // Without telling.
  void SetState(bool state);

  // The player has ticked it or taken the tick away.
  Observable<bool> ValueChanged() const { return _valueChanged; }

 private:
  void RefreshView();

  Ref<zorvik::UIButton> _button;
  // What is there with a tick, and without.
  Ref<SceneObject> _active, _inactive;
  bool _state = false;
  Subject<bool> _valueChanged{this};
};

// Boxes of which exactly one is ticked, from the first tap on.
class RadioButtonGroupView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override { f("RadioButtons", _radioButtons); }
  void OnStart() override { UncheckAll(); }
  void OnEnable() override;

  void UncheckAll() { Select(-1); }
  // -1 while none is ticked.
  int SelectedIndex() const { return _selectedIndex; }
  // Also tells of a tap on the one that was ticked already.
  Observable<int> SelectionChanged() const { return _selectionChanged; }

 private:
  void Select(int index);

  std::vector<Ref<CheckboxView>> _radioButtons;
  int _selectedIndex = -1;
  Subject<int> _selectionChanged{this};
};

}  // namespace ui::zorvik
