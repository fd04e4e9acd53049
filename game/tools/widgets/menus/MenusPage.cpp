/*
 * Provides what the menus share, and the buttons that lead between them. MenusPage hands its
 * canvas, picture, underlay and blur to a CanvasEntity, while a MenuDoor asks the StateMachine for
 * the state that is named in its fields.
 */
#include "game/tools/widgets/menus/MenusPage.h"

#include "engine/draw/BlurSource.h"
#include "game/content/TemplateContent.h"
#include "game/content/sound/HoldSoundBank.h"
#include "game/core/graph/StateMachine.h"
#include "game/ui/zorvik/common/UIButton.h"
#include "game/ui/zorvik/screens/snapshot/CanvasEntity.h"
#include "game/ui/zorvik/screens/snapshot/ZorvikSnapshot.h"
#include "game/ui/zorvik/screens/snapshot/ZorvikUnderlayImage.h"

namespace tools::widgets {

COMPONENT(MenusPage)
COMPONENT(MenuDoor)

void MenusPage::Fields(engine::Fields& f) {
  f("Canvas", _canvas);
  f("Snapshot", _snapshot);
  f("Underlay", _underlay);
  f("Blur", _blur);
}

void MenusPage::OnStart() {
  // The bank and the entity are added to the page so that they go with it; MenusPageTest looks for
  // survivors after the scene has changed.
  AddTo(this, content::HoldSoundBank("sounds/region-map"));
  // The entity takes content, so the objects that the scene already has are wrapped as such.
  AddTo(this, New<ui::zorvik::CanvasEntity>({.SnapshotContent = content::AsInstanceContent(_snapshot),
                                             .UnderlayContent = content::AsInstanceContent(_underlay),
                                             .UiCanvasContent = content::AsInstanceContent(_canvas),
                                             .BlurImageSource = content::AsInstanceContent(_blur)}));
}

void MenuDoor::Fields(engine::Fields& f) {
  f("Button", _button);
  f("StateId", _stateId);
}

void MenuDoor::OnAwake() {
  // The id is read at the click, not when subscribing.
  AddTo(this, _button->Clicked().Subscribe([this] { core::graph::StateMachine::ChangeState(_stateId); }));
}

}  // namespace tools::widgets
