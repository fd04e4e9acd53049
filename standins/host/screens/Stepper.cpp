/*
 * Lets the player step through a list of values in a circle, where both buttons and Choose() go
 * through GoTo().
 */
#include "standins/host/screens/Stepper.h"

#include "engine/canvas/Button.h"
#include "engine/scene/Register.h"
#include "engine/text/Text.h"

namespace standins::host {

COMPONENT(Stepper)

void Stepper::Fields(engine::Fields& f) {
  f("Back", _back);
  f("Next", _next);
  f("Label", _label);
}

void Stepper::OnAwake() {
  // Adds the size first, as the index has no sign: from 0 of 3 it goes to 2.
  AddTo(this, _back->Clicked().Subscribe([this] { GoTo(_index + _values.size() - 1); }));
  AddTo(this, _next->Clicked().Subscribe([this] { GoTo(_index + 1); }));
}

void Stepper::Offer(std::vector<std::string> values) {
  // Read before the list changes, so that the choice stays even if its place moves.
  std::string chosen = Value();
  _values = std::move(values);
  Choose(chosen);
}

// A value that is not there gives the size of the list, which GoTo() turns into the first.
void Stepper::Choose(const std::string& value) { GoTo(size_t(std::ranges::find(_values, value) - _values.begin())); }

// After the last comes the first.
void Stepper::GoTo(size_t index) {
  _index = _values.empty() ? 0 : index % _values.size();
  _label->SetText(Value());
}

}  // namespace standins::host
