/*
 * Loads the pages into a dialogue screen that is made on first use, locks the input, waits a
 * moment and then opens the screen over a snapshot of the game. The viewer itself holds the
 * dialogue by a weak reference, while the canvas and the sounds are tied to objects of the scene.
 * Once those are gone, the next call builds them anew.
 */
#include "game/minigames/frame/launch/DialogueViewer.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Canvases.h"
#include "engine/draw/BlurSource.h"
#include "engine/draw/Camera.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/World.h"
#include "game/content/sound/HoldSoundBank.h"
#include "game/ui/zorvik/screens/dialogue/InfoDialogueScreenUI.h"
#include "game/ui/zorvik/screens/snapshot/CanvasEntity.h"
#include "game/ui/zorvik/screens/snapshot/CanvasStaticTemp.h"
#include "game/ui/zorvik/screens/snapshot/ZorvikSnapshot.h"
#include "game/ui/zorvik/screens/snapshot/ZorvikUnderlayImage.h"

namespace minigames::frame {

using ui::zorvik::InfoDialogueScreenUI;
using ui::zorvik::ZorvikScreen;

namespace {

// Keeps the overlay canvases that are registered and belong to this one scene; those of other
// scenes are left out.
std::vector<Ref<Canvas>> OverlaysIn(const Scene* scene) {
  auto canvases = The<World>().FindAll<Canvas>();
  std::erase_if(canvases, [scene](auto& canvas) {
    bool isOverlay = canvas->GetMode() == Canvas::Mode::Overlay && The<Canvases>().Has(*canvas);
    return !isOverlay || canvas->Owner().GetScene() != scene;
  });
  return canvases;
}

}  // namespace

void DialogueViewer::Show(const std::vector<int>& pages, const std::string& group, std::function<void()> closed) {
  auto dialogue = GetDialogue();
  dialogue->LoadContent(pages, group);
  // Locked before the wait, or the player could go on playing during it.
  ZorvikScreen::LockInput();
  ZorvikScreen::DelayedAction(Pause, [dialogue, closed = std::move(closed)] {
    // The scene may have ended during the wait, and the dialogue with it.
    if (!dialogue) return;
    // The game's own panels go out of focus like all the rest.
    The<ui::zorvik::CanvasStaticTemp>().Snapshot.Lock()->SetOverlayCanvases(OverlaysIn(dialogue->Owner().GetScene()));
    dialogue->Open(ZorvikScreen::SnapshotType::OverAllBackToScene, [=] { dialogue->Close(closed); });
  });
}

const WeakRef<InfoDialogueScreenUI>& DialogueViewer::GetDialogue() {
  if (_dialogue) return _dialogue;
  // It ends with the camera that it needs.
  auto blur = Camera::Main()->Owner().GetOrAddComponent<BlurSource>();
  auto canvases = AddTo(blur, ui::zorvik::CanvasEntity::InScene(blur));
  // Or those panels would be hidden for a frame.
  The<ui::zorvik::CanvasStaticTemp>().Underlay.Lock()->Disable();
  auto dialogue = Instantiate(The<Assets>().Load<InfoDialogueScreenUI>(InfoDialogueScreenUI::Template),
                              &canvases->UiCanvas()->GetTransform());
  AddTo(dialogue, content::HoldSoundBank("sounds/region-map"));
  // Empty again once the dialogue has gone, which makes the check at the top build a new one.
  return _dialogue = dialogue;
}

}  // namespace minigames::frame
