/*
 * A click on a box flips its state, swaps the two objects that show it, and tells the new state.
 * The group listens to its boxes and answers a tap by setting the state of all of them.
 */
#include "game/ui/zorvik/screens/widgets/CheckboxView.h"

#include "engine/scene/Register.h"
#include "game/ui/zorvik/common/UIButton.h"

namespace ui::zorvik {

COMPONENT(CheckboxView)
COMPONENT(RadioButtonGroupView)

void CheckboxView::Fields(engine::Fields& f) {
  f("Button", _button);
  f("Active", _active);
  f("Inactive", _inactive);
}

void CheckboxView::OnEnable() {
  AddUntilDisabled(_button->Clicked().Subscribe([this] {
    SetState(!_state);
    _valueChanged.OnNext(_state);
  }));
}

void CheckboxView::SetState(bool state) {
  _state = state;
  RefreshView();
}

void CheckboxView::RefreshView() {
  _active->SetActive(_state);
  _inactive->SetActive(!_state);
}

void RadioButtonGroupView::OnEnable() {
  for (int i = 0; i < int(_radioButtons.size()); ++i) {
    AddUntilDisabled(_radioButtons[size_t(i)]->ValueChanged().Subscribe([this, i] {
      Select(i);
      _selectionChanged.OnNext(i);
    }));
  }
}

void RadioButtonGroupView::Select(int index) {
  _selectedIndex = index;
  // SetState doesn't tell, so this can't call the group again. A tap on the ticked box first
  // unticks it, and this ticks it again.
  for (int i = 0; i < int(_radioButtons.size()); ++i) _radioButtons[size_t(i)]->SetState(i == index);
}

}  // namespace ui::zorvik
