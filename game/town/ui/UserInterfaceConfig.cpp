/*
 * Pairs the fields of the interface config with the keys by which the engine knows them. The keys
 * are strings apart from the members, so renaming a member leaves its key as it is, and a new
 * field needs a line here to be listed.
 */
#include "game/town/ui/UserInterfaceConfig.h"

#include "engine/canvas/Canvas.h"
#include "engine/scene/Register.h"
#include "game/town/ui/backplate/BackplateViews.h"
#include "game/town/ui/buttons/BackButtonUiView.h"
#include "game/town/ui/widgets/FailureNote.h"
#include "game/town/ui/widgets/WaitSignView.h"
#include "game/ui/quor/popup/UiPopupView.h"

namespace town {

RECORD(UserInterfaceConfig)

void UserInterfaceConfig::Fields(engine::Fields& f) {
  f("Canvas", Canvas);
  f("CameraCanvas", CameraCanvas);
  f("CameraCanvasOffset", CameraCanvasOffset);
  f("InputShield", InputShield);
  f("WaitSign", WaitSign);
  f("FailureNote", FailureNote);
  f("BackButtonUiTemplate", BackButtonUiTemplate);
  f("BackplateUiTemplate", BackplateUiTemplate);
  f("BackgroundUiTemplate", BackgroundUiTemplate);
  f("MapItemUiTemplate", MapItemUiTemplate);
  f("PopupCardTemplate", PopupCardTemplate);
  f("PopupScrollTemplate", PopupScrollTemplate);
}

}  // namespace town
