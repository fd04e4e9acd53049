/*
 * Builds a row for each chosen field of a component and keeps field and screen in step. `Inspect`
 * clears the old rows, picks the values and instantiates the new ones. A row writes to its field
 * on a click or when writing is finished, and its `Show`, called in every update, brings the
 * field's value back to the screen. `_shown` holds the text displayed last, so the widgets are
 * touched only when it differs.
 */
#include "game/tools/controls/Inspector.h"

#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "engine/text/TextField.h"
#include "game/ui/quor/common/UiButton.h"
#include "game/ui/town-common/UiSwitcher.h"

namespace tools {

COMPONENT(InspectorRow)
COMPONENT(Inspector)

void InspectorRow::Fields(engine::Fields& f) {
  f("Label", Label);
  f("Switch", Switch);
  f("Field", Field);
  f("Button", Button);
}

void InspectorRow::Init(FieldValue value) {
  _value = std::move(value);
  Label->SetText(_value->Name());
  if (Switch) {
    _shown = _value->Text();
    // `_shown` is already filled here, so the `Show` at the end finds no change and does not play
    // the first state.
    Switch->SetValue(_shown == "true");
    AddTo(this, Button->Clicked().Subscribe([this] { _value->Set(_value->Text() == "true" ? "false" : "true"); }));
  } else {
    AddTo(this, Field->Finished().Subscribe([this](const std::string& text) {
      _value->Set(text);
      // What means nothing gives way to the value that is still there.
      _shown.clear();
    }));
  }
  Show();
}

void InspectorRow::Show() {
  // A line that is being written in is left alone, or the next update would overwrite the
  // unfinished text.
  if (!_value || (Field && Field->IsWriting())) return;
  std::string text = _value->Text();
  // Stores the new text and compares it with the old one in a single step.
  if (text == std::exchange(_shown, text)) return;
  if (Switch) {
    Switch->PlayValue(text == "true");
  } else {
    Field->SetText(text);
  }
}

void Inspector::Fields(engine::Fields& f) {
  f("On", On);
  f("Part", Part);
  f("Shown", Shown);
  f("SwitchRow", SwitchRow);
  f("TextRow", TextRow);
}

void Inspector::OnStart() {
  if (!On) return;
  auto* type = ComponentType::Find(Part);
  for (auto& component : On->Components()) {
    if (&component->Type() == type) return Inspect(component);
  }
  Log::Error("{} has no component {} to be inspected", On->Name(), Part);
}

void Inspector::Inspect(const Ref<Component>& component) {
  for (auto& row : std::exchange(_rows, {})) row->Owner().Destroy();
  auto values = FieldValue::Of(component);
  auto add = [this](const FieldValue& value) {
    _rows.push_back(Instantiate(value.IsSwitch() ? SwitchRow : TextRow, &GetRect()));
    _rows.back()->Init(value);
  };
  // Without names, all values get a row, and the loop below has nothing to go through.
  if (Shown.empty()) std::ranges::for_each(values, add);
  for (auto& name : Shown) {
    auto value = std::ranges::find(values, name, &FieldValue::Name);
    if (value == values.end()) {
      Log::Error("{} has no field {} that can be written", Part, name);
    } else {
      add(*value);
    }
  }
}

}  // namespace tools
