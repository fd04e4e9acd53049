/*
 * Holds the controls of the emulation panel and fills its list of records, one coloured line of
 * text for each.
 */
#include "game/minigames/merge/orders/emulation/EmulationUiView.h"

#include "engine/scene/Instantiate.h"

namespace minigames::merge {

COMPONENT(EmulationRecordUiView)
COMPONENT(EmulationUiView)

void EmulationRecordUiView::Fields(engine::Fields& f) {
  f("Back", Back);
  f("Words", Words);
}

void EmulationUiView::Fields(engine::Fields& f) {
  f("OpenButton", OpenButton);
  f("CloseButton", CloseButton);
  f("EmulateButton", EmulateButton);
  f("ToCsvButton", ToCsvButton);
  f("OrderStrategyButton", OrderStrategyButton);
  f("Panel", Panel);
  f("OrderStrategyText", OrderStrategyText);
  f("EmulationResultMountPoint", EmulationResultMountPoint);
  f("RecordTemplate", RecordTemplate);
}

void EmulationUiView::SetInteractable(bool isInteractable) const {
  // OpenButton and ToCsvButton are left out, so the history can be saved even while steps are
  // running.
  for (auto& button : {CloseButton, EmulateButton, OrderStrategyButton}) button->IsInteractable = isInteractable;
}

void EmulationUiView::AddEmulationRecord(const std::string& text, Color color) const {
  // Each call adds another child under the mount point; earlier ones stay, so callers must pass a
  // record only once.
  auto record = Instantiate(RecordTemplate, EmulationResultMountPoint.Get());
  record->Words->SetText(text);
  record->Back->SetColor(color);
}

}  // namespace minigames::merge
