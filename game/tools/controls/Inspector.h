#pragma once

#include "game/core/view/UiComponent.h"
#include "game/tools/controls/FieldValue.h"

namespace engine {
class Text;
class TextField;
}  // namespace engine
namespace ui::quor {
class UiButton;
}
namespace ui::town {
class UiSwitcher;
}

namespace tools {

// Shows a field's name beside a switch or a line to write in, and follows what others change.
class InspectorRow final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnUpdate() override { Show(); }

  void Init(FieldValue value);

  Ref<engine::Text> Label;
  // One of the two.
  Ref<ui::town::UiSwitcher> Switch;
  Ref<TextField> Field;
  Ref<ui::quor::UiButton> Button;

 private:
  void Show();

  std::optional<FieldValue> _value;
  std::string _shown;
};

// Lets developers read and change the fields of any component while the game runs. What they switch or write is there
// in the same frame.
class Inspector final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnStart() override;

  void Inspect(const Ref<Component>& component);

  // The object, and its component by the name that data has for it, such as "ui.HintView".
  Ref<SceneObject> On;
  std::string Part;
  // Which fields, in their order; all that can be written, when none is named.
  std::vector<std::string> Shown;
  Ref<InspectorRow> SwitchRow, TextRow;

 private:
  std::vector<Ref<InspectorRow>> _rows;
};

}  // namespace tools
