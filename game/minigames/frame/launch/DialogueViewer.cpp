#include "game/minigames/frame/launch/DialogueViewer.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Canvas.h"
#include "engine/draw/BlurSource.h"
#include "engine/draw/Camera.h"
#include "engine/scene/Instantiate.h"
#include "game/content/sound/HoldSoundBank.h"
#include "game/ui/zorvik/screens/dialogue/InfoDialogueScreenUI.h"
#include "game/ui/zorvik/screens/snapshot/CanvasEntity.h"

namespace minigames::frame {

using ui::zorvik::InfoDialogueScreenUI;
using ui::zorvik::ZorvikScreen;

void DialogueViewer::Show(const std::vector<int>& pages, const std::string& group, std::function<void()> closed) {
  auto dialogue = GetDialogue();
  dialogue->LoadContent(pages, group);
  ZorvikScreen::LockInput();
  ZorvikScreen::DelayedAction(Pause, [dialogue, closed = std::move(closed)] {
    if (!dialogue) return;
    dialogue->Open(ZorvikScreen::SnapshotType::OverAllBackToScene, [=] { dialogue->Close(closed); });
  });
}

const WeakRef<InfoDialogueScreenUI>& DialogueViewer::GetDialogue() {
  if (_dialogue) return _dialogue;
  // It ends with the camera that it needs.
  auto blur = Camera::Main()->Owner().GetOrAddComponent<BlurSource>();
  auto canvases = AddTo(blur, ui::zorvik::CanvasEntity::InScene(blur));
  auto dialogue = Instantiate(The<Assets>().Load<InfoDialogueScreenUI>(InfoDialogueScreenUI::Template),
                              &canvases->UiCanvas()->GetTransform());
  AddTo(dialogue, content::HoldSoundBank("sounds/region-map"));
  return _dialogue = dialogue;
}

}  // namespace minigames::frame
