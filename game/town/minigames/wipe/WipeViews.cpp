/*
 * Binds the views of the reset screens to named fields of their scene objects, and lets a game's
 * entry switch between its button, its stub and its sign for an unknown status.
 */
#include "game/town/minigames/wipe/WipeViews.h"

#include "engine/scene/Register.h"
#include "game/ui/quor/common/UiButton.h"

namespace town::minigames {

COMPONENT(WipeGameUiView)
COMPONENT(WipeInfoUiView)
COMPONENT(WipeConfirmUiView)
COMPONENT(WipeSuccessUiView)

void WipeGameUiView::Fields(engine::Fields& f) {
  f("Button", Button);
  f("Stub", _stub);
  f("Unknown", _unknown);
}

void WipeGameUiView::Show(std::optional<network::WipeStatus> status) {
  // An empty optional equals no status, so then these three lines hide their objects. Cleared, for
  // example, leaves only the stub active.
  Button->Owner().SetActive(status == network::WipeStatus::NotCleared);
  _stub->SetActive(status == network::WipeStatus::Cleared);
  _unknown->SetActive(status == network::WipeStatus::Unknown);
}

void WipeInfoUiView::Fields(engine::Fields& f) {
  f("Spinner", Spinner);
  f("Match3", Match3);
  f("Merge", Merge);
  f("Switcher", Switcher);
  f("SwitcherButton", SwitcherButton);
}

void WipeConfirmUiView::Fields(engine::Fields& f) {
  f("Spinner", Spinner);
  f("OkButton", OkButton);
  f("CancelButton", CancelButton);
}

void WipeSuccessUiView::Fields(engine::Fields& f) {
  f("Button", Button);
  f("Match3Header", Match3Header);
  f("MergeHeader", MergeHeader);
}

}  // namespace town::minigames
