/*
 * A tap on the button opens a list over the canvas, with a row for each option. The list only
 * reports the index of a tapped row; the dropdown closes it, takes over the choice and tells its
 * listeners.
 */
#include "game/tools/controls/Dropdown.h"

#include "engine/canvas/Canvas.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/ui/quor/common/UiButton.h"

namespace tools {

COMPONENT(OptionView)
COMPONENT(OptionsView)
COMPONENT(Dropdown)

void OptionView::Fields(engine::Fields& f) {
  f("Label", Label);
  f("Button", Button);
  f("Mark", Mark);
}

void OptionsView::Fields(engine::Fields& f) {
  f("Ground", Ground);
  f("Rows", Rows);
  f("Option", Option);
}

void OptionsView::OnStart() {
  AddTo(this, Ground->Clicked().Subscribe([this] { Owner().Destroy(); }));
}

void OptionsView::Show(const std::vector<std::string>& options, int chosen) {
  for (int index = 0; index < int(options.size()); ++index) {
    auto row = Instantiate(Option, Rows.Get());
    row->Label->SetText(options[index]);
    row->Mark->Owner().SetActive(index == chosen);
    AddTo(this, row->Button->Clicked().Subscribe([this, index] { _chosen.OnNext(index); }));
  }
  // No higher than its rows.
  Rows->RebuildLayout();
  auto& window = *Rows->ParentRect();
  window.SetSize(AxisY, std::min(window.Size().y, Rows->Size().y));
}

void Dropdown::Fields(engine::Fields& f) {
  f("Options", Options);
  f("Label", Label);
  f("Button", Button);
  f("List", List);
}

void Dropdown::OnAwake() {
  AddTo(this, Button->Clicked().Subscribe([this] { Open(); }));
  SetIndex(_index);
}

void Dropdown::SetOptions(std::vector<std::string> options) {
  // An open list would still show the former options.
  Close();
  Options = std::move(options);
  SetIndex(0);
}

void Dropdown::SetIndex(int index) {
  // Without options the upper limit would be -1, below the lower one, so it is raised to 0.
  _index = std::clamp(index, 0, std::max(0, int(Options.size()) - 1));
  Label->SetText(Chosen());
}

std::string Dropdown::Chosen() const { return Options.empty() ? "" : Options[_index]; }

void Dropdown::Open() {
  Close();
  _open = Instantiate(List, &RectOf(*Canvas::Above(*this)));
  _open->Show(Options, _index);
  // Bound to the list, so each opening has its own subscription.
  AddTo(_open, _open->Chosen().Subscribe([this](int index) {
    // The index is a copy and outlives the list that sent it. Tapping the chosen option again just
    // closes the list.
    Close();
    if (index == _index) return;
    SetIndex(index);
    _changed.OnNext(index);
  }));
}

void Dropdown::Close() {
  if (auto open = std::exchange(_open, nullptr)) open->Owner().Destroy();
}

}  // namespace tools
