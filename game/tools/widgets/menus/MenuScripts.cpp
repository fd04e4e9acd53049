/*
 * Fills the sheet of errands and turns the closing of both sheets into changes of state. OnAwake
 * sets up the list, Load makes it read its data, and rows are then filled by Fill as they come
 * into view.
 */
#include "game/tools/widgets/menus/MenuScripts.h"

#include "game/core/graph/StateMachine.h"
#include "game/tools/widgets/errands/Errand.h"
#include "game/tools/widgets/errands/ErrandsView.h"
#include "game/ui/town-common/SimpleScrollerDelegate.h"
#include "game/ui/zorvik/screens/base/ZorvikScreen.h"

namespace tools::widgets {

COMPONENT(ErrandsPopupUI)
COMPONENT(StoryPopupUI)

using core::graph::StateMachine;

void ErrandsPopupUI::Fields(engine::Fields& f) {
  ZorvikScreenUI::Fields(f);
  f("List", _list);
  f("Row", _row);
  f("Errands", _errands);
}

void ErrandsPopupUI::OnAwake() {
  // The count is taken from the errands at each call, so a reload finds what has changed.
  _list->SetDelegate(New<ui::town::SimpleScrollerDelegate>(
      {.GetCellViewTemplate = [row = _row](int) { return row; },
       .GetCellsCount = [errands = _errands] { return int(errands->Errands.size()); },
       .GetCellSize = [row = _row](int) { return RectOf(*row).Size().y; }}));
  AddTo(this, _list->CellViewVisibilityChanged().Subscribe([this](const Ref<ListCellView>& row) {
    // Visibility changes both ways, and a row that has gone needs no content.
    if (row->IsActive()) Fill(row.As<ErrandCellView>());
  }));
}

void ErrandsPopupUI::Load(Callback onComplete) {
  _list->ReloadData();
  TryInvoke(onComplete);
}

void ErrandsPopupUI::Fill(const Ref<ErrandCellView>& row) const {
  row->Show(_errands->Errands[size_t(row->DataIndex())], false, [] { StateMachine::ChangeState("story_show"); });
}

void ErrandsPopupUI::OnCloseCallbackDefault() { StateMachine::ChangeState("square_idle"); }

// Nothing is fetched here; only the completion is held back.
void StoryPopupUI::Load(Callback onComplete) { ui::zorvik::ZorvikScreen::DelayedAction(2, std::move(onComplete)); }

// Not the state that shows the errands: their sheet is still there, behind this one, and only has
// to come forward.
void StoryPopupUI::OnCloseCallbackDefault() { StateMachine::ChangeState("errands_back"); }

}  // namespace tools::widgets
